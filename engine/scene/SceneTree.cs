using Moonforge.Engine.Steps;
using Moonforge.Engine.Time;

namespace Moonforge.Engine.Scene;

/// <summary>The running scene: its objects at the top, who gets updates, and what waits to be destroyed.</summary>
public static class SceneTree
{
    internal static readonly List<SceneObject> TopObjects = [];

    private static readonly List<Component> s_all = [];
    private static readonly List<Component> s_updating = [];
    private static readonly List<Component> s_animating = [];
    private static readonly List<Component> s_lateUpdating = [];
    private static readonly List<(object Doomed, double Due)> s_doomed = [];
    private static List<Component> s_toStart = [];
    private static List<Component> s_starting = [];
    private static bool s_sweepNeeded;

    /// <summary>The objects that have no parent, in order.</summary>
    public static IReadOnlyList<SceneObject> Roots => TopObjects;

    /// <summary>Finds a component on an object that is active in the tree.</summary>
    public static T? FindActive<T>()
        where T : Component
    {
        foreach (var component in s_all)
        {
            if (component is T match && match.Exists() && match.Object.ActiveInTree)
                return match;
        }
        return null;
    }

    /// <summary>Finds an active object by its tag.</summary>
    public static SceneObject? FindTagged(string tag)
    {
        foreach (var top in TopObjects)
        {
            if (FindTagged(top, tag) is { } found)
                return found;
        }
        return null;
    }

    /// <summary>Destroys everything but what survives a reload, hooks and what they create included.</summary>
    internal static void Clear(bool everything)
    {
        // Hooks may create new objects; a few rounds take those away too.
        for (var round = 0; round < 8; round++)
        {
            var leaving = TopObjects.FindAll(top => everything || !top.SurvivesReload);
            if (leaving.Count == 0)
                break;
            leaving.ForEach(top => top.DestroyNow());
        }
        s_doomed.RemoveAll(entry => !IsAlive(entry.Doomed));
        Sweep();
    }

    /// <summary>Forgets the whole scene and all that it left behind, as if the program had just started.</summary>
    public static void Reset()
    {
        Clear(everything: true);
        StepRunner.Reset();
        TopObjects.Clear();
        s_all.Clear();
        s_updating.Clear();
        s_animating.Clear();
        s_lateUpdating.Clear();
        s_doomed.Clear();
        s_toStart.Clear();
        s_starting.Clear();
        Redraw.Request();
    }

    internal static void Register(Component component)
    {
        s_all.Add(component);
        if (component.Has(Hook.Update))
            s_updating.Add(component);
        if (component.Has(Hook.Animate))
            s_animating.Add(component);
        if (component.Has(Hook.LateUpdate))
            s_lateUpdating.Add(component);
    }

    internal static void NoteDestroyed() => s_sweepNeeded = true;

    internal static void QueueStart(Component component) => s_toStart.Add(component);

    internal static void Doom(SceneObject sceneObject, double delay)
    {
        if (!sceneObject.Exists())
            return;
        sceneObject.IsDoomed = true;
        s_doomed.Add((sceneObject, delay <= 0 ? double.NegativeInfinity : Clock.Time + delay));
    }

    internal static void Doom(Component component) => s_doomed.Add((component, double.NegativeInfinity));

    internal static bool HasStarts => s_toStart.Count > 0;

    internal static void RunStarts()
    {
        // What a first-frame hook creates gets its own in the same go.
        while (s_toStart.Count > 0)
        {
            (s_toStart, s_starting) = (s_starting, s_toStart);
            foreach (var component in s_starting)
                component.StartNow();
            s_starting.Clear();
        }
    }

    internal static void RunUpdates() => RunAll(s_updating, Hook.Update);

    internal static void RunAnimations() => RunAll(s_animating, Hook.Animate);

    internal static void RunLateUpdates() => RunAll(s_lateUpdating, Hook.LateUpdate);

    internal static void NotifyPause(bool paused) => NotifyAll(Hook.Pause, paused);

    internal static void NotifyQuit() => NotifyAll(Hook.Quit, false);

    internal static void DestroyDoomed()
    {
        // Hooks may doom more; those with no delay go in the same sweep.
        var kept = 0;
        for (var i = 0; i < s_doomed.Count; i++)
        {
            var (doomed, due) = s_doomed[i];
            if (due > Clock.Time && IsAlive(doomed))
                s_doomed[kept++] = (doomed, due);
            else if (doomed is SceneObject sceneObject)
                sceneObject.DestroyNow();
            else
                ((Component)doomed).DestroyNow();
        }
        s_doomed.RemoveRange(kept, s_doomed.Count - kept);
        Sweep();
    }

    private static bool IsAlive(object doomed) =>
        doomed is SceneObject sceneObject ? sceneObject.Exists() : ((Component)doomed).Exists();

    private static void NotifyAll(Hook hook, bool flag)
    {
        foreach (var component in s_all.ToArray())
            component.Notify(hook, flag);
    }

    private static SceneObject? FindTagged(SceneObject at, string tag)
    {
        if (!at.ActiveInTree)
            return null;
        if (at.Tag == tag)
            return at;
        foreach (var child in at.Children)
        {
            if (FindTagged(child, tag) is { } found)
                return found;
        }
        return null;
    }

    private static void RunAll(List<Component> components, Hook hook)
    {
        // Components that are created meanwhile get their first update in the next frame.
        var count = components.Count;
        for (var i = 0; i < count; i++)
        {
            var component = components[i];
            if (component.IsStarted && component.IsActiveAndEnabled)
                component.Run(hook);
        }
    }

    private static void Sweep()
    {
        if (!s_sweepNeeded)
            return;
        s_sweepNeeded = false;
        s_all.RemoveAll(component => component.IsDestroyed);
        s_updating.RemoveAll(component => component.IsDestroyed);
        s_animating.RemoveAll(component => component.IsDestroyed);
        s_lateUpdating.RemoveAll(component => component.IsDestroyed);
    }
}
