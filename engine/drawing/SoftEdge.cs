using System.Numerics;
using SkiaSharp;

namespace Moonforge.Engine.Drawing;

/// <summary>A rectangle with round corners, or one that is turned: what is drawn beyond it can't be seen.</summary>
/// <param name="Size">Of the rectangle, which begins at zero.</param>
/// <param name="Place">Turns its points into pixels.</param>
/// <param name="Outer">One that holds as well.</param>
internal sealed record SoftEdge(Vector2 Size, float Radius, Matrix3x2 Place, SoftEdge? Outer)
{
    public void Clip(SKCanvas canvas)
    {
        Outer?.Clip(canvas);
        using var shape = new SKRoundRect(new SKRect(0, 0, Size.X, Size.Y), Radius, Radius);
        canvas.SetMatrix(Place.ToSkia());
        canvas.ClipRoundRect(shape, antialias: true);
    }
}
