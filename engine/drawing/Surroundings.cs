using Moonforge.Engine.Assets;
using SkiaSharp;

namespace Moonforge.Engine.Drawing;

/// <summary>Fills a wide window beside the column. What was drawn there stays until the window changes.</summary>
public static class Surroundings
{
    private static Surface? s_surface;

    /// <summary>As high as the window, its middle behind the column's.</summary>
    public static Sprite? Sprite { get; set; }

    /// <summary>Tells whether there was anything to draw.</summary>
    internal static bool Draw(Surface surface)
    {
        if (Sprite == null || surface == s_surface || Display.Column.Width >= surface.Width)
            return false;
        s_surface = surface;
        var width = surface.Height * Sprite.Size.X / Sprite.Size.Y;
        var canvas = surface.Canvas;
        canvas.Save();
        canvas.ClipRect(SKRect.Create(Display.Column.X, 0, Display.Column.Width, surface.Height), SKClipOperation.Difference);
        canvas.Translate(Display.Column.Center.X - width / 2, 0);
        Sprite.Artwork.Draw(canvas, width, surface.Height);
        canvas.Restore();
        surface.Changes.AddAll();
        return true;
    }
}
