using Moonforge.Engine.Logging;
using Moonforge.Engine.Scene;

namespace Moonforge.Engine.UI;

/// <summary>
/// Brings groups and fitters up to date once a frame, only those that something has changed for. Widths first, then
/// heights, since a text is as high as its lines; wishes are gathered from below, sizes are given from above.
/// </summary>
public static class LayoutQueue
{
    /// <summary>What a layout hook changes above its own place waits for another round; some never come to rest.</summary>
    private const int MostRounds = 4;

    // The objects of this round by their depth in the tree.
    private static readonly List<List<SceneObject>> s_levels = [];
    private static readonly HashSet<SceneObject> s_marked = [];
    private static readonly List<SceneObject> s_nextRound = [];
    private static int s_arrangedLevel = -1;
    private static bool s_running;

    /// <summary>What an object holds, or how large it wants to be, has changed.</summary>
    public static void Mark(SceneObject sceneObject)
    {
        if (sceneObject is not { ActiveInTree: true })
            return;
        Add(sceneObject);
        if (sceneObject.Parent != null)
            Add(sceneObject.Parent);
    }

    /// <summary>Lays out now what would wait for the end of the frame, for code that needs the sizes at once.</summary>
    public static void Run()
    {
        if (s_running)
            return;
        s_running = true;
        // Only now: an object may have moved in the tree since it was marked.
        foreach (var sceneObject in s_marked)
            File(sceneObject, sceneObject.Depth);
        for (var round = 0; round < MostRounds && s_marked.Count > 0; round++)
            RunRound();
        s_levels.ForEach(level => level.Clear());
        s_running = false;
    }

    internal static void Reset()
    {
        s_levels.Clear();
        s_marked.Clear();
        s_nextRound.Clear();
    }

    private static void RunRound()
    {
        for (var axis = 0; axis < 2; axis++)
        {
            Measure(axis);
            Arrange(axis);
        }
        s_marked.Clear();
        foreach (var level in s_levels)
            level.Clear();
        foreach (var late in s_nextRound)
            Add(late);
        s_nextRound.Clear();
    }

    private static void Measure(int axis)
    {
        for (var depth = s_levels.Count - 1; depth >= 0; depth--)
        {
            foreach (var sceneObject in s_levels[depth])
            {
                if (Try(sceneObject, axis, static (it, axis) => it.GetComponent<LayoutGroup>()?.Measure(axis) == true) && sceneObject.Parent != null)
                    Add(sceneObject.Parent);
            }
        }
    }

    private static void Arrange(int axis)
    {
        // Giving a size marks what lies deeper, so the lists grow on the way.
        for (var depth = 0; depth < s_levels.Count; depth++)
        {
            s_arrangedLevel = depth;
            for (var i = 0; i < s_levels[depth].Count; i++)
            {
                Try(s_levels[depth][i], axis, static (it, axis) =>
                {
                    it.GetComponent<SizeFitter>()?.Fit(axis);
                    it.GetComponent<LayoutGroup>()?.Arrange(axis);
                    return true;
                });
            }
        }
        s_arrangedLevel = -1;
    }

    /// <summary>A failure ends the layout of that one object.</summary>
    private static bool Try(SceneObject sceneObject, int axis, Func<SceneObject, int, bool> work)
    {
        try
        {
            return sceneObject.ActiveInTree && work(sceneObject, axis);
        }
        catch (Exception failure)
        {
            Log.Exception(failure, sceneObject);
            return false;
        }
    }

    private static void Add(SceneObject sceneObject)
    {
        if (sceneObject.GetComponent<LayoutGroup>() == null && sceneObject.GetComponent<SizeFitter>() == null)
            return;
        if (s_marked.Contains(sceneObject))
            return;
        if (!s_running)
        {
            s_marked.Add(sceneObject);
            return;
        }
        var depth = sceneObject.Depth;
        if (depth <= s_arrangedLevel)
        {
            s_nextRound.Add(sceneObject);
            return;
        }
        s_marked.Add(sceneObject);
        File(sceneObject, depth);
    }

    private static void File(SceneObject sceneObject, int depth)
    {
        while (s_levels.Count <= depth)
            s_levels.Add([]);
        s_levels[depth].Add(sceneObject);
    }
}
