using SkiaSharp;

namespace Moonforge.Engine.Drawing;

/// <summary>
/// Fills a wide window beside the column: with the column's own picture, much larger, out of focus and in the dark. What
/// was drawn there stays until there is something new.
/// </summary>
internal static class Surroundings
{
    private const float Softness = 0.04f;

    private static readonly SKColor s_darkness = SKColors.Black.WithAlpha(115);
    private static readonly SlowPicture s_picture = new(secondsBetween: 0.5);
    private static Surface? s_surface;

    public static void Draw(Surface surface, SKCanvas canvas)
    {
        var column = SKRectI.Round(SKRect.Create(Display.Column.X, 0, Display.Column.Width, surface.Height));
        if (column.Width >= surface.Width)
            return;
        if (surface != s_surface)
            s_picture.Restart();
        s_surface = surface;
        if (s_picture.IsDue)
            Begin(surface, column);
        using var picture = s_picture.Take();
        if (picture == null)
            return;
        canvas.Save();
        canvas.ClipRect(column, SKClipOperation.Difference);
        canvas.DrawImage(picture, 0, 0, SKSamplingOptions.Default);
        canvas.Restore();
    }

    private static void Begin(Surface surface, SKRectI column)
    {
        var soft = Blurring.Small(surface, column, column.Width * Softness, s_darkness);
        var info = new SKImageInfo(surface.Width, surface.Height, Surface.PixelOrder, SKAlphaType.Opaque);
        s_picture.Begin(() =>
        {
            // Its middle, as large as it must be to reach both sides of the window.
            var shown = soft.Width * (float)info.Height / info.Width;
            using var window = SKSurface.Create(info);
            window.Canvas.DrawImage(
                soft, SKRect.Create(0, (soft.Height - shown) / 2, soft.Width, shown), info.Rect, DrawContext.Smooth);
            soft.Dispose();
            return window.Snapshot();
        });
    }
}
