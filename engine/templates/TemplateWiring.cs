using Moonforge.Engine.Assets;
using Moonforge.Engine.Scene;

namespace Moonforge.Engine.Templates;

/// <summary>
/// Sets the fields of a template's components. References wait until all parts are there; then fields that no
/// attribute speaks of find the part of the same name.
/// </summary>
internal sealed class TemplateWiring(DataErrors errors)
{
    private readonly List<Action> _links = [];
    private readonly List<Action> _templateLinks = [];
    private readonly List<(Component Component, TemplateScope[] Scopes, FilePlace Place)> _components = [];
    private readonly List<(Component, TemplateMember)> _setReferences = [];

    public TemplateParts Parts { get; } = new();

    /// <summary>Takes note of a component with the files whose parts its fields may find.</summary>
    public void Add(Component component, TemplateScope[] scopes, FilePlace place)
    {
        // Those of one object come together; what a template above says of one again is not news.
        for (var i = _components.Count - 1; i >= 0 && _components[i].Component.Object == component.Object; i--)
        {
            if (_components[i].Component == component)
                return;
        }
        _components.Add((component, scopes, place));
    }

    public void Set(Component component, DataAttribute attribute, TemplateScope[] scopes)
    {
        if (!TemplateMember.Of(component.GetType()).TryGetValue(attribute.Name, out var member))
        {
            errors.Add(attribute.Place, $"{component.GetType().Name} has no field {attribute.Name}.");
            return;
        }
        if (member.IsReference)
            _setReferences.Add((component, member));
        if (member.Type == typeof(TemplateCall))
            _links.Add(() => Write(FindOperation));
        else if (member.Type == typeof(Sprite) && attribute.Value != "")
            member.Set(component, SpriteLibrary.Get(attribute.Value, attribute.Place.ToString()));
        else if (!member.IsReference)
            Write(DataValues.Read);
        else if (member.HoldsTemplate)
            _templateLinks.Add(() => Write(FindTemplate));
        else
            _links.Add(() => Write(FindPart));

        void Write(Func<Type, string, object?> read) => errors.Try(attribute.Place, () =>
            member.Set(component, DataValues.ReadAll(member.Type, attribute.Value, read)));

        object? FindPart(Type type, string path) => path == "" ? null : Take(
            Parts.Find(component.Object, scopes, path) ?? throw new FormatException($"There is no part {path}."), type);

        object? FindOperation(Type type, string text) => text == ""
            ? null
            : TemplateCall.Find(component.Object, text) ?? throw new FormatException($"Nothing here can do {text}.");
    }

    /// <summary>Fills the fields that hold parts of this template, when all of them are there.</summary>
    public void FindParts()
    {
        _links.ForEach(link => link());
        foreach (var (component, scopes, place) in _components)
            errors.Try(place, () => FindFields(component, scopes));
        foreach (var (component, _, place) in _components)
        {
            if (component is ICheckedInTemplate picky)
                errors.Try(place, picky.CheckTemplate);
        }
    }

    /// <summary>Fills the fields that hold other templates.</summary>
    public void FindTemplates() => _templateLinks.ForEach(link => link());

    private void FindFields(Component component, TemplateScope[] scopes)
    {
        foreach (var member in TemplateMember.FindingParts(component.GetType()))
        {
            if (_setReferences.Contains((component, member)))
                continue;
            var name = member.Name;
            var part = Parts.FindBelow(component.Object, scopes, part => TemplateMember.NameInFiles(part.Name) == name);
            if (part != null)
                member.Set(component, Take(part, member.Type));
        }
    }

    private static object? FindTemplate(Type type, string name) => name == "" ? null : Take(
        TemplateLibrary.Find(name) ?? throw new FormatException($"There is no template {name}."), type);

    private static object Take(SceneObject part, Type type) => type == typeof(SceneObject)
        ? part
        : part.GetComponent(type) ?? throw new FormatException($"{part.Name} has no {type.Name}.");
}
