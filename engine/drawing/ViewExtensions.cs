using System.Numerics;
using Moonforge.Engine.Scene;
using Moonforge.Engine.Values;

namespace Moonforge.Engine.Drawing;

/// <summary>Tells what the player can see, and where it is.</summary>
public static class ViewExtensions
{
    /// <summary>Whether any of an object's rectangle lies on the screen and within the masks around it.</summary>
    public static bool IsInView(this SceneObject sceneObject)
    {
        if (!sceneObject.ActiveInTree)
            return false;
        var bounds = sceneObject.GetBounds();
        for (var above = sceneObject.Parent; above != null; above = above.Parent)
        {
            if (above.GetComponent<Mask>() is { Enabled: true } && !Overlap(bounds, above.GetBounds()))
                return false;
            if (above.GetComponent<Canvas>() is { IsSorted: true } canvas)
                return Overlap(bounds, ShownBy(canvas.DrawingCamera));
        }
        return false;
    }

    /// <summary>The upright rectangle around an object, in the scene.</summary>
    internal static Rect GetBounds(this SceneObject sceneObject)
    {
        var rect = sceneObject.LocalRect;
        Vector2 low = new(float.MaxValue), high = new(float.MinValue);
        foreach (var corner in (ReadOnlySpan<Vector2>)[new(rect.Left, rect.Bottom), new(rect.Right, rect.Bottom), new(rect.Left, rect.Top), new(rect.Right, rect.Top)])
        {
            var place = sceneObject.ToWorld(corner);
            low = Vector2.Min(low, place);
            high = Vector2.Max(high, place);
        }
        return new Rect(low.X, low.Y, high.X - low.X, high.Y - low.Y);
    }

    /// <summary>The part of the scene that fills the screen.</summary>
    private static Rect ShownBy(Camera? camera)
    {
        var corner = (camera?.Object.Position ?? Vector2.Zero) - Display.Size / 2;
        return new Rect(corner.X, corner.Y, Display.Size.X, Display.Size.Y);
    }

    private static bool Overlap(Rect one, Rect other) =>
        one.Left < other.Right && other.Left < one.Right && one.Bottom < other.Top && other.Bottom < one.Top;
}
