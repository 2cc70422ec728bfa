namespace Moonforge.Engine.Assets;

/// <summary>An element of a data file: a template or a state table.</summary>
internal sealed record DataNode(string Name, FilePlace Place)
{
    public List<DataAttribute> Attributes { get; } = [];

    public List<DataNode> Children { get; } = [];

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
