using Moonforge.Engine.Assets;

namespace Moonforge.Engine.Templates;

/// <summary>
/// What "Part.value" attributes say about the parts of a template, or of one object in it. A part is laid over with them
/// when it is made.
/// </summary>
/// <param name="owner">Whose parts they are, for errors.</param>
internal sealed class TemplateOverrides(string owner)
{
    private readonly List<(string Part, TemplateLayer Layer)> _entries = [];

    /// <summary>Takes note of the "Part.value" attributes of a layer; what is said later counts.</summary>
    public void Add(TemplateLayer source)
    {
        var parts = source.Node.Attributes.Where(attribute => attribute.Name.Contains('.')).GroupBy(attribute => attribute.Name.Split('.')[0]);
        foreach (var part in parts)
        {
            var node = new DataNode("object", part.First().Place);
            node.Attributes.AddRange(part.Select(attribute => attribute with { Name = attribute.Name[(part.Key.Length + 1)..] }));
            _entries.Add((part.Key, new TemplateLayer(node, source.Scope)));
        }
    }

    /// <summary>Gives what is said about a part; false if that is nothing. Others of that name aren't meant.</summary>
    public bool Take(string part, List<TemplateLayer> layers)
    {
        layers.AddRange(_entries.Where(entry => entry.Part == part).Select(entry => entry.Layer));
        return _entries.RemoveAll(entry => entry.Part == part) > 0;
    }

    /// <summary>Tells of parts that aren't there.</summary>
    public void ReportUnused(DataErrors errors) =>
        _entries.ForEach(entry => errors.Add(entry.Layer.Node.Place, $"{owner} has no part {entry.Part}."));
}
