using System.Numerics;
using Moonforge.Engine.Values;
using SkiaSharp;

namespace Moonforge.Engine.Drawing;

/// <summary>What a graphic needs while it draws itself. One context serves a whole picture.</summary>
public sealed unsafe partial class DrawContext
{
    internal static readonly SKSamplingOptions Smooth = new(SKFilterMode.Linear);

    private readonly SKPaint _fill = new() { IsAntialias = true };
    private SKCanvas _canvas = null!;

    /// <summary>Has no transformation, and nobody leaves one behind.</summary>
    internal SKCanvas Canvas
    {
        get
        {
            if (Ground is { } color)
                _canvas.Clear(color);
            Ground = null;
            return _canvas;
        }
        set => _canvas = value;
    }

    /// <summary>
    /// The colour below everything. It is only painted when something else than a full picture is the first to come.
    /// </summary>
    internal SKColor? Ground { get; set; }

    /// <summary>The first pixel of what the canvas draws on, for those who draw without it; null when they can't.</summary>
    internal uint* Pixels { get; set; }

    /// <summary>The pixels from one line to the next.</summary>
    internal int Stride { get; set; }

    /// <summary>The picture is made once, so nothing is put off until it has come to rest.</summary>
    internal bool IsFinal { get; set; }

    /// <summary>Turns points of the graphic's object (y up) into pixels of the picture (y down).</summary>
    public Matrix3x2 ToPixels { get; set; }

    /// <summary>Pixels to a unit for an object that isn't scaled itself.</summary>
    public float Scale { get; set; } = 1;

    /// <summary>The groups' alpha, multiplied.</summary>
    public float Alpha { get; set; } = 1;

    internal bool IsUpright => MathF.Abs(ToPixels.M12) < 0.00001f && MathF.Abs(ToPixels.M21) < 0.00001f;

    /// <summary>Neither turned nor scaled, but for mirroring: what is drawn may lie on whole pixels.</summary>
    internal bool IsAtRest =>
        IsUpright
        && MathF.Abs(MathF.Abs(ToPixels.M11) - Scale) < 0.0001f && MathF.Abs(MathF.Abs(ToPixels.M22) - Scale) < 0.0001f;

    /// <summary>Fills a rectangle of the graphic's object with a colour.</summary>
    public void FillRect(Rect rect, Color color)
    {
        _fill.Color = ToSkia(color);
        if (_fill.Color.Alpha == 0)
            return;
        if (IsUpright)
        {
            Canvas.DrawRect(ToWholePixels(rect), _fill);
            return;
        }
        Canvas.SetMatrix(PixelMatrix(rect));
        Canvas.DrawRect(0, 0, rect.Width, rect.Height, _fill);
        Canvas.ResetMatrix();
    }

    /// <summary>Draws a picture over a rectangle of the graphic's object.</summary>
    public void DrawTexture(RenderTexture texture, Rect rect, Color color)
    {
        if (texture.Picture is not { } picture)
            return;
        _copy.Color = SKColors.White.WithAlpha(ToSkia(color).Alpha);
        _copy.ColorFilter = ColorFilters.Get(color.To32() with { A = 255 }, 0);
        if (IsUpright && ToPixels is { M11: > 0, M22: < 0 })
        {
            var place = ToWholePixels(rect);
            var fits = place.Width == picture.Width && place.Height == picture.Height;
            Canvas.DrawImage(picture, place, fits ? SKSamplingOptions.Default : Smooth, _copy);
        }
        else
        {
            Canvas.SetMatrix(PixelMatrix(rect));
            Canvas.DrawImage(picture, new SKRect(0, 0, rect.Width, rect.Height), Smooth, _copy);
            Canvas.ResetMatrix();
        }
        _copy.ColorFilter = null;
    }

    /// <summary>The colour with the groups' alpha.</summary>
    internal SKColor ToSkia(Color color)
    {
        var bytes = color.WithAlpha(color.A * Alpha).To32();
        return new SKColor(bytes.R, bytes.G, bytes.B, bytes.A);
    }

    /// <summary>For drawing in units, with y down from the upper left corner of a rectangle.</summary>
    internal SKMatrix PixelMatrix(Rect rect)
    {
        var corner = Vector2.Transform(new Vector2(rect.Left, rect.Top), ToPixels);
        return new SKMatrix(ToPixels.M11, -ToPixels.M21, corner.X, ToPixels.M12, -ToPixels.M22, corner.Y, 0, 0, 1);
    }

    /// <summary>A rectangle of an object that isn't turned, on the pixels that sprites of its size take.</summary>
    internal SKRect ToWholePixels(Rect rect)
    {
        var one = Vector2.Transform(new Vector2(rect.Left, rect.Top), ToPixels);
        var other = Vector2.Transform(new Vector2(rect.Right, rect.Bottom), ToPixels);
        var corner = Vector2.Min(one, other);
        var size = Vector2.Abs(other - one);
        return SKRect.Create(MathF.Round(corner.X), MathF.Round(corner.Y), MathF.Round(size.X), MathF.Round(size.Y));
    }

    private void SetMatrix(Matrix3x2 matrix) =>
        Canvas.SetMatrix(new SKMatrix(matrix.M11, matrix.M21, matrix.M31, matrix.M12, matrix.M22, matrix.M32, 0, 0, 1));
}
