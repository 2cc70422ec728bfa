using System.Numerics;
using Moonforge.Engine.Assets;
using Moonforge.Engine.Values;
using SkiaSharp;

namespace Moonforge.Engine.Drawing;

/// <summary>Sprites of which only a piece is shown, and the light that sweeps over them.</summary>
public sealed partial class DrawContext
{
    /// <summary>The cut edge of a pie moves on by parts of a pixel, so that a slow one isn't painted in every frame.</summary>
    private const float StepsToAPixel = 4;

    /// <summary>
    /// Draws a piece of a sprite, as of a pie that is cut from its middle, beginning at one of the sides. Whole quarters
    /// are copied; only the last one must be cut.
    /// </summary>
    /// <param name="side">0 is the right one, and so on clockwise.</param>
    internal void DrawPie(Sprite sprite, Rect rect, Color color, float grey, int side, float amount, bool clockwise)
    {
        var key = KeyFor(sprite, rect, new Vector2(Scale), 0, color, grey);
        if (RasterStore.Get(key) is not { Image: not null } raster)
            return;
        var alpha = Fade(color).A;
        var steps = MathF.PI * key.Width * StepsToAPixel;
        var quarters = MathF.Round(amount * steps) / steps * 4;
        if (!IsAtRest || IsMirrored)
        {
            // The quarters' seams would show.
            CutPie(raster, rect, key, alpha, clockwise ? side : side - quarters, quarters);
            return;
        }
        var (corner, clip) = (CornerOf(rect), Clip);
        var middle = corner + new Vector2(key.Width / 2, key.Height / 2);
        for (; quarters > 0; quarters--)
        {
            var quarter = (clockwise ? side : side + 3) % 4;
            var cut = clockwise ? quarter + quarters : quarter + 1 - quarters;
            Clip = clip.And(Quarter((int)middle.X, (int)middle.Y, quarter));
            if (quarters >= 1)
                Copy(raster, corner, alpha);
            else
                Copy(raster, corner, alpha, Paintings.CutQuarter, new Vector4(middle, cut * MathF.PI / 2, clockwise ? 1 : -1));
            side += clockwise ? 1 : 3;
        }
        Clip = clip;
    }

    /// <summary>Draws a slanted band of light over what can be seen of a sprite.</summary>
    internal void DrawShine(Sprite sprite, Rect rect, float strength, float position, float width)
    {
        var half = rect.Width * width / 2;
        var middle = rect.Width * position;
        var slice = sprite.HasBorder && rect.Size != sprite.Size ? Scale : 0;
        var key = KeyFor(sprite, rect, new Vector2(Scale), slice, Color.White, 0);
        if (RasterStore.Get(key) is not { Image: not null } raster)
            return;
        var band = new Vector4((middle - half) * Scale - raster.Left, -raster.Top, 2 * half * Scale, Math.Min(strength, 1));
        // It leans back by a quarter of its height. What it doesn't reach needn't be painted anew. Parts of a pixel could be
        // rounded up to one beyond the raster.
        var reach = raster.Area.And(Matrix3x2.Identity.Reach(new SKRect(
            band.X - (raster.Height - band.Y) / 4, 0, band.X + band.Z * 17 / 16 + band.Y / 4, raster.Height)));
        if (!reach.HasPixels())
            return;
        Add(new()
        {
            Paint = IsAtRest ? Paintings.ShineAtRest : Paintings.Shine,
            What = raster,
            Place = RestingPlace(rect, key, raster),
            Area = reach,
            Detail = band,
            Tint = Fade(Color.White),
            IsWhole = true,
        });
    }

    /// <param name="start">In quarters from the right side, clockwise.</param>
    private void CutPie(Raster raster, Rect rect, in RasterKey key, byte alpha, float start, float quarters) => Add(new()
    {
        Paint = Paintings.CutPie,
        What = raster,
        Place = RestingPlace(rect, key, raster),
        Area = raster.Area,
        Detail = new Vector4(key.Width / 2 - raster.Left, key.Height / 2 - raster.Top, start * 90, quarters * 90),
        Tint = new(255, 255, 255, alpha),
        IsWhole = true,
    });

    /// <summary>All pixels in one of the quarters around a middle. 0 lies right below it, and so on clockwise.</summary>
    private static SKRectI Quarter(int x, int y, int quarter)
    {
        var (isLeft, isAbove) = (quarter is 1 or 2, quarter is 2 or 3);
        return new SKRectI(isLeft ? int.MinValue : x, isAbove ? int.MinValue : y, isLeft ? x : int.MaxValue, isAbove ? y : int.MaxValue);
    }
}
