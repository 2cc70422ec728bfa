using System.Numerics;
using Moonforge.Engine.Assets;
using Moonforge.Engine.Values;
using SkiaSharp;

namespace Moonforge.Engine.Drawing;

/// <summary>
/// How sprites get into the picture cheaply: each is kept as pixels in the size at which it rests. There, it is copied
/// pixel by pixel; turned or scaled, it is sampled smoothly from the same pixels.
/// </summary>
public sealed partial class DrawContext
{
    /// <summary>The area in pixels from which on stretched panels are only kept when they no longer change.</summary>
    private const int LargeArea = 200 * 200;

    private readonly SKPaint _copy = new();

    /// <summary>Draws a sprite over a rectangle of the graphic's object.</summary>
    /// <param name="color">Multiplies the sprite's colours.</param>
    /// <param name="grey">How far the colours are taken away, from 0 to 1.</param>
    /// <param name="keepBorder">Whether the sprite's borders keep their width.</param>
    public void DrawSprite(Sprite sprite, Rect rect, Color color, float grey = 0, bool keepBorder = true)
    {
        _copy.Color = SKColors.White.WithAlpha(ToSkia(color).Alpha);
        if (_copy.Color.Alpha == 0 || rect.Width <= 0 || rect.Height <= 0)
            return;
        var scale = keepBorder && sprite.HasBorder && rect.Size != sprite.Size ? Scale : 0;
        var resting = KeyFor(sprite, rect, new Vector2(Scale), scale, color, grey);
        if (IsAtRest)
            DrawResting(sprite, rect, resting with { Width = resting.Width * MirrorX, Height = resting.Height * MirrorY });
        else if (IsUpright && FindScaled(sprite, rect, color, grey, scale) is { } scaled)
            Copy(scaled, CornerOf(rect));
        else
            CopySmoothly(RasterFor(resting, sprite), RestingMatrix(rect, resting));
    }

    private int MirrorX => ToPixels.M11 < 0 ? -1 : 1;

    private int MirrorY => ToPixels.M22 > 0 ? -1 : 1;

    private static RasterKey KeyFor(Sprite sprite, Rect rect, Vector2 scale, float slice, Color color, float grey)
    {
        int width = (int)MathF.Round(rect.Width * scale.X), height = (int)MathF.Round(rect.Height * scale.Y);
        var level = (byte)(Math.Min(Math.Max(grey, 0), 1) * 255);
        return new RasterKey(sprite.Artwork, Math.Max(width, 1), Math.Max(height, 1), slice, color.To32() with { A = 255 }, level);
    }

    private static Raster RasterFor(in RasterKey key, Sprite sprite) =>
        RasterStore.Find(key) ?? RasterStore.Add(key, Rasterise(key, sprite));

    private void DrawResting(Sprite sprite, Rect rect, RasterKey key)
    {
        var raster = RasterStore.Find(key);
        if (raster == null && key.Slice > 0 && Math.Abs(key.Width * key.Height) > LargeArea && !IsFinal && !RasterStore.IsSettled(key))
        {
            var corner = CornerOf(rect);
            Canvas.Translate(corner.X, corner.Y);
            _copy.ColorFilter = ColorFilters.Get(key.Tint, key.Grey);
            DrawSlices(Canvas, sprite, key, _copy);
            _copy.ColorFilter = null;
            Canvas.ResetMatrix();
            return;
        }
        Copy(raster ?? RasterFor(key, sprite), CornerOf(rect));
    }

    /// <summary>What stays at a size of its own gets pixels of its own in the end.</summary>
    private Raster? FindScaled(Sprite sprite, Rect rect, Color color, float grey, float slice)
    {
        var scale = new Vector2(MathF.Abs(ToPixels.M11), MathF.Abs(ToPixels.M22));
        var key = KeyFor(sprite, rect, scale, slice * scale.X / Scale, color, grey);
        key = key with { Width = key.Width * MirrorX, Height = key.Height * MirrorY };
        return RasterStore.Find(key) ?? (IsFinal || RasterStore.IsSettled(key) ? RasterFor(key, sprite) : null);
    }

