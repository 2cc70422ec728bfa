using SkiaSharp;

namespace Moonforge.Engine.Drawing;

/// <summary>Blurs on a copy of a quarter of the size, which looks the same and takes a tenth of the time.</summary>
internal static class Blurring
{
    private const int Shrink = 4;

    /// <summary>A small, blurred copy of an area; scaled up smoothly it covers that area again.</summary>
    /// <param name="sigma">The softness in pixels of the area.</param>
    /// <param name="veil">Lies over it.</param>
    public static unsafe SKImage Small(Surface picture, SKRectI area, float sigma, SKColor veil = default)
    {
        var info = new SKImageInfo(area.Width, area.Height, Surface.PixelOrder, SKAlphaType.Opaque);
        using var whole = SKImage.FromPixels(info, (nint)(picture.Pixels + area.Top * picture.Stride + area.Left), picture.Stride * 4);
        // In halves, so that every pixel counts.
        using var half = Scaled(whole, Math.Max(1, area.Width / 2), Math.Max(1, area.Height / 2));
        using var quarter = Scaled(half, Math.Max(1, area.Width / Shrink), Math.Max(1, area.Height / Shrink));
        using var surface = SKSurface.Create(quarter.Info);
        using var filter = SKImageFilter.CreateBlur(sigma / Shrink, sigma / Shrink, SKShaderTileMode.Clamp);
        using var paint = new SKPaint { ImageFilter = filter };
        surface.Canvas.DrawImage(quarter, 0, 0, SKSamplingOptions.Default, paint);
        surface.Canvas.DrawColor(veil, SKBlendMode.SrcOver);
        return surface.Snapshot();
    }

    public static SKImage Scaled(SKImage picture, int width, int height)
    {
        using var surface = SKSurface.Create(new SKImageInfo(width, height, Surface.PixelOrder, SKAlphaType.Opaque));
        surface.Canvas.DrawImage(picture, new SKRect(0, 0, width, height), DrawContext.Smooth);
        return surface.Snapshot();
    }
}
