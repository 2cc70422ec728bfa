namespace Moonforge.Engine.Templates;

internal sealed record TemplateAttribute(string Name, string Value, TemplatePlace Place);
