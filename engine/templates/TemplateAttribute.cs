using Moonforge.Engine.Assets;

namespace Moonforge.Engine.Templates;

internal sealed record TemplateAttribute(string Name, string Value, FilePlace Place);
