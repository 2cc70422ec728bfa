using Moonforge.Engine.Assets;

namespace Moonforge.Core;

/// <summary>Marks a field with the name of a <c>ResourceConfig</c>.</summary>
public sealed class ResourceNameAttribute(string prefix = "") : NameAttribute(prefix);
