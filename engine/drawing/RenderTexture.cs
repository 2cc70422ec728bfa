using Moonforge.Engine.Values;
using SkiaSharp;

namespace Moonforge.Engine.Drawing;

/// <summary>A picture in memory that a camera draws and an image shows.</summary>
public sealed class RenderTexture(int width, int height)
    : Surface(SKSurface.Create(new SKImageInfo(width, height, PixelOrder, SKAlphaType.Premul)), width, height)
{
    /// <summary>The colour of one pixel, counted from the upper left one.</summary>
    public Color32 PixelAt(int x, int y)
    {
        using var pixels = Skia.PeekPixels();
        var color = pixels.GetPixelColor(x, y);
        return new Color32(color.Red, color.Green, color.Blue, color.Alpha);
    }

    /// <summary>The picture as the contents of a PNG file. Takes long for large ones: do it on a thread.</summary>
    public byte[] ToPng()
    {
        using var image = Skia.Snapshot();
        using var data = image.Encode(SKEncodedImageFormat.Png, 100);
        return data.ToArray();
    }
}
