using System.Runtime.InteropServices;
using SkiaSharp;

namespace Moonforge.Engine.Drawing;

/// <summary>Turns vectors into pixels.</summary>
internal static class RasterMaker
{
    /// <summary>
    /// Draws into a picture that covers an area in pixels, and keeps of it what can be seen. Zero is the sprite's
    /// upper left corner.
    /// </summary>
    public static Raster Make(SKRectI area, Action<SKCanvas> draw)
    {
        // One more pixel on each side stays transparent: smooth sampling needs it for smooth edges.
        area.Inflate(1, 1);
        using var bitmap = new SKBitmap(new SKImageInfo(area.Width, area.Height, Surface.PixelOrder, SKAlphaType.Premul));
        using (var canvas = new SKCanvas(bitmap))
        {
            canvas.Translate(-area.Left, -area.Top);
            canvas.ClipRect(SKRectI.Inflate(area, -1, -1));
            draw(canvas);
        }
        var seen = FindEdges(bitmap);
        if (seen.IsEmpty)
            return new Raster(null, 0, 0);
        var isOpaque = IsOpaque(bitmap, seen);
        if (!isOpaque)
            seen.Inflate(1, 1);
        // Opaque pictures are copied without looking at what lies below them.
        var info = new SKImageInfo(seen.Width, seen.Height, Surface.PixelOrder, isOpaque ? SKAlphaType.Opaque : SKAlphaType.Premul);
        using var cut = new SKBitmap(info);
        using (var pixels = bitmap.PeekPixels())
            pixels.ReadPixels(info, cut.GetPixels(), cut.RowBytes, seen.Left, seen.Top);
        cut.SetImmutable();
        return new Raster(SKImage.FromBitmap(cut), area.Left + seen.Left, area.Top + seen.Top);
    }

    /// <summary>The smallest rectangle outside of which all is transparent.</summary>
    public static SKRectI FindEdges(SKBitmap bitmap)
    {
        int left = bitmap.Width, top = bitmap.Height, right = 0, bottom = 0;
        for (var y = 0; y < bitmap.Height; y++)
        {
            var row = Row(bitmap, y);
            var first = row.IndexOfAnyExcept(0u);
            if (first < 0)
                continue;
            left = Math.Min(left, first);
            right = Math.Max(right, row.LastIndexOfAnyExcept(0u) + 1);
            top = Math.Min(top, y);
            bottom = y + 1;
        }
        return right == 0 ? SKRectI.Empty : new SKRectI(left, top, right, bottom);
    }

    private static bool IsOpaque(SKBitmap bitmap, SKRectI seen)
    {
        for (var y = seen.Top; y < seen.Bottom; y++)
        {
            foreach (var pixel in Row(bitmap, y)[seen.Left..seen.Right])
            {
                if (pixel >> 24 != 255)
                    return false;
            }
        }
        return true;
    }

    private static ReadOnlySpan<uint> Row(SKBitmap bitmap, int y) =>
        MemoryMarshal.Cast<byte, uint>(bitmap.GetPixelSpan().Slice(y * bitmap.RowBytes, bitmap.Width * 4));
}
