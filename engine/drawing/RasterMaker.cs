using System.Numerics;
using System.Runtime.InteropServices;
using SkiaSharp;

namespace Moonforge.Engine.Drawing;

/// <summary>Turns sprites into pixels, on any thread.</summary>
internal static class RasterMaker
{
    /// <param name="whole">The pixels of the whole sprite, for a sliced one.</param>
    public static Raster Make(in RasterKey key, SKColorFilter? filter, Raster? whole = null) =>
        Make(key, filter, whole, Matrix3x2.Identity, new SKRectI(
            Math.Min(key.Width, 0), Math.Min(key.Height, 0), Math.Max(key.Width, 0), Math.Max(key.Height, 0)));

    /// <summary>The sprite turned or scaled, drawn as sharply as it can be.</summary>
    /// <param name="resting">The upright pixels, cut to what can be seen.</param>
    /// <param name="pose">Turns them into those of the picture.</param>
    public static Raster MakePose(in RasterKey key, SKColorFilter? filter, Raster? whole, Raster resting, Matrix3x2 pose) =>
        Make(
            key,
            filter,
            whole,
            Matrix3x2.CreateTranslation(-resting.Left, -resting.Top) * pose,
            pose.Reach(resting.Area));

    /// <summary>Letters on a line that begins at zero.</summary>
    /// <param name="start">Where they begin.</param>
    public static Raster Make(SKTextBlob letters, float start, SKColor color)
    {
        var area = Matrix3x2.CreateTranslation(start, 0).Reach(letters.Bounds);
        area.Inflate(1, 1);
        using var bitmap = new SKBitmap(new SKImageInfo(area.Width, area.Height, Surface.PixelOrder, SKAlphaType.Premul));
        using (var canvas = new SKCanvas(bitmap))
        using (var paint = new SKPaint { Color = color, IsAntialias = true })
            canvas.DrawText(letters, start - area.Left, -area.Top, paint);
        return Cut(bitmap, area.Left, area.Top);
    }

    private static Raster Make(in RasterKey key, SKColorFilter? filter, Raster? whole, Matrix3x2 pose, SKRectI area)
    {
        // One more pixel on each side stays transparent: smooth sampling needs it for smooth edges.
        area.Inflate(1, 1);
        using var bitmap = new SKBitmap(new SKImageInfo(area.Width, area.Height, Surface.PixelOrder, SKAlphaType.Premul));
        using (var canvas = new SKCanvas(bitmap))
        using (var paint = new SKPaint { ColorFilter = filter })
        {
            canvas.ClipRect(new SKRect(1, 1, area.Width - 1, area.Height - 1));
            canvas.SetMatrix((pose * Matrix3x2.CreateTranslation(-area.Left, -area.Top)).ToSkia());
            if (whole != null)
                Slices.Draw(canvas, key, whole, paint);
            else
                key.Sprite.Artwork.Draw(canvas, key.Width, key.Height, filter == null ? null : paint);
        }
        return Cut(bitmap, area.Left, area.Top);
    }

    private static Raster Cut(SKBitmap bitmap, int left, int top)
    {
        var seen = FindEdges(bitmap);
        if (seen.IsEmpty)
            return new Raster(null, 0, 0, isFull: false);
        var isFull = IsFull(bitmap, seen);
        seen.Inflate(1, 1);
        var info = new SKImageInfo(seen.Width, seen.Height, Surface.PixelOrder, SKAlphaType.Premul);
        using var cut = new SKBitmap(info);
        using (var pixels = bitmap.PeekPixels())
            pixels.ReadPixels(info, cut.GetPixels(), cut.RowBytes, seen.Left, seen.Top);
        cut.SetImmutable();
        return new Raster(SKImage.FromBitmap(cut), left + seen.Left, top + seen.Top, isFull);
    }

    /// <summary>The smallest rectangle outside of which all is transparent.</summary>
    private static SKRectI FindEdges(SKBitmap bitmap)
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

    private static bool IsFull(SKBitmap bitmap, SKRectI seen)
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
