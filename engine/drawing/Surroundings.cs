using Moonforge.Engine.Time;
using SkiaSharp;

namespace Moonforge.Engine.Drawing;

/// <summary>
/// Fills a wide window beside the column: with the column's own picture, much larger, out of focus and in the dark. What
/// was drawn there stays, so this is done a few times a second only.
/// </summary>
internal static class Surroundings
{
    private const double SecondsBetween = 0.5;
    private const float Softness = 0.04f;

    private static readonly SKColor s_darkness = SKColors.Black.WithAlpha(115);

    private static Surface? s_surface;
    private static double s_due;

    /// <summary>Draws it when it is due; false when the last changes are still missing there.</summary>
    public static bool Draw(Surface surface, SKCanvas canvas)
    {
        var column = SKRectI.Round(SKRect.Create(Display.Column.X, 0, Display.Column.Width, surface.Height));
        if (column.Width >= surface.Width)
            return true;
        if (surface == s_surface && Clock.RealTime < s_due)
            return false;
        s_surface = surface;
        s_due = Clock.RealTime + SecondsBetween;

        using var picture = Blurring.Small(surface, column, column.Width * Softness, s_darkness);
        // As high as it must be to reach both sides of the window; the middle of it is shown.
        var height = surface.Height * (float)surface.Width / column.Width;
        var place = SKRect.Create(0, (surface.Height - height) / 2, surface.Width, height);
        canvas.Save();
        canvas.ClipRect(column, SKClipOperation.Difference);
        canvas.DrawImage(picture, place, DrawContext.Smooth);
        canvas.Restore();
        return true;
    }
}
