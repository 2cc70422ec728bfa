using System.Numerics;
using System.Runtime.InteropServices;
using Moonforge.Engine.Logging;
using Moonforge.Engine.Scene;
using SkiaSharp;

namespace Moonforge.Engine.Drawing;

/// <summary>Puts a picture together from objects with all below them, in the order of the tree, and paints it.</summary>
internal sealed class TreeDrawer
{
    private readonly DrawContext _context = new();
    private Matrix3x2 _view;

    /// <summary>Begins a new picture.</summary>
    /// <param name="clip">The pixels on which anything can be seen.</param>
    /// <param name="isFinal">Whether this is the only picture, so that all in it must look as it does at rest.</param>
    public void Begin(SKRectI clip, bool isFinal = false)
    {
        _context.Calls.Clear();
        _context.Clip = clip;
        _context.IsFinal = isFinal;
    }

    /// <summary>Draws an object, faded by the groups above it.</summary>
    /// <param name="view">Turns points of the scene into pixels.</param>
    /// <param name="scale">Pixels to a unit.</param>
    public void Draw(SceneObject top, Matrix3x2 view, float scale)
    {
        _view = view;
        _context.Scale = scale;
        var alpha = 1f;
        for (var above = top.Parent; above != null; above = above.Parent)
            alpha *= above.GetComponent<CanvasGroup>() is { Enabled: true } group ? group.Alpha : 1;
        Draw(top, alpha, isTop: true);
    }

    /// <summary>Paints what isn't the same as in the surface's last picture, and tells whether anything is.</summary>
    public bool Paint(Surface surface, SKColor ground)
    {
        var calls = CollectionsMarshal.AsSpan(_context.Calls);
        surface.Changes.Find(calls, _context.Clip);
        if (surface.Changes.Areas.Count == 0)
            return false;
        surface.BeginDrawing();
        foreach (var area in surface.Changes.Areas)
            Paint(surface, calls, area, ground);
        return true;
    }

    private static void Paint(Surface surface, ReadOnlySpan<DrawCall> calls, SKRectI area, SKColor ground)
    {
        // What lies behind something solid can't be seen.
        var first = calls.Length - 1;
        while (first >= 0 && !(calls[first].IsSolid && calls[first].Bounds.Contains(area)))
            first--;
        if (first < 0)
            surface.Fill(area, ground);
        foreach (ref readonly var call in calls[Math.Max(first, 0)..])
        {
            var clip = call.Bounds.And(area);
            if (clip.HasPixels())
                call.Paint(surface, call, clip);
        }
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
        var (clip, edge) = (_context.Clip, _context.Edge);
        _context.ToPixels = sceneObject.World * _view;
        _context.Cut(sceneObject.LocalRect, mask.Radius);
        if (_context.Clip.HasPixels())
            DrawChildren(sceneObject, alpha);
        (_context.Clip, _context.Edge) = (clip, edge);
    }

    private void Draw(Graphic graphic, float alpha)
    {
        _context.ToPixels = graphic.Object.World * _view;
        _context.Alpha = alpha;
        if (!_context.CanSee(graphic.Extent))
            return;
        var (clip, edge, count) = (_context.Clip, _context.Edge, _context.Calls.Count);
        try
        {
            graphic.Draw(_context);
        }
        catch (Exception failure)
        {
            // It would fail in every frame.
            graphic.Enabled = false;
            CollectionsMarshal.SetCount(_context.Calls, count);
            Log.Exception(failure, graphic);
        }
        (_context.Clip, _context.Edge) = (clip, edge);
    }
}