    private static Raster Rasterise(RasterKey key, Sprite sprite)
    {
        var area = new SKRectI(Math.Min(key.Width, 0), Math.Min(key.Height, 0), Math.Max(key.Width, 0), Math.Max(key.Height, 0));
        using var paint = new SKPaint { ColorFilter = ColorFilters.Get(key.Tint, key.Grey) };
        return RasterMaker.Make(area, canvas =>
        {
            if (key.Slice > 0)
                DrawSlices(canvas, sprite, key, paint);
            else
                key.Artwork.Draw(canvas, key.Width, key.Height, paint.ColorFilter == null ? null : paint);
        });
    }

    /// <summary>Draws a sprite with its middle stretched and its borders as they are.</summary>
    private static void DrawSlices(SKCanvas canvas, Sprite sprite, in RasterKey key, SKPaint paint)
    {
        var own = sprite.Size * key.Slice;
        var size = new SKSizeI(Math.Max(1, (int)MathF.Round(own.X)), Math.Max(1, (int)MathF.Round(own.Y)));
        var raster = RasterFor(new RasterKey(key.Artwork, size.Width, size.Height, 0, RasterKey.NoTint, 0), sprite);
        if (raster.Image is not { } image)
            return;
        // What was cut away at the edges is missing in the picture and in the area that it fills.
        int right = size.Width - raster.Left - image.Width, bottom = size.Height - raster.Top - image.Height;
        var border = sprite.Border;
        var (left, middleRight) = Middle(border.Left * key.Slice - raster.Left, border.Right * key.Slice - right, image.Width);
        var (top, middleBottom) = Middle(border.Top * key.Slice - raster.Top, border.Bottom * key.Slice - bottom, image.Height);
        canvas.Scale(Math.Sign(key.Width), Math.Sign(key.Height));
        canvas.DrawImageNinePatch(
            image,
            new SKRectI(left, top, middleRight, middleBottom),
            new SKRect(raster.Left, raster.Top, Math.Abs(key.Width) - right, Math.Abs(key.Height) - bottom),
            SKFilterMode.Linear,
            paint);
    }

    /// <summary>What lies between two borders: at least one pixel, within the picture.</summary>
    private static (int From, int To) Middle(float before, float after, int size)
    {
        var from = Math.Min(Math.Max((int)MathF.Round(before), 0), size - 1);
        return (from, Math.Max(from + 1, Math.Min(size - (int)MathF.Round(after), size)));
    }

    private void Copy(Raster raster, Vector2 corner)
    {
        if (raster.Image != null)
            Canvas.DrawImage(raster.Image, corner.X + raster.Left, corner.Y + raster.Top, SKSamplingOptions.Default, _copy);
    }

    private unsafe void CopySmoothly(Raster raster, Matrix3x2 matrix)
    {
        if (raster.Image == null)
            return;
        matrix = Matrix3x2.CreateTranslation(raster.Left, raster.Top) * matrix;
        if (Pixels != null && Canvas.IsClipRect && Canvas.GetDeviceClipBounds(out var clip))
        {
            SmoothCopy.Draw(raster, Pixels, Stride, clip, matrix, (ushort)(_copy.Color.Alpha + (_copy.Color.Alpha >> 7)));
            return;
        }
        SetMatrix(matrix);
        Canvas.DrawImage(raster.Image, 0, 0, Smooth, _copy);
        Canvas.ResetMatrix();
    }

    /// <summary>The whole pixel at which a sprite's upper left corner lies.</summary>
    private Vector2 CornerOf(Rect rect)
    {
        var corner = Vector2.Transform(new Vector2(rect.Left, rect.Top), ToPixels);
        return new Vector2(MathF.Round(corner.X), MathF.Round(corner.Y));
    }

    /// <summary>Turns the pixels of a resting raster into those of the picture.</summary>
    private Matrix3x2 RestingMatrix(Rect rect, in RasterKey key)
    {
        if (IsAtRest)
            return Matrix3x2.CreateScale(MirrorX, MirrorY) * Matrix3x2.CreateTranslation(CornerOf(rect));
        var corner = Vector2.Transform(new Vector2(rect.Left, rect.Top), ToPixels);
        float stretchX = rect.Width / key.Width, stretchY = rect.Height / key.Height;
        return new Matrix3x2(
            ToPixels.M11 * stretchX, ToPixels.M12 * stretchX, -ToPixels.M21 * stretchY, -ToPixels.M22 * stretchY, corner.X, corner.Y);
    }
}
