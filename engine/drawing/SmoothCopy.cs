using System.Numerics;
using System.Runtime.Intrinsics;
using SkiaSharp;

namespace Moonforge.Engine.Drawing;

/// <summary>
/// Copies a raster into the picture turned or scaled, with smooth sampling. Skia does the same some five times slower.
/// </summary>
internal static unsafe class SmoothCopy
{
    private const int One = 1 << 16;
    private const ulong EachPart = 0x0001_0001_0001_0001;

    /// <param name="clip">The pixels of the picture that may be drawn on.</param>
    /// <param name="toPicture">Turns pixels of the raster into pixels of the picture.</param>
    /// <param name="alpha">Up to 256.</param>
    public static void Draw(Raster raster, uint* picture, int stride, SKRectI clip, Matrix3x2 toPicture, ushort alpha)
    {
        if (!Matrix3x2.Invert(toPicture, out var toRaster))
            return;
        int width = raster.Image!.Width, height = raster.Image.Height;
        clip = SKRectI.Intersect(clip, Bounds(toPicture, width, height));
        int stepX = (int)(toRaster.M11 * One), stepY = (int)(toRaster.M12 * One);
        // The outermost pixels are transparent, so it does to go from the middle of the first to that of the last.
        int endX = (width - 1) * One, endY = (height - 1) * One;
        for (var y = clip.Top; y < clip.Bottom; y++)
        {
            var start = Vector2.Transform(new Vector2(clip.Left + 0.5f, y + 0.5f), toRaster) - new Vector2(0.5f);
            long startX = (long)(start.X * One), startY = (long)(start.Y * One);
            int from = 0, to = clip.Width;
            Narrow(ref from, ref to, startX, stepX, endX);
            Narrow(ref from, ref to, startY, stepY, endY);
            int atX = (int)(startX + (long)from * stepX), atY = (int)(startY + (long)from * stepY);
            var target = picture + y * stride + clip.Left;
            for (var x = from; x < to; x++, atX += stepX, atY += stepY)
            {
                var source = raster.Pixels + (atY >> 16) * width + (atX >> 16);
                target[x] = Over(Sample(source, source + width, (uint)atX >> 8 & 255, (uint)atY >> 8 & 255) * alpha >> 8, target[x]);
            }
        }
    }

    /// <summary>
    /// Mixes four neighbours by how near they are. The parts of the colour lie in the lower half of the result; what
    /// the upper half holds doesn't matter.
    /// </summary>
    private static Vector128<ushort> Sample(uint* upper, uint* lower, ulong right, uint down)
    {
        var column = (Spread(*(ulong*)upper) * Vector128.Create((ushort)(256 - down))
            + Spread(*(ulong*)lower) * Vector128.Create((ushort)down)) >> 8;
        column *= Vector128.Create((256 - right) * EachPart, right * EachPart).AsUInt16();
        return (column + Vector128.Shuffle(column.AsUInt64(), Vector128.Create(1ul, 0)).AsUInt16()) >> 8;
    }

    private static uint Over(Vector128<ushort> color, uint below)
    {
        var alpha = (uint)(color.AsUInt64().ToScalar() >> 48);
        var mixed = color + (Spread(below) * Vector128.Create((ushort)(256 - alpha)) >> 8);
        return Vector128.Narrow(mixed, mixed).AsUInt32().ToScalar();
    }

    /// <summary>Gives each part of one or two colours 16 bits.</summary>
    private static Vector128<ushort> Spread(ulong colors) => Vector128.WidenLower(Vector128.CreateScalarUnsafe(colors).AsByte());

    /// <summary>Keeps the steps at which a place that moves on evenly lies between zero and an end.</summary>
    private static void Narrow(ref int from, ref int to, long start, int step, int end)
    {
        if (step == 0)
        {
            if (start < 0 || start >= end)
                to = from;
            return;
        }
        // The places that are just left of zero and of the end, whichever comes first.
        var (enter, leave) = step > 0 ? (-start, end - start) : (end - 1 - start, -1 - start);
        from = (int)Math.Max(from, Ceiling(enter, step));
        to = (int)Math.Min(to, Ceiling(leave, step));
    }

    private static long Ceiling(long value, int divisor)
    {
        var (quotient, rest) = Math.DivRem(value, divisor);
        return rest != 0 && rest > 0 == divisor > 0 ? quotient + 1 : quotient;
    }

    private static SKRectI Bounds(Matrix3x2 matrix, int width, int height)
    {
        var middle = Vector2.Transform(new Vector2(width, height) / 2, matrix);
        var reach = new Vector2(
            MathF.Abs(matrix.M11) * width + MathF.Abs(matrix.M21) * height,
            MathF.Abs(matrix.M12) * width + MathF.Abs(matrix.M22) * height) / 2;
        return SKRectI.Ceiling(new SKRect(middle.X - reach.X, middle.Y - reach.Y, middle.X + reach.X, middle.Y + reach.Y), true);
    }
}
