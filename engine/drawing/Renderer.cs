using System.Numerics;
using Moonforge.Engine.Scene;
using Moonforge.Engine.Values;
using SkiaSharp;

namespace Moonforge.Engine.Drawing;

/// <summary>Makes the picture of the scene: canvas after canvas, and each in the order of its tree.</summary>
public static class Renderer
{
    private static readonly DrawContext s_context = new();

    /// <summary>Draws the scene if anything has changed since the last call, and tells whether it did.</summary>
    public static bool Draw(Surface surface)
    {
        if (!Redraw.Take())
            return false;
        surface.Canvas.Clear(SKColors.Black);
        var middle = Display.Column.Center;
        s_context.Canvas = surface.Canvas;
        foreach (var canvas in Canvas.InOrder)
        {
            var camera = canvas.DrawingCamera;
            if (camera is { IsActiveAndEnabled: false })
                continue;
            var view = Matrix3x2.CreateTranslation(-(camera?.Object.Position ?? Vector2.Zero))
                * Matrix3x2.CreateScale(Display.Scale, -Display.Scale)
                * Matrix3x2.CreateTranslation(middle.X, surface.Height - middle.Y);
            DrawTree(canvas.Object, canvas.Object, view, 1);
        }
        return true;
    }

    /// <summary>Draws some objects alone, active or not above them, so that a part of the scene fills a picture.</summary>
    internal static void DrawObjects(IEnumerable<SceneObject> objects, Surface surface, Rect area, float scale)
    {
        s_context.Canvas = surface.Canvas;
        var view = Matrix3x2.CreateTranslation(-area.Left, -area.Top) * Matrix3x2.CreateScale(scale, -scale);
        foreach (var sceneObject in objects)
            DrawTree(sceneObject, sceneObject, view, 1);
    }

    /// <summary>Draws an object and all below it, except for canvases that are sorted on their own.</summary>
    internal static void DrawTree(SceneObject sceneObject, SceneObject top, Matrix3x2 view, float alpha)
    {
        if (!sceneObject.ActiveSelf)
            return;
        if (sceneObject != top && sceneObject.GetComponent<Canvas>() is { IsSorted: true })
            return;
        alpha *= sceneObject.GetComponent<CanvasGroup>()?.Alpha ?? 1;
        foreach (var component in sceneObject.Components)
        {
            if (component is not Graphic { Enabled: true } graphic)
                continue;
            s_context.ToPixels = sceneObject.World * view;
            s_context.Alpha = alpha;
            graphic.Draw(s_context);
        }
        foreach (var child in sceneObject.Children)
            DrawTree(child, top, view, alpha);
    }
}
