namespace Moonforge.Engine.Templates;

/// <summary>One use of a template file. Names in the file mean the objects that it describes itself.</summary>
internal sealed class TemplateScope
{
    private readonly string _template;
    private readonly List<(string Part, TemplateLayer Layer)> _overrides = [];

    public TemplateScope(string template, TemplateLayer? includer = null)
    {
        _template = template;
        Includer = includer;
        if (includer != null)
            AddOverrides(includer);
    }

    /// <summary>The object elsewhere that includes the file, with the children that it brings for the slot.</summary>
    public TemplateLayer? Includer { get; }

    public bool SlotIsFilled { get; set; }

    /// <summary>Whether a template is used here already, so that it would hold itself.</summary>
    public bool IsWithin(string name) => _template == name || Includer?.Scope.IsWithin(name) == true;

    public TemplateLayer? TakeOverride(string part)
    {
        var index = _overrides.FindIndex(entry => entry.Part == part);
        if (index < 0)
            return null;
        var layer = _overrides[index].Layer;
        _overrides.RemoveAt(index);
        return layer;
    }

    /// <summary>Overrides of parts that the template doesn't have.</summary>
    public void ReportUnusedOverrides(TemplateErrors errors) =>
        _overrides.ForEach(entry => errors.Add(entry.Layer.Node.Place, $"{_template} has no part {entry.Part}."));

    /// <summary>Takes "Part.value" attributes of the including object; the part is laid over with them when it is made.</summary>
    private void AddOverrides(TemplateLayer includer)
    {
        foreach (var attribute in includer.Node.Attributes)
        {
            var dot = attribute.Name.IndexOf('.');
            if (dot < 0)
                continue;
            var part = attribute.Name[..dot];
            var layer = _overrides.Find(entry => entry.Part == part).Layer;
            if (layer == null)
                _overrides.Add((part, layer = new(new TemplateNode("object", attribute.Place), includer.Scope)));
            layer.Node.Attributes.Add(attribute with { Name = attribute.Name[(dot + 1)..] });
        }
    }
}
