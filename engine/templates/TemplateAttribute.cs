using Moonforge.Engine.Assets;

namespace Moonforge.Engine.Templates;

/// <summary>What an element of a template file says of one thing.</summary>
internal sealed record TemplateAttribute(string Name, string Value, FilePlace Place);
