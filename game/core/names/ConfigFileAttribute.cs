using Moonforge.Engine.Assets;

namespace Moonforge.Core;

/// <summary>Marks a field with the name of a file in a folder below "config".</summary>
public sealed class ConfigFileAttribute(string folder) : NameAttribute(folder + "/");
