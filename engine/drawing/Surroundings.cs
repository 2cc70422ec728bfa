using Moonforge.Engine.Assets;
using SkiaSharp;

namespace Moonforge.Engine.Drawing;

/// <summary>Fills a wide window beside the column. What was drawn there stays until the window changes.</summary>
public static class Surroundings
{
    private static Surface? s_surface;

    /// <summary>As high as the window, its middle behind the column's.</summary>
    public static Sprite? Sprite { get; set; }

    internal static void Draw(Surface surface, SKCanvas canvas)
    {
        if (Sprite == null || surface == s_surface || Display.Column.Width >= surface.Width)
            return;
        s_surface = surface;
        var width = surface.Height * Sprite.Size.X / Sprite.Size.Y;
        canvas.Save();
        canvas.ClipRect(SKRect.Create(Display.Column.X, 0, Display.Column.Width, surface.Height), SKClipOperation.Difference);
        canvas.Translate(Display.Column.Center.X - width / 2, 0);
        Sprite.Artwork.Draw(canvas, width, surface.Height);
        canvas.Restore();
    }
}
