using Moonforge.Engine.Assets;

namespace Moonforge.Engine.Templates;

/// <summary>One use of a template file. Names in the file mean the objects that it describes itself.</summary>
internal sealed class TemplateScope
{
    private readonly string _template;
    private readonly DataNode _root;

    // At the bottom what is said about the whole template, above it what is said about objects that are being made.
    private readonly Stack<TemplateOverrides> _overrides = [];

    public TemplateScope(string template, DataNode root, TemplateLayer? includer = null)
    {
        _template = template;
        _root = root;
        Includer = includer;
        if (includer != null)
            BeginOverrides(template, [includer]);
    }

    /// <summary>The object elsewhere that includes the file, with the children that it brings for the slot.</summary>
    public TemplateLayer? Includer { get; }

    /// <summary>Another template begins with this one, so whoever includes that one speaks to this one too.</summary>
    public bool IncludedOnTop => Includer != null && Includer.Node == Includer.Scope._root;

    public bool SlotIsFilled { get; set; }

    /// <summary>Whether a template is used here already, so that it would hold itself.</summary>
    public bool IsWithin(string name) => _template == name || Includer?.Scope.IsWithin(name) == true;

    /// <summary>Heeds the "Part.value" attributes of some layers until <see cref="EndOverrides"/>.</summary>
    /// <param name="owner">The template or object whose parts they speak of.</param>
    public void BeginOverrides(string owner, List<TemplateLayer> layers)
    {
        _overrides.Push(new TemplateOverrides(owner));
        layers.ForEach(AddOverrides);
    }

    public void AddOverrides(TemplateLayer layer) => _overrides.Peek().Add(layer);

    /// <summary>Overrides of parts that aren't there are errors.</summary>
    public void EndOverrides(DataErrors errors) => _overrides.Pop().ReportUnused(errors);

    /// <summary>
    /// What is said about a part from outside: by the including object, and by those that include the whole template
    /// which that object is the top of.
    /// </summary>
    public void TakeOverrides(string part, List<TemplateLayer> layers)
    {
        foreach (var overrides in _overrides)
        {
            if (overrides.Take(part, layers))
                break;
        }
        if (IncludedOnTop)
            Includer!.Scope.TakeOverrides(part, layers);
    }
}
