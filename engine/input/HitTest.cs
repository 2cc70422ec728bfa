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
        for (var i = Canvas.InOrder.Count - 1; i >= 0; i--)
        {
            var canvas = Canvas.InOrder[i];
            if (TryGetPoint(canvas, position, out var point) && Find(canvas.Object, point, canvas) is { } hit)
                return hit;
        }
        return null;
    }

    /// <summary>The scene point that a canvas shows at a place of the window, if it is shown there at all.</summary>
    private static bool TryGetPoint(Canvas canvas, Vector2 position, out Vector2 point)
    {
        var camera = canvas.DrawingCamera;
        point = camera?.ScreenToWorld(position) ?? (position - Display.Column.Center) / Display.Scale;
        return camera == null || (camera.IsActiveAndEnabled && camera.Target == null);
    }

    private static SceneObject? Find(SceneObject sceneObject, Vector2 point, Canvas canvas)
    {
        if (!sceneObject.ActiveSelf || IsClosed(sceneObject, canvas))
            return null;
        for (var i = sceneObject.Children.Count - 1; i >= 0; i--)
        {
            if (Find(sceneObject.Children[i], point, canvas) is { } hit)
                return hit;
        }
        return IsHit(sceneObject, point) ? sceneObject : null;
    }

    /// <summary>A group that lets pointers through, or a canvas that is sorted, and so asked, on its own.</summary>
    private static bool IsClosed(SceneObject sceneObject, Canvas canvas)
    {
        foreach (var component in sceneObject.Components)
        {
            if (component is CanvasGroup { Enabled: true, TakesPointers: false })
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
