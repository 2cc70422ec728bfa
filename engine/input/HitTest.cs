using System.Numerics;
using Moonforge.Engine.Drawing;
using Moonforge.Engine.Scene;

namespace Moonforge.Engine.Input;

/// <summary>Finds what lies under a point of the window: the last that is drawn there and that takes pointers.</summary>
public static class HitTest
{
    /// <summary>The topmost object at a place, in pixels of the window from its lower left corner.</summary>
    public static SceneObject? At(Vector2 position)
    {
        // What reaches out of the column isn't seen there.
        if (!Display.Column.Contains(position))
            return null;
        var canvases = Canvas.InOrder;
        for (var i = canvases.Count - 1; i >= 0; i--)
        {
            var canvas = canvases[i];
            if (Find(canvas.Object, canvas.ScreenToWorld(position), canvas) is { } hit)
                return hit;
        }
        return null;
    }

    /// <summary>What has shrunk to nothing can't be hit.</summary>
    private static SceneObject? Find(SceneObject sceneObject, Vector2 point, Canvas canvas)
    {
        if (!sceneObject.ActiveSelf || sceneObject.LocalScale.X * sceneObject.LocalScale.Y == 0 || IsClosed(sceneObject, point, canvas))
            return null;
        for (var i = sceneObject.Children.Count - 1; i >= 0; i--)
        {
            if (Find(sceneObject.Children[i], point, canvas) is { } hit)
                return hit;
        }
        return IsHit(sceneObject, point) ? sceneObject : null;
    }

    /// <summary>
    /// Whether nothing here can be hit: a group lets pointers through, a mask hides the place, or it belongs to a canvas
    /// that is sorted, and so asked, on its own.
    /// </summary>
    private static bool IsClosed(SceneObject sceneObject, Vector2 point, Canvas canvas)
    {
        foreach (var component in sceneObject.Components)
        {
            if (component is CanvasGroup { Enabled: true, TakesPointers: false })
                return true;
            if (component is Mask { Enabled: true } mask && !mask.Contains(point))
                return true;
            if (component is Canvas other && other != canvas && other.IsSorted)
                return true;
        }
        return false;
    }

    private static bool IsHit(SceneObject sceneObject, Vector2 point)
    {
        foreach (var component in sceneObject.Components)
        {
            if (component is Graphic { Enabled: true, TakesPointers: true } graphic && graphic.Covers(sceneObject.ToLocal(point)))
                return true;
        }
        return false;
    }
}
