using Moonforge.Engine.Assets;

namespace Moonforge.Core;

/// <summary>Marks a field with a key of the "Prefabs" table.</summary>
public sealed class TemplateKeyAttribute(string prefix = "", string suffix = "") : NameAttribute(prefix, suffix);
