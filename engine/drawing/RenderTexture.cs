using Moonforge.Engine.Values;
using SkiaSharp;

namespace Moonforge.Engine.Drawing;

/// <summary>A picture in memory that a camera draws and an image shows.</summary>
public sealed unsafe class RenderTexture(int width, int height) : Surface(width, height)
{
    private SKSurface? _surface;
    private SKImage? _picture;

    /// <summary>What there is to see; none before anything was drawn.</summary>
    internal SKImage? Picture
    {
        get => _picture ??= _surface?.Snapshot();
        set
        {
            _picture?.Dispose();
            _picture = value;
        }
    }

    /// <summary>The colour of one pixel, counted from the upper left one.</summary>
    public Color32 PixelAt(int x, int y)
    {
        using var pixels = Picture?.PeekPixels();
        var color = pixels?.GetPixelColor(x, y) ?? SKColors.Transparent;
        return new Color32(color.Red, color.Green, color.Blue, color.Alpha);
    }

    /// <summary>The picture as the contents of a PNG file. Takes long for large ones: do it on a thread.</summary>
    public byte[] ToPng()
    {
        if (Picture == null)
            BeginDrawing();
        using var data = Picture!.Encode(SKEncodedImageFormat.Png, 100);
        return data.ToArray();
    }

    public override void Dispose()
    {
        Picture = null;
        _surface?.Dispose();
        _surface = null;
    }

    internal override SKCanvas BeginDrawing()
    {
        // While somebody holds the old picture, drawing would begin with a copy of it.
        Picture = null;
        if (_surface == null)
        {
            _surface = SKSurface.Create(new SKImageInfo(Width, Height, PixelOrder, SKAlphaType.Premul));
            using var pixels = _surface.PeekPixels();
            Pixels = (uint*)pixels.GetPixels();
            Stride = pixels.RowBytes / 4;
            Canvas = _surface.Canvas;
        }
        return Canvas;
    }
}
