using System.Numerics;
using Moonforge.Engine.Assets;
using Moonforge.Engine.Values;
using SkiaSharp;

namespace Moonforge.Engine.Drawing;

/// <summary>
/// How sprites get into the picture cheaply: each is kept as pixels in the size at which it rests. There, it is copied
/// pixel by pixel; turned or scaled, it is sampled smoothly from the same pixels. What moves comes back to the same poses,
/// so those of small things are kept as well.
/// </summary>
public sealed partial class DrawContext
{
    /// <summary>The area in pixels from which on stretched panels are only kept when they no longer change.</summary>
    private const int LargeArea = 200 * 200;

    /// <summary>The area in pixels up to which poses are kept.</summary>
    private const int SmallArea = 128 * 128;

    /// <summary>Larger than this, in pixels, a sprite isn't kept but drawn from its vectors.</summary>
    private const int HugeArea = 4096 * 4096;

    /// <summary>Draws a sprite over a rectangle of the graphic's object.</summary>
    /// <param name="color">Multiplies the sprite's colours.</param>
    /// <param name="grey">How far the colours are taken away, from 0 to 1.</param>
    /// <param name="keepBorder">Whether the sprite's borders keep their width.</param>
    public void DrawSprite(Sprite sprite, Rect rect, Color color, float grey = 0, bool keepBorder = true)
    {
        var alpha = Fade(color).A;
        if (alpha == 0 || rect.Width <= 0 || rect.Height <= 0)
            return;
        var slice = keepBorder && sprite.HasBorder && rect.Size != sprite.Size ? Scale : 0;
        var resting = KeyFor(sprite, rect, new Vector2(Scale), slice, color, grey);
        if (resting.Area > HugeArea)
            DrawVectors(rect, resting, alpha);
        else if (IsAtRest)
            DrawResting(rect, resting with { Width = resting.Width * MirrorX, Height = resting.Height * MirrorY }, alpha);
        else if (IsUpright && FindScaled(sprite, rect, color, grey, slice) is { } scaled)
            Copy(scaled, CornerOf(rect), alpha);
        else
            DrawMoving(rect, resting, alpha);
    }

    private int MirrorX => ToPixels.M11 < 0 ? -1 : 1;

    private int MirrorY => ToPixels.M22 > 0 ? -1 : 1;

    private bool IsMirrored => MirrorX < 0 || MirrorY < 0;

    private static RasterKey KeyFor(Sprite sprite, Rect rect, Vector2 scale, float slice, Color color, float grey)
    {
        int width = (int)MathF.Round(rect.Width * scale.X), height = (int)MathF.Round(rect.Height * scale.Y);
        var level = (byte)(grey.Clamp(0, 1) * 255);
        return new RasterKey(sprite, Math.Max(width, 1), Math.Max(height, 1), slice, color.To32() with { A = 255 }, level);
    }

    private void DrawResting(Rect rect, RasterKey key, byte alpha)
    {
        var isLargePanel = key.Slice > 0 && key.Area > LargeArea;
        // Large panels often grow and tints often change: those would need new pixels in each frame.
        var isSteady = key.IsPlain && !isLargePanel;
        if (RasterStore.Find(key) is { } raster)
            Copy(raster, CornerOf(rect), alpha);
        else if (IsFinal || isSteady || RasterStore.IsSettled(key))
            Copy(RasterStore.Get(key), CornerOf(rect), alpha);
        else if (isLargePanel)
            DrawSlices(rect, key, alpha);
        else if (RasterStore.Get(key with { Tint = RasterKey.NoTint }) is { Image: not null } plain)
            CopySmoothly(plain, Matrix3x2.CreateTranslation(CornerOf(rect) + new Vector2(plain.Left, plain.Top)), key.Tint with { A = alpha });
    }

    /// <summary>What stays at a size of its own gets pixels of its own in the end.</summary>
    private Raster? FindScaled(Sprite sprite, Rect rect, Color color, float grey, float slice)
    {
        var scale = new Vector2(MathF.Abs(ToPixels.M11), MathF.Abs(ToPixels.M22));
        var key = KeyFor(sprite, rect, scale, slice * scale.X / Scale, color, grey);
        key = key with { Width = key.Width * MirrorX, Height = key.Height * MirrorY };
        return RasterStore.Find(key)
            ?? (Math.Max(key.Area, key.ToWhole().Area) <= HugeArea && (IsFinal || RasterStore.IsSettled(key)) ? RasterStore.GetNow(key) : null);
    }

    private void DrawSlices(Rect rect, RasterKey key, byte alpha)
    {
        var whole = RasterStore.GetNow(key.ToWhole());
        Add(new()
        {
            // Another one in each picture; but the panel changes anyway, or it would be kept as pixels.
            Paint = (Surface on, in DrawCall call, SKRectI clip) =>
            {
                var canvas = Paintings.Begin(on, call, clip);
                Slices.Draw(canvas, key, whole, Paintings.CopyPaint(call));
                canvas.Restore();
            },
            Place = Matrix3x2.CreateTranslation(CornerOf(rect)),
            Area = new SKRect(Math.Min(key.Width, 0), Math.Min(key.Height, 0), Math.Max(key.Width, 0), Math.Max(key.Height, 0)),
            Tint = key.Tint with { A = alpha },
            Grey = key.Grey,
            IsWhole = true,
        });
    }

