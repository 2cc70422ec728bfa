namespace Moonforge.Engine.Templates;

/// <summary>One use of a template file. Names in the file mean the objects that it describes itself.</summary>
internal sealed class TemplateScope
{
    private readonly string _template;
    private readonly TemplateNode _root;
    private readonly List<(string Part, TemplateLayer Layer)> _overrides = [];

    public TemplateScope(string template, TemplateNode root, TemplateLayer? includer = null)
    {
        _template = template;
        _root = root;
        Includer = includer;
        if (includer != null)
            AddOverrides(includer);
    }

    /// <summary>The object elsewhere that includes the file, with the children that it brings for the slot.</summary>
    public TemplateLayer? Includer { get; }

    /// <summary>Another template begins with this one, so whoever includes that one speaks to this one too.</summary>
    public bool IncludedOnTop => Includer != null && Includer.Node == Includer.Scope._root;

    public bool SlotIsFilled { get; set; }

    /// <summary>Whether a template is used here already, so that it would hold itself.</summary>
    public bool IsWithin(string name) => _template == name || Includer?.Scope.IsWithin(name) == true;

    /// <summary>
    /// What is said about a part from outside: by the including object, and by those that include the whole template
    /// which that object is the top of.
    /// </summary>
    public void TakeOverrides(string part, List<TemplateLayer> layers)
    {
        var index = _overrides.FindIndex(entry => entry.Part == part);
        if (index >= 0)
        {
            layers.Add(_overrides[index].Layer);
            _overrides.RemoveAt(index);
        }
        if (IncludedOnTop)
            Includer!.Scope.TakeOverrides(part, layers);
    }

    /// <summary>Overrides of parts that the template doesn't have.</summary>
    public void ReportUnusedOverrides(TemplateErrors errors) =>
        _overrides.ForEach(entry => errors.Add(entry.Layer.Node.Place, $"{_template} has no part {entry.Part}."));

    /// <summary>Takes "Part.value" attributes of the including object; the part is laid over with them when it is made.</summary>
    public void AddOverrides(TemplateLayer includer)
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
