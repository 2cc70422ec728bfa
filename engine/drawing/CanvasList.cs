using Moonforge.Engine.Scene;

namespace Moonforge.Engine.Drawing;

/// <summary>
/// Keeps the active canvases in drawing order. What the order depends on may change anywhere in the tree, so it is
/// looked over whenever it is asked for, and sorted anew when it no longer holds.
/// </summary>
internal static class CanvasList
{
    private static readonly List<Canvas> s_active = [];
    private static readonly List<Canvas> s_inWindow = [];

    /// <summary>From the back to the front: by layer, order, and place in the tree.</summary>
    public static IReadOnlyList<Canvas> InWindow
    {
        get
        {
            SortAll();
            s_inWindow.Clear();
            foreach (var canvas in s_active)
            {
                var camera = canvas.DrawingCamera;
                if (canvas.IsSorted && (camera == null || (camera.IsActiveAndEnabled && (camera.Target == null || camera.ShowsInWindow))))
                    s_inWindow.Add(canvas);
            }
            return s_inWindow;
        }
    }

    /// <summary>All active ones in the same order, nested ones too.</summary>
    public static List<Canvas> All
    {
        get
        {
            SortAll();
            return s_active;
        }
    }

    public static void Add(Canvas canvas) => s_active.Add(canvas);

    public static void Remove(Canvas canvas) => s_active.Remove(canvas);

    private static void SortAll()
    {
        for (var i = 1; i < s_active.Count; i++)
        {
            if (Compare(s_active[i - 1], s_active[i]) <= 0)
                continue;
            s_active.Sort(Compare);
            return;
        }
    }

    private static int Compare(Canvas one, Canvas other)
    {
        if (one == other)
            return 0;
        // Canvases without a camera lie on top of all cameras' pictures.
        var order = (one.DrawingCamera == null).CompareTo(other.DrawingCamera == null);
        if (order == 0)
            order = SortingLayers.IndexOf(one.SortingLayer).CompareTo(SortingLayers.IndexOf(other.SortingLayer));
        if (order == 0)
            order = one.Order.CompareTo(other.Order);
        return order != 0 ? order : CompareInTree(one.Object, other.Object);
    }

    private static int CompareInTree(SceneObject one, SceneObject other)
    {
        int depth = one.Depth, otherDepth = other.Depth;
        var (above, otherAbove) = (Climb(one, depth - otherDepth), Climb(other, otherDepth - depth));
        if (above == otherAbove)
            return depth.CompareTo(otherDepth);
        while (above.Parent != otherAbove.Parent)
            (above, otherAbove) = (above.Parent!, otherAbove.Parent!);
        return above.SiblingIndex.CompareTo(otherAbove.SiblingIndex);
    }

    private static SceneObject Climb(SceneObject from, int steps)
    {
        for (; steps > 0; steps--)
            from = from.Parent!;
        return from;
    }
}
