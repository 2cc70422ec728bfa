using Moonforge.Engine.Scene;

namespace Moonforge.Engine.Templates;

/// <summary>
/// Finds the parts of a template by name. A name means an object of the same file; what an included template is made
/// of has names of its own, which only the object that includes it sees.
/// </summary>
internal sealed class TemplateParts
{
    // By the place of the part in the tree: hashing objects would take a third of all the time.
    private readonly List<(SceneObject Part, TemplateScope Scope)> _scopes = [];

    public void Add(SceneObject part, TemplateScope scope)
    {
        part.TreeIndex = _scopes.Count;
        _scopes.Add((part, scope));
    }

    /// <summary>The nearest part below an object, or null.</summary>
    public SceneObject? FindBelow(SceneObject start, IReadOnlyCollection<TemplateScope> scopes, Predicate<SceneObject> fits)
    {
        var waiting = new Queue<SceneObject>(start.Children);
        while (waiting.TryDequeue(out var part))
        {
            if (scopes.Contains(ScopeOf(part)) && fits(part))
                return part;
            foreach (var child in part.Children)
                waiting.Enqueue(child);
        }
        return null;
    }

    /// <summary>Finds a part by its name or by a path of names: below an object, else around it.</summary>
    public SceneObject? Find(SceneObject start, IReadOnlyCollection<TemplateScope> scopes, string path)
    {
        if (path == "this")
            return start;
        var slash = path.IndexOf('/');
        var name = slash < 0 ? path : path[..slash];
        for (var around = start; around != null; around = around.Parent)
        {
            var part = around != start && around.Name == name
                ? around
                : FindBelow(around, scopes, candidate => candidate.Name == name);
            if (part != null)
                return slash < 0 ? part : part.Find(path[(slash + 1)..]);
        }
        return null;
    }

    /// <summary>What a component has made belongs to the same file as the object around it.</summary>
    private TemplateScope ScopeOf(SceneObject part)
    {
        var (known, scope) = _scopes[part.TreeIndex];
        return known == part ? scope : ScopeOf(part.Parent!);
    }
}
