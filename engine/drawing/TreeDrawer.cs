using System.Numerics;
using Moonforge.Engine.Logging;
using Moonforge.Engine.Scene;
using Moonforge.Engine.Values;
using SkiaSharp;

namespace Moonforge.Engine.Drawing;

/// <summary>Draws objects with all below them, in the order of the tree, as seen by one camera.</summary>
internal sealed class TreeDrawer
{
    private readonly DrawContext _context = new();
    private Matrix3x2 _view;
    private SKRect _seen;
    private int _saves;

    /// <summary>Begins a new picture, on a ground of one colour.</summary>
    public void Clear(SKCanvas canvas, SKColor ground)
    {
        _context.Canvas = canvas;
        _context.Ground = ground;
    }

    /// <summary>Ends a picture, on which perhaps nothing was drawn.</summary>
    public void End() => _ = _context.Canvas;

    /// <summary>Sets where to draw.</summary>
    /// <param name="view">Turns points of the scene into pixels.</param>
    /// <param name="scale">Pixels to a unit.</param>
    /// <param name="isFinal">Whether this is the only picture, so that all in it must look as it does at rest.</param>
    public unsafe void Begin(Surface surface, SKCanvas canvas, Matrix3x2 view, float scale, bool isFinal = false)
    {
        _context.Canvas = canvas;
        _context.Pixels = surface.Pixels;
        _context.Stride = surface.Stride;
        _context.IsFinal = isFinal;
        _context.Scale = scale;
        _view = view;
        _saves = canvas.SaveCount;
        canvas.GetDeviceClipBounds(out var bounds);
        _seen = bounds;
    }

    /// <summary>Draws an object, faded by the groups above it.</summary>
    public void Draw(SceneObject top)
    {
        var alpha = 1f;
        for (var above = top.Parent; above != null; above = above.Parent)
            alpha *= above.GetComponent<CanvasGroup>() is { Enabled: true } group ? group.Alpha : 1;
        Draw(top, alpha, isTop: true);
    }

    private void Draw(SceneObject sceneObject, float alpha, bool isTop)
    {
        if (!sceneObject.ActiveSelf)
            return;
        Mask? mask = null;
        var components = sceneObject.Components;
        for (var i = 0; i < components.Count; i++)
        {
            if (!components[i].Enabled)
                continue;
            switch (components[i])
            {
                case Canvas canvas when !isTop && canvas.IsSorted:
                    return;
                case CanvasGroup group:
                    alpha *= group.Alpha;
                    break;
                case Mask found:
                    mask = found;
                    break;
            }
        }
        if (alpha <= 0)
            return;
        for (var i = 0; i < components.Count; i++)
        {
            if (components[i] is Graphic { Enabled: true } graphic)
                Draw(graphic, alpha);
        }
        if (sceneObject.Children.Count == 0)
            return;
        if (mask == null)
            DrawChildren(sceneObject, alpha);
        else
            DrawMasked(sceneObject, alpha, mask);
    }

    private void DrawChildren(SceneObject sceneObject, float alpha)
    {
        var children = sceneObject.Children;
        for (var i = 0; i < children.Count; i++)
            Draw(children[i], alpha, isTop: false);
    }

    private void DrawMasked(SceneObject sceneObject, float alpha, Mask mask)
    {
        var seen = _seen;
        _context.ToPixels = sceneObject.World * _view;
        _seen = SKRect.Intersect(seen, BoundsOf(sceneObject.LocalRect));
        if (!_seen.IsEmpty)
        {
            _context.Canvas.Save();
            _saves++;
            mask.Clip(_context);
            DrawChildren(sceneObject, alpha);
            _context.Canvas.Restore();
            _saves--;
        }
        _seen = seen;
    }

    private void Draw(Graphic graphic, float alpha)
    {
        _context.ToPixels = graphic.Object.World * _view;
        _context.Alpha = alpha;
        if (!_seen.IntersectsWith(BoundsOf(graphic.Extent)))
            return;
        try
        {
            graphic.Draw(_context);
        }
        catch (Exception failure)
        {
            // It would fail in every frame.
            graphic.Enabled = false;
            _context.Canvas.RestoreToCount(_saves);
            _context.Canvas.ResetMatrix();
            Log.Exception(failure, graphic);
        }
    }

    /// <summary>The pixels that a rectangle of the object reaches.</summary>
    private SKRect BoundsOf(Rect rect)
    {
        var matrix = _context.ToPixels;
        var middle = Vector2.Transform(rect.Center, matrix);
        var half = rect.Size / 2;
        var reach = new Vector2(
            MathF.Abs(matrix.M11) * half.X + MathF.Abs(matrix.M21) * half.Y + 1,
            MathF.Abs(matrix.M12) * half.X + MathF.Abs(matrix.M22) * half.Y + 1);
        return new SKRect(middle.X - reach.X, middle.Y - reach.Y, middle.X + reach.X, middle.Y + reach.Y);
    }
}
