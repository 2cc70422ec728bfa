using Moonforge.Engine.Assets;

namespace Moonforge.Engine.Templates;

/// <summary>An element of a template file.</summary>
internal sealed record TemplateNode(string Name, FilePlace Place)
{
    public List<TemplateAttribute> Attributes { get; } = [];

    public List<TemplateNode> Children { get; } = [];

    /// <summary>Elements with a capital letter are components.</summary>
    public bool IsComponent => char.IsUpper(Name[0]);

    public string? this[string attribute]
    {
        get
        {
            foreach (var entry in Attributes)
            {
                if (entry.Name == attribute)
                    return entry.Value;
            }
            return null;
        }
    }
}
