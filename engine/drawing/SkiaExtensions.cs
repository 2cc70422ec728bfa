using System.Numerics;
using Moonforge.Engine.Values;
using SkiaSharp;

namespace Moonforge.Engine.Drawing;

/// <summary>The engine's own values for Skia, and what its rectangles lack.</summary>
internal static class SkiaExtensions
{
    public static SKColor ToSkia(this Color32 color) => new(color.R, color.G, color.B, color.A);

    public static SKMatrix ToSkia(this Matrix3x2 matrix) =>
        new(matrix.M11, matrix.M21, matrix.M31, matrix.M12, matrix.M22, matrix.M32, 0, 0, 1);

    /// <summary>The pixels that a rectangle reaches when it is placed somewhere, however far away.</summary>
    public static SKRectI Reach(this Matrix3x2 place, SKRect area)
    {
        var middle = Vector2.Transform(new Vector2(area.MidX, area.MidY), place);
        var half = new Vector2(
            MathF.Abs(place.M11) * area.Width + MathF.Abs(place.M21) * area.Height,
            MathF.Abs(place.M12) * area.Width + MathF.Abs(place.M22) * area.Height) / 2;
        var (first, last) = (middle - half, middle + half);
        return new SKRectI((int)MathF.Floor(first.X), (int)MathF.Floor(first.Y), (int)MathF.Ceiling(last.X), (int)MathF.Ceiling(last.Y));
    }

    /// <summary>What both have in common, which may be nothing; Skia's own way leaves a line where they only touch.</summary>
    public static SKRectI And(this SKRectI one, SKRectI other) => new(
        Math.Max(one.Left, other.Left), Math.Max(one.Top, other.Top), Math.Min(one.Right, other.Right), Math.Min(one.Bottom, other.Bottom));

    public static bool HasPixels(this SKRectI area) => area.Left < area.Right && area.Top < area.Bottom;
}
