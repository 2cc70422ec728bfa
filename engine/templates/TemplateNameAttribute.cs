using Moonforge.Engine.Assets;

namespace Moonforge.Engine.Templates;

/// <summary>
/// Marks a field that names a template, or holds one. Fields that hold one and are called "…Prefab" need no mark.
/// </summary>
public sealed class TemplateNameAttribute(string prefix = "") : NameAttribute(prefix);
