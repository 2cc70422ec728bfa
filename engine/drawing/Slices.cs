using Moonforge.Engine.Values;
using SkiaSharp;

namespace Moonforge.Engine.Drawing;

/// <summary>Draws a sprite with its middle stretched and its borders as they are.</summary>
internal static class Slices
{
    /// <param name="whole">The whole sprite in its own size.</param>
    public static void Draw(SKCanvas canvas, in RasterKey key, Raster whole, SKPaint paint)
    {
        if (whole.Image is not { } image)
            return;
        // What was cut away at the edges is missing in the picture and in the area that it fills.
        var size = key.ToWhole();
        int right = size.Width - whole.Left - image.Width, bottom = size.Height - whole.Top - image.Height;
        var border = key.Sprite.Border;
        var (left, middleRight) = Middle(border.Left * key.Slice - whole.Left, border.Right * key.Slice - right, image.Width);
        var (top, middleBottom) = Middle(border.Top * key.Slice - whole.Top, border.Bottom * key.Slice - bottom, image.Height);
        canvas.Scale(Math.Sign(key.Width), Math.Sign(key.Height));
        canvas.DrawImageNinePatch(
            image,
            new SKRectI(left, top, middleRight, middleBottom),
            new SKRect(whole.Left, whole.Top, Math.Abs(key.Width) - right, Math.Abs(key.Height) - bottom),
            SKFilterMode.Linear,
            paint);
    }

    /// <summary>What lies between two borders: at least one pixel, within the picture.</summary>
    private static (int From, int To) Middle(float before, float after, int size)
    {
        var from = ((int)MathF.Round(before)).Clamp(0, size - 1);
        return (from, Math.Max(from + 1, Math.Min(size - (int)MathF.Round(after), size)));
    }
}