    private void DrawVectors(Rect rect, in RasterKey key, byte alpha) => Add(new()
    {
        Paint = Paintings.DrawVectors,
        What = key.Sprite.Artwork,
        Place = PlaceOf(rect),
        Area = SKRect.Create(rect.Width, rect.Height),
        Tint = key.Tint with { A = alpha },
        Grey = key.Grey,
        IsWhole = true,
    });

    /// <summary>Draws a raster as it is, with the corner from which it is placed on a whole pixel.</summary>
    internal void Copy(Raster? raster, Vector2 corner, byte alpha = 255, Painting? painting = null, Vector4 detail = default)
    {
        if (raster?.Image == null)
            return;
        int left = (int)corner.X + raster.Left, top = (int)corner.Y + raster.Top;
        Add(
            new()
            {
                Paint = painting ?? Paintings.Copy,
                What = raster,
                Place = Matrix3x2.CreateTranslation(left, top),
                Detail = detail,
                Tint = new(255, 255, 255, alpha),
                IsSolid = raster.IsFull && alpha == 255 && painting == null,
            },
            // The outermost pixels are transparent.
            new SKRectI(left + 1, top + 1, left + raster.Width - 1, top + raster.Height - 1));
    }

    private void DrawMoving(Rect rect, RasterKey key, byte alpha)
    {
        // A colour that changes would need new pixels all the time, and costs nothing here.
        var tint = IsFinal ? RasterKey.NoTint : key.Tint;
        if (!IsFinal)
            key = key with { Tint = RasterKey.NoTint };
        if (RasterStore.Get(key) is not { Image: not null } raster)
            return;
        var place = RestingPlace(rect, key, raster);
        var isKept = IsFinal || (tint == RasterKey.NoTint && raster.Width * raster.Height <= SmallArea);
        if (isKept && FindPose(raster, key, place, out var middle) is { } pose)
            Copy(pose, middle, alpha);
        else
            CopySmoothly(raster, place, tint with { A = alpha });
    }

    /// <param name="place">Turns pixels of the raster into those of the picture.</param>
    private void CopySmoothly(Raster raster, Matrix3x2 place, Color32 tint) => Add(
        new() { Paint = Paintings.CopySmoothly, What = raster, Place = place, Tint = tint },
        place.Reach(raster.Area));

    /// <summary>The sprite as it lies now, to half a pixel, if it has lain so before or won't again, and isn't huge.</summary>
    /// <param name="matrix">Turns pixels of the raster into those of the picture.</param>
    /// <param name="middle">The whole pixel from which the pose is placed.</param>
    private Raster? FindPose(Raster raster, in RasterKey key, Matrix3x2 matrix, out Vector2 middle)
    {
        var size = new Vector2(raster.Width, raster.Height);
        var top = Round(new Vector2(matrix.M11, matrix.M12) * size.X);
        var side = Round(new Vector2(matrix.M21, matrix.M22) * size.Y);
        var reach = Vector2.Abs(top) + Vector2.Abs(side);
        var place = Round(Vector2.Transform(size / 2, matrix) * 2) / 2;
        middle = new Vector2(MathF.Floor(place.X), MathF.Floor(place.Y));
        if (!(reach.X * reach.Y <= HugeArea))
            return null;
        var rest = place - middle;
        var half = (long)(rest.X * 2 + rest.Y * 4);
        var pose = 1L << 62 | half << 60 | Pack(top.X) | Pack(top.Y) << 15 | Pack(side.X) << 30 | Pack(side.Y) << 45;
        var corner = rest - (top + side) / 2;
        top /= size.X;
        side /= size.Y;
        return RasterStore.GetPose(
            key with { Pose = pose }, raster, new Matrix3x2(top.X, top.Y, side.X, side.Y, corner.X, corner.Y), IsFinal);

        static long Pack(float value) => (long)value & 0x7FFF;
    }

    private static Vector2 Round(Vector2 value) => new(MathF.Round(value.X), MathF.Round(value.Y));

    /// <summary>The whole pixel at which a sprite's upper left corner lies.</summary>
    private Vector2 CornerOf(Rect rect) => Round(Vector2.Transform(new Vector2(rect.Left, rect.Top), ToPixels));

    /// <summary>Turns the pixels of a resting raster into those of the picture.</summary>
    private Matrix3x2 RestingPlace(Rect rect, in RasterKey key, Raster raster) =>
        Matrix3x2.CreateTranslation(raster.Left, raster.Top) * (IsAtRest
            ? Matrix3x2.CreateScale(MirrorX, MirrorY) * Matrix3x2.CreateTranslation(CornerOf(rect))
            : Matrix3x2.CreateScale(rect.Width / key.Width, rect.Height / key.Height) * PlaceOf(rect));
}
