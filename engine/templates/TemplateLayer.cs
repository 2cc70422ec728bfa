using Moonforge.Engine.Assets;

namespace Moonforge.Engine.Templates;

/// <summary>What one element says about an object. An object that starts from a template has a layer from each file.</summary>
internal sealed record TemplateLayer(DataNode Node, TemplateScope Scope);
