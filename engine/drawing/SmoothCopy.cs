using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.Intrinsics;
using Moonforge.Engine.Values;
using SkiaSharp;

namespace Moonforge.Engine.Drawing;

/// <summary>
/// Copies a raster into the picture turned or scaled, with smooth sampling. Skia does the same some five times slower,
/// and a board full of walking figures does it a lot.
/// </summary>
internal static unsafe class SmoothCopy
{
    /// <summary>Places in the raster are counted in 65536ths of a pixel.</summary>
    private const int One = 1 << 16;

    /// <param name="clip">The pixels of the picture that are drawn on, none of them beyond the raster's reach.</param>
    /// <param name="toPicture">Turns pixels of the raster into pixels of the picture.</param>
    /// <param name="tint">Multiplies the colours, and its alpha all of them.</param>
    public static void Draw(Raster raster, uint* picture, int stride, SKRectI clip, Matrix3x2 toPicture, Color32 tint)
    {
        if (!Matrix3x2.Invert(toPicture, out var toRaster))
            return;
        var factors = Factors(tint);
        int width = raster.Width, height = raster.Height;
        // Always from the same pixel on, or a part of a picture would differ from the whole.
        int left = toPicture.Reach(raster.Area).Left;
        int stepX = (int)(toRaster.M11 * One), stepY = (int)(toRaster.M12 * One);
        // The outermost pixels are transparent, so it does to go from the middle of the first to that of the last.
        int endX = (width - 1) * One, endY = (height - 1) * One;
        for (var y = clip.Top; y < clip.Bottom; y++)
        {
            var start = Vector2.Transform(new Vector2(left + 0.5f, y + 0.5f), toRaster) - new Vector2(0.5f);
            long startX = (long)(start.X * One), startY = (long)(start.Y * One);
            int from = clip.Left - left, to = clip.Right - left;
            Narrow(ref from, ref to, startX, stepX, endX);
            Narrow(ref from, ref to, startY, stepY, endY);
            if (from < to)
            {
                var (atX, atY) = ((int)(startX + (long)from * stepX), (int)(startY + (long)from * stepY));
                DrawLine(raster.Pixels, width, atX, atY, stepX, stepY, picture + y * stride + left + from, to - from, factors);
            }
        }
    }

    /// <summary>Walks through the raster in even steps and lays what is there over a line of the picture.</summary>
    // The first dialog that grows mustn't stutter until the runtime has noticed how often this is called.
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    private static void DrawLine(uint* source, int width, int x, int y, int stepX, int stepY, uint* target, int count, Vector128<ushort> factors)
    {
        // What is left of a place beyond its whole pixel, in each lane; it wraps around by itself.
        var right = Vector128.Create((ushort)x);
        var down = Vector128.Create((ushort)y);
        for (var end = target + count; target < end; target++)
        {
            var corner = source + (y >> 16) * width + (x >> 16);
            // Two neighbours at a time, the left one in the lower half.
            var column = Mix(Spread(*(ulong*)corner), Spread(*(ulong*)(corner + width)), down);
            var color = Mix(column, Vector128.Shuffle(column.AsInt64(), Vector128.Create(1L, 1)).AsInt16(), right).AsUInt16() * factors >> 8;
            var covered = Vector128.Shuffle(color, Vector128.Create((ushort)3, 3, 3, 3, 3, 3, 3, 3));
            color += Spread(*target).AsUInt16() * (Vector128.Create((ushort)256) - covered) >> 8;
            *target = Vector128.Narrow(color, color).AsUInt32().ToScalar();
            x += stepX;
            y += stepY;
            right += Vector128.Create((ushort)stepX);
            down += Vector128.Create((ushort)stepY);
        }
    }

    /// <summary>For each part of a colour, up to 256.</summary>
    private static Vector128<ushort> Factors(Color32 tint)
    {
        var alpha = tint.A + (tint.A >> 7);
        ushort red = Part(tint.R), green = Part(tint.G), blue = Part(tint.B);
        return Vector128.Create(blue, green, red, (ushort)alpha, blue, green, red, (ushort)alpha);

        ushort Part(int part) => (ushort)((part + (part >> 7)) * alpha >> 8);
    }

    /// <summary>Gives each part of one or two colours 16 bits: blue, green, red, alpha.</summary>
    private static Vector128<short> Spread(ulong colors) =>
        Vector128.WidenLower(Vector128.CreateScalarUnsafe(colors).AsByte()).AsInt16();

    /// <summary>Something between two colours, by the upper seven bits of a fraction: more don't fit.</summary>
    private static Vector128<short> Mix(Vector128<short> one, Vector128<short> other, Vector128<ushort> fraction) =>
        one + ((other - one) * (fraction >> 9).AsInt16() >> 7);

    /// <summary>Keeps the steps at which a place that moves on evenly lies between zero and an end.</summary>
    private static void Narrow(ref int from, ref int to, long start, int step, int end)
    {
        if (step == 0)
        {
            if (start < 0 || start >= end)
                to = from;
            return;
        }
        // The ways to the first place within and to the first beyond it.
        var (enter, leave) = step > 0 ? (-start, end - start) : (end - 1 - start, -1 - start);
        from = (int)Math.Max(from, Math.Ceiling((double)enter / step));
        to = (int)Math.Min(to, Math.Ceiling((double)leave / step));
    }
}
