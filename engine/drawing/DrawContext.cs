using System.Numerics;
using Moonforge.Engine.Assets;
using Moonforge.Engine.Values;
using SkiaSharp;

namespace Moonforge.Engine.Drawing;

/// <summary>What a graphic needs while it draws itself. One context serves a whole picture.</summary>
public sealed class DrawContext
{
    private readonly SKPaint _fill = new() { IsAntialias = true };

    /// <summary>Has no transformation, and nobody leaves one behind.</summary>
    internal SKCanvas Canvas { get; set; } = null!;

    /// <summary>Turns points of the graphic's object (y up) into pixels of the picture (y down).</summary>
    public Matrix3x2 ToPixels { get; set; }

    /// <summary>The groups' alpha, multiplied.</summary>
    public float Alpha { get; set; } = 1;

    /// <summary>Draws a sprite over a rectangle of the graphic's object.</summary>
    public void DrawSprite(Sprite sprite, Rect rect, Color color)
    {
        Canvas.Save();
        Canvas.SetMatrix(PixelMatrix(rect));
        sprite.Artwork.Draw(Canvas, rect.Width, rect.Height);
        Canvas.Restore();
    }

    /// <summary>Fills a rectangle of the graphic's object with a colour.</summary>
    public void FillRect(Rect rect, Color color)
    {
        Canvas.Save();
        Canvas.SetMatrix(PixelMatrix(rect));
        _fill.Color = ToSkia(color);
        Canvas.DrawRect(0, 0, rect.Width, rect.Height, _fill);
        Canvas.Restore();
    }

    /// <summary>The colour with the groups' alpha.</summary>
    internal SKColor ToSkia(Color color)
    {
        var bytes = color.WithAlpha(color.A * Alpha).To32();
        return new SKColor(bytes.R, bytes.G, bytes.B, bytes.A);
    }

    /// <summary>For drawing with y down from the upper left corner of a rectangle.</summary>
    internal SKMatrix PixelMatrix(Rect rect)
    {
        var corner = Vector2.Transform(new Vector2(rect.Left, rect.Top), ToPixels);
        return new SKMatrix(ToPixels.M11, -ToPixels.M21, corner.X, ToPixels.M12, -ToPixels.M22, corner.Y, 0, 0, 1);
    }
}
