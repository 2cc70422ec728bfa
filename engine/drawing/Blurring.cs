using System.Runtime.CompilerServices;
using System.Runtime.Intrinsics;
using SkiaSharp;

namespace Moonforge.Engine.Drawing;

/// <summary>
/// Blurs on a copy of an eighth of the size, which looks the same. The copy is made and enlarged by hand: Skia takes
/// several times as long, and a frame in which a dialog opens has none to spare.
/// </summary>
internal static unsafe class Blurring
{
    private const int Shrink = 8;

    /// <summary>A small, blurred copy of an area; scaled up smoothly it covers that area again.</summary>
    /// <param name="sigma">The softness in pixels of the area.</param>
    public static SKImage Small(Surface picture, SKRectI area, float sigma)
    {
        using var mean = new SKBitmap(InfoFor(Math.Max(1, area.Width / Shrink), Math.Max(1, area.Height / Shrink)));
        if (area.Width >= Shrink && area.Height >= Shrink)
            Reduce(picture.Pixels + area.Top * picture.Stride + area.Left, picture.Stride, mean);
        mean.SetImmutable();
        using var image = SKImage.FromBitmap(mean);
        using var surface = SKSurface.Create(mean.Info);
        using var filter = SKImageFilter.CreateBlur(sigma / Shrink, sigma / Shrink, SKShaderTileMode.Clamp);
        using var paint = new SKPaint { ImageFilter = filter };
        surface.Canvas.DrawImage(image, 0, 0, SKSamplingOptions.Default, paint);
        return surface.Snapshot();
    }

    /// <summary>The small copy in the size of its area.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public static SKImage Enlarge(SKImage small, int width, int height)
    {
        var count = (width + Shrink - 1) / Shrink;
        using var bitmap = new SKBitmap(InfoFor(count * Shrink, height));
        using var pixels = small.PeekPixels();
        var source = (uint*)pixels.GetPixels();
        var target = (uint*)bitmap.GetPixels();
        var line = stackalloc ulong[count + 1];
        for (var y = 0; y < height; y++)
        {
            var upper = source + Math.Min(y / Shrink, small.Height - 1) * (pixels.RowBytes / 4);
            var lower = source + Math.Min(y / Shrink + 1, small.Height - 1) * (pixels.RowBytes / 4);
            var (near, far) = ((ushort)(Shrink - y % Shrink), (ushort)(y % Shrink));
            for (var x = 0; x <= count; x++)
            {
                var at = Math.Min(x, small.Width - 1);
                line[x] = (Spread(upper[at]) * near + Spread(lower[at]) * far).AsUInt64().ToScalar();
            }
            // Each becomes eight pixels on the way to its right neighbour, two at a time.
            for (var x = 0; x < count; x++)
            {
                var left = Vector128.Create(line[x]).AsUInt16();
                var step = Vector128.Create(line[x + 1]).AsUInt16() - left;
                var color = left * Shrink + step * Vector128.Create((ushort)0, 0, 0, 0, 1, 1, 1, 1);
                step += step;
                for (var i = 0; i < Shrink; i += 4, target += 4)
                {
                    Vector128.Narrow(color >> 6, (color + step) >> 6).Store((byte*)target);
                    color += step + step;
                }
            }
        }
        using var cut = new SKBitmap();
        bitmap.ExtractSubset(cut, new SKRectI(0, 0, width, height));
        cut.SetImmutable();
        return SKImage.FromBitmap(cut);
    }

    /// <summary>Each pixel becomes the mean of those that it stands for.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    private static void Reduce(uint* source, int stride, SKBitmap small)
    {
        var target = (uint*)small.GetPixels();
        for (var y = 0; y < small.Height; y++, source += stride * Shrink)
        {
            for (var x = 0; x < small.Width; x++)
            {
                var sum = Vector128<ushort>.Zero;
                for (var row = source + x * Shrink; row < source + stride * Shrink; row += stride)
                {
                    var (first, second) = (Vector128.Load((byte*)row), Vector128.Load((byte*)(row + 4)));
                    sum += Vector128.WidenLower(first) + Vector128.WidenUpper(first);
                    sum += Vector128.WidenLower(second) + Vector128.WidenUpper(second);
                }
                var mean = Vector128.Create(sum.GetLower() + sum.GetUpper(), Vector64<ushort>.Zero) >> 6;
                *target++ = Vector128.Narrow(mean, mean).AsUInt32().ToScalar();
            }
        }
    }

    private static Vector128<ushort> Spread(uint color) => Vector128.WidenLower(Vector128.CreateScalarUnsafe(color).AsByte());

    private static SKImageInfo InfoFor(int width, int height) => new(width, height, Surface.PixelOrder, SKAlphaType.Opaque);
}
