using Moonforge.Engine.Assets;
using Moonforge.Engine.Scene;

namespace Moonforge.Engine.Templates;

/// <summary>
/// Makes the inert tree of a template. Several elements may speak of one object, each a layer over those before it: the top
/// elements of the templates that it starts from, the innermost first, then its own element, and what is said of it from
/// outside as "Part.value". What goes wrong is noted with its place, and the rest is made all the same.
/// </summary>
internal sealed class TemplateBuilder
{
    private static readonly HashSet<string> s_objectAttributes = ["name", "active", "tag", "component", "template", .. ObjectPlacement.Names];

    /// <summary>What an object is when it has one of these attributes and no component for it.</summary>
    private static readonly (string Attribute, string Component)[] s_plainComponents = [("sprite", "Image"), ("text", "Label")];

    /// <summary>Shown where a template includes one that isn't there.</summary>
    private static readonly DataNode s_missing =
        DataNodeReader.Read(new StringReader("""<object sprite="Missing" size="100 100" />"""), "");

    private readonly DataErrors _errors = new();
    private readonly TemplateWiring _wiring;

    public TemplateBuilder(DataNode root, string name)
    {
        _wiring = new TemplateWiring(_errors);
        Template = SceneObject.CreateTemplate(name);
        if (root.Name != "object")
            _errors.Add(root.Place, $"Unknown element {root.Name}.");
        Fill(Template, root, new TemplateScope(name, root));
        _wiring.FindParts();
    }

    public SceneObject Template { get; }

    public IEnumerable<string> Errors => _errors.All;

    /// <summary>Fills the fields that hold other templates; comes when this one can be found by those.</summary>
    public void FindTemplates() => _wiring.FindTemplates();

    private void BuildChildren(TemplateLayer layer, SceneObject parent)
    {
        foreach (var node in layer.Node.Children)
        {
            if (node.Name == "object")
                BuildChild(node, layer.Scope, parent);
            else if (node.Name == "slot")
                FillSlot(layer.Scope, parent);
            else if (!node.IsComponent)
                _errors.Add(node.Place, $"Unknown element {node.Name}.");
        }
    }

    private void BuildChild(DataNode node, TemplateScope scope, SceneObject parent)
    {
        if (node["name"] == "")
            _errors.Add(node.Place, "A name can't be empty.");
        // Files that include each other can be deeper together than each is alone.
        if (parent.Depth + 1 >= DataXmlReader.MostLevels)
            _errors.Add(node.Place, $"There are more than {DataXmlReader.MostLevels} levels.");
        else
            Fill(new SceneObject(node["name"] ?? node["template"] ?? node["component"] ?? "Object", parent), node, scope);
    }

    /// <summary>Puts the children that the including object brings where the template has its slot.</summary>
    private void FillSlot(TemplateScope scope, SceneObject parent)
    {
        if (scope.SlotIsFilled)
            return;
        scope.SlotIsFilled = true;
        if (scope.Includer != null)
            BuildChildren(scope.Includer, parent);
        if (scope.IncludedOnTop)
            FillSlot(scope.Includer!.Scope, parent);
    }

    private void Fill(SceneObject target, DataNode node, TemplateScope scope)
    {
        _wiring.Parts.Add(target, scope);
        var changes = TakeChanges(target, scope);
        var layers = new List<TemplateLayer>();
        AddLayers(layers, new TemplateLayer(node, scope), changes);
        var included = layers[..^1];
        // Where nothing is included, the parts that are spoken of stand in the same file.
        layers[0].Scope.BeginOverrides(target.Name, included.Count == 0 ? changes : []);
        layers.AddRange(changes);

        // A text or sprite for an included template is meant for a part that it has already.
        var components = layers.Select((layer, i) => AddComponents(target, layer, isPlain: i == 0 || included.Count == 0)).ToList();
        SetObjectValues(target, layers);
        for (var i = 0; i < layers.Count; i++)
        {
            // What went into a slot of the layer below is there.
            if (i == 0 || !layers[i - 1].Scope.SlotIsFilled)
                BuildChildren(layers[i], target);
        }
        for (var i = 0; i < layers.Count; i++)
            SetComponentValues(target, layers[i], components[i], [.. layers.Take(i + 1).Select(layer => layer.Scope)]);
        ObjectPlacement.FitContent(target, ValueOf("size", layers));
        layers[0].Scope.EndOverrides(_errors);
        included.ForEach(layer => layer.Scope.EndOverrides(_errors));
    }

    /// <summary>What is said about an object from outside.</summary>
    private List<TemplateLayer> TakeChanges(SceneObject target, TemplateScope scope)
    {
        var changes = new List<TemplateLayer>();
        scope.TakeOverrides(target.Name, changes);
        foreach (var attribute in changes.SelectMany(change => change.Node.Attributes))
        {
            if (attribute.Name is "name" or "template")
                _errors.Add(attribute.Place, $"{target.Name} can't get another {attribute.Name} from outside.");
        }
        return changes;
    }

