using Moonforge.Engine.Scene;
using Moonforge.Tests.Harness;

namespace Moonforge.Tests.Scene;

/// <summary>Base of tests that watch the hooks of a few objects.</summary>
public abstract class ProbeTest : SceneTest
{
    protected ProbeTest() => Probe.Told();

    protected static T Add<T>(string name, SceneObject? parent = null)
        where T : Probe, new() =>
        new SceneObject(name, parent).AddComponent<T>();

    /// <summary>A template with a probe on each object; parts are given by their paths.</summary>
    protected static SceneObject Template(string name, params string[] paths)
    {
        var template = SceneObject.CreateTemplate(name);
        template.AddComponent<Probe>();
        foreach (var path in paths)
        {
            var slash = path.LastIndexOf('/');
            new SceneObject(path[(slash + 1)..], slash < 0 ? template : template.Find(path[..slash])).AddComponent<Probe>();
        }
        return template;
    }
}
