using System.Numerics;
using Moonforge.Engine.Scene;
using SkiaSharp;

namespace Moonforge.Engine.Drawing;

/// <summary>What lies below its object can only be seen, and touched, within the object's rectangle.</summary>
public sealed class Mask : Component
{
    private SKRoundRect? _shape;

    /// <summary>The radius of the corners in units.</summary>
    public float Radius
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            Redraw.Request();
        }
    }

    /// <summary>Whether a point of the scene lies within the mask.</summary>
    public bool Contains(Vector2 worldPoint) => Object.LocalRect.Contains(Object.ToLocal(worldPoint));

    /// <summary>Keeps all that is drawn from now on within the rectangle, until the canvas is restored.</summary>
    internal void Clip(DrawContext context)
    {
        var rect = Object.LocalRect;
        if (Radius == 0 && context.IsUpright)
        {
            context.Canvas.ClipRect(context.ToWholePixels(rect));
            return;
        }
        _shape ??= new SKRoundRect();
        _shape.SetRect(new SKRect(0, 0, rect.Width, rect.Height), Radius, Radius);
        context.Canvas.SetMatrix(context.PixelMatrix(rect));
        context.Canvas.ClipRoundRect(_shape, antialias: true);
        context.Canvas.ResetMatrix();
    }
}
