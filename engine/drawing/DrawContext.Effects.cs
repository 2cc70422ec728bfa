using System.Numerics;
using Moonforge.Engine.Assets;
using Moonforge.Engine.Values;
using SkiaSharp;

namespace Moonforge.Engine.Drawing;

/// <summary>Sprites of which only a part is shown, and the light that sweeps over them.</summary>
public sealed unsafe partial class DrawContext
{
    private readonly SKPaint _pie = new() { IsAntialias = true };
    private readonly SKPaint _light = new() { BlendMode = SKBlendMode.SrcIn };

    /// <summary>Only a rectangle of the graphic's object is drawn on, until <see cref="EndClip"/>.</summary>
    public void BeginClip(Rect rect)
    {
        Canvas.Save();
        if (IsUpright)
        {
            Canvas.ClipRect(ToWholePixels(rect));
            return;
        }
        Canvas.SetMatrix(PixelMatrix(rect));
        Canvas.ClipRect(new SKRect(0, 0, rect.Width, rect.Height), antialias: true);
        Canvas.ResetMatrix();
    }

    public void EndClip() => Canvas.Restore();

    /// <summary>
    /// Draws a piece of a sprite, as of a pie that is cut from its middle, beginning at one of the sides. Whole quarters
    /// are copied; only the last one must be cut.
    /// </summary>
    /// <param name="side">0 is the right one, and so on clockwise.</param>
    internal void DrawPie(Sprite sprite, Rect rect, Color color, float grey, int side, float amount, bool clockwise)
    {
        var key = KeyFor(sprite, rect, new Vector2(Scale), 0, color, grey);
        var raster = RasterStore.Get(key);
        if (raster?.Image == null)
            return;
        _pie.Shader = raster.Shader;
        _pie.Color = SKColors.White.WithAlpha(ToSkia(color).Alpha);
        SetMatrix(Matrix3x2.CreateTranslation(raster.Left, raster.Top) * RestingMatrix(rect, key));
        var middle = new SKPoint(key.Width / 2 - raster.Left, key.Height / 2 - raster.Top);
        if (!IsAtRest)
        {
            // Quarters would show their seams.
            var all = new SKRect(0, 0, raster.Image.Width, raster.Image.Height);
            CutPie(all, middle, clockwise ? side * 90 : side * 90 - amount * 360, amount * 360);
            Canvas.ResetMatrix();
            return;
        }
        for (var left = amount * 4; left > 0; left--)
        {
            DrawQuarter(raster.Image, middle, clockwise ? side : side + 3, MathF.Min(left, 1), clockwise);
            side += clockwise ? 1 : 3;
        }
        Canvas.ResetMatrix();
    }

    /// <param name="quarter">0 lies right below the middle, and so on clockwise.</param>
    private void DrawQuarter(SKImage image, SKPoint middle, int quarter, float amount, bool clockwise)
    {
        quarter %= 4;
        var isLeft = quarter is 1 or 2;
        var isAbove = quarter is 2 or 3;
        var area = new SKRect(
            isLeft ? 0 : middle.X, isAbove ? 0 : middle.Y, isLeft ? middle.X : image.Width, isAbove ? middle.Y : image.Height);
        if (amount == 1)
        {
            Canvas.DrawRect(area, _pie);
            return;
        }
        CutPie(area, middle, clockwise ? quarter * 90 : quarter * 90 + 90 - amount * 90, amount * 90);
    }

    private void CutPie(SKRect area, SKPoint middle, float start, float sweep)
    {
        // Large enough to hold the corners.
        var reach = area.Width + area.Height;
        Canvas.Save();
        Canvas.ClipRect(area, antialias: true);
        Canvas.DrawArc(
            SKRect.Create(middle.X - reach, middle.Y - reach, 2 * reach, 2 * reach), start, sweep, useCenter: true, _pie);
        Canvas.Restore();
    }

    /// <summary>Draws a slanted band of light over what can be seen of a sprite.</summary>
    internal void DrawShine(Sprite sprite, Rect rect, float strength, float position, float width)
    {
        var half = rect.Width * width / 2;
        var middle = rect.Width * position;
        if (middle + half + rect.Height / 2 <= 0 || middle - half - rect.Height / 2 >= rect.Width)
            return;
        var light = SKColors.White.WithAlpha((byte)(Math.Min(strength, 1) * 255));
        var dark = SKColors.White.WithAlpha(0);
        using var shader = SKShader.CreateLinearGradient(
            new SKPoint(middle - half, 0), new SKPoint(middle + half, half / 2), [dark, light, dark], SKShaderTileMode.Clamp);
        _light.Shader = shader;
        Canvas.Save();
        Canvas.SetMatrix(PixelMatrix(rect));
        Canvas.SaveLayer(new SKRect(0, 0, rect.Width, rect.Height), null);
        Canvas.ResetMatrix();
        var pixels = Pixels;
        Pixels = null;
        DrawSprite(sprite, rect, Color.White);
        Pixels = pixels;
        Canvas.SetMatrix(PixelMatrix(rect));
        Canvas.DrawRect(0, 0, rect.Width, rect.Height, _light);
        Canvas.Restore();
        Canvas.Restore();
        _light.Shader = null;
    }
}
