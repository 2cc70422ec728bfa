using Moonforge.Engine.Scene;

namespace Moonforge.Engine.Drawing;

/// <summary>Keeps the active canvases in drawing order.</summary>
internal static class CanvasList
{
    private static readonly List<Canvas> s_active = [];
    private static List<Canvas>? s_sorted;

    /// <summary>Layer, then order, then the order of the tree they were enabled in.</summary>
    public static IReadOnlyList<Canvas> Sorted => s_sorted ??=
    [
        .. s_active.Where(canvas => canvas.IsSorted)
            .OrderBy(canvas => SortingLayers.IndexOf(canvas.SortingLayer))
            .ThenBy(canvas => canvas.Order),
    ];

    public static void Add(Canvas canvas)
    {
        s_active.Add(canvas);
        Invalidate();
    }

    public static void Remove(Canvas canvas)
    {
        s_active.Remove(canvas);
        Invalidate();
    }

    public static void Invalidate()
    {
        s_sorted = null;
        Redraw.Request();
    }
}