    /// <summary>The innermost template comes first, so that what includes it can change its values.</summary>
    private void AddLayers(List<TemplateLayer> layers, TemplateLayer layer, List<TemplateLayer> changes)
    {
        if (layer.Node["template"] is { } name)
        {
            var root = FindIncluded(name, layer);
            var scope = new TemplateScope(name, root, layer);
            changes.ForEach(scope.AddOverrides);
            AddLayers(layers, new TemplateLayer(root, scope), []);
        }
        else if (layer.Node.Attributes.Find(attribute => attribute.Name.Contains('.')) is { } lost)
        {
            _errors.Add(lost.Place, $"{lost.Name} means a part of an included template, but none is included.");
        }
        layers.Add(layer);
    }

    private DataNode FindIncluded(string name, TemplateLayer layer)
    {
        if (layer.Scope.IsWithin(name))
            _errors.Add(layer.Node.Place, $"{name} would hold itself.");
        else if (TemplateLibrary.ElementsOf(name) is { } root)
            return root;
        else
            _errors.Add(layer.Node.Place, $"There is no template {name}.");
        return s_missing;
    }

    private void SetObjectValues(SceneObject target, List<TemplateLayer> layers)
    {
        _errors.Try(layers[^1].Node.Place, () =>
        {
            target.SetActive((bool)DataValues.Read(typeof(bool), Attribute("active") ?? "true")!);
            target.Tag = Attribute("tag") ?? "";
            ObjectPlacement.Apply(target, Attribute);
        });

        string? Attribute(string name) => ValueOf(name, layers);
    }

    /// <summary>The last thing that is said counts.</summary>
    private static string? ValueOf(string attribute, List<TemplateLayer> layers) =>
        layers.FindLast(layer => layer.Node[attribute] != null)?.Node[attribute];

    /// <summary>The components that a layer speaks of, each with its element if it has one. Those of an included template are taken over.</summary>
    /// <param name="isPlain">Whether a sprite or a text makes the object an image or a label.</param>
    private List<(Component Component, DataNode? Element)> AddComponents(SceneObject target, TemplateLayer layer, bool isPlain)
    {
        var components = new List<(Component Component, DataNode? Element)>();
        foreach (var name in layer.Node["component"]?.Split(' ', StringSplitOptions.RemoveEmptyEntries) ?? [])
            Add(name, null);
        foreach (var element in layer.Node.Children)
        {
            if (element.IsComponent)
                Add(element.Name, element);
        }
        if (isPlain)
        {
            foreach (var (attribute, component) in s_plainComponents)
            {
                if (layer.Node[attribute] != null && OwnerOn(target, attribute) == null)
                    Add(component, null);
            }
        }
        return components;

        void Add(string name, DataNode? element) => _errors.Try((element ?? layer.Node).Place, () =>
        {
            var type = ComponentTypes.Find(name);
            var known = target.Components.FirstOrDefault(
                component => component.GetType() == type && !components.Exists(entry => entry.Component == component));
            components.Add((known ?? target.AddComponent(type), element));
        });
    }

    private void SetComponentValues(
        SceneObject target, TemplateLayer layer, List<(Component Component, DataNode? Element)> components, TemplateScope[] scopes)
    {
        foreach (var (component, element) in components)
        {
            _wiring.Add(component, scopes, (element ?? layer.Node).Place);
            element?.Attributes.ForEach(attribute => _wiring.Set(component, attribute, scopes));
        }
        foreach (var attribute in layer.Node.Attributes)
        {
            if (s_objectAttributes.Contains(attribute.Name) || attribute.Name.Contains('.'))
                continue;
            if (FindOwner(target, scopes, attribute.Name) is { } owner)
                _wiring.Set(owner, attribute, scopes);
            else
                _errors.Add(attribute.Place, $"No component of {target.Name} has a field {attribute.Name}.");
        }
    }

    /// <summary>The component that an object's attribute is meant for: one of its own, or else of the included template's parts.</summary>
    private Component? FindOwner(SceneObject target, TemplateScope[] scopes, string name)
    {
        var owner = OwnerOn(target, name);
        // What was added to an included template comes after what it had itself: the text of a button is its own label's.
        for (var i = 0; i < scopes.Length - 1 && owner == null; i++)
            _wiring.Parts.FindBelow(target, [scopes[i]], part => (owner = OwnerOn(part, name)) != null);
        return owner;
    }

    private static Component? OwnerOn(SceneObject part, string name) =>
        part.Components.FirstOrDefault(component => TemplateMember.Of(component.GetType()).ContainsKey(name));
}
