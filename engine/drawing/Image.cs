using System.Numerics;
using Moonforge.Engine.Assets;
using Moonforge.Engine.Values;

namespace Moonforge.Engine.Drawing;

/// <summary>A sprite, the picture of a camera, or a plain area of the colour.</summary>
public sealed class Image : Graphic
{
    public Sprite? Sprite { get; set => Set(ref field, value); }

    /// <summary>Shown in place of the sprite.</summary>
    public RenderTexture? Texture { get; set => Set(ref field, value); }

    public ImageType Type { get; set => Set(ref field, value); }

    /// <summary>How much of a filled image is shown, from 0 to 1.</summary>
    public float FillAmount { get; set => Set(ref field, value); } = 1;

    public FillMethod FillMethod { get; set => Set(ref field, value); }

    public FillOrigin FillOrigin { get; set => Set(ref field, value); }

    /// <summary>For radial ones.</summary>
    public bool FillClockwise { get; set => Set(ref field, value); } = true;

    /// <summary>Fits the whole picture into the rectangle instead of stretching it.</summary>
    public bool PreserveAspect { get; set => Set(ref field, value); }

    /// <summary>How far the colours are taken away, from 0 to 1.</summary>
    public float Grey { get; set => Set(ref field, value); }

    /// <summary>The strength of a band of light across the picture; 0 is none.</summary>
    public float Shine { get; set => Set(ref field, value); }

    /// <summary>Where the band is: 0 at the left edge, 1 at the right one, and beyond them out of sight.</summary>
    public float ShinePosition { get; set => Set(ref field, value); } = 0.5f;

    /// <summary>The band's width as a fraction of the picture's.</summary>
    public float ShineWidth { get; set => Set(ref field, value); } = 0.3f;

    protected internal override void Draw(DrawContext context)
    {
        var rect = PictureRect;
        var isFilled = Type == ImageType.Filled && FillAmount < 1;
        if (isFilled && FillAmount <= 0)
            return;
        if (isFilled && FillMethod == FillMethod.Radial && Sprite != null)
        {
            context.DrawPie(Sprite, rect, Color, Grey, StartSide, FillAmount, FillClockwise);
            return;
        }
        if (isFilled)
            context.Cut(FilledPart(rect));
        DrawWhole(context, rect);
        if (Shine > 0 && Sprite != null)
            context.DrawShine(Sprite, rect, Shine, ShinePosition, ShineWidth);
    }

    private void DrawWhole(DrawContext context, Rect rect)
    {
        if (Texture != null)
            context.DrawTexture(Texture, rect, Color);
        else if (Sprite != null)
            context.DrawSprite(Sprite, rect, Color, Grey, Type != ImageType.Simple);
        else
            context.FillRect(rect, Color);
    }

    /// <summary>The object's rectangle, or the part of it that the picture takes without being distorted.</summary>
    private Rect PictureRect
    {
        get
        {
            var rect = Object.LocalRect;
            var own = Sprite?.Size ?? (Texture == null ? Vector2.Zero : new Vector2(Texture.Width, Texture.Height));
            if (!PreserveAspect || own.X <= 0 || own.Y <= 0)
                return rect;
            var size = own * MathF.Min(rect.Width / own.X, rect.Height / own.Y);
            var corner = rect.Center - size / 2;
            return new Rect(corner.X, corner.Y, size.X, size.Y);
        }
    }

    /// <summary>Where a radial one begins: 0 is the right side, and so on clockwise.</summary>
    private int StartSide => FillOrigin switch
    {
        FillOrigin.Right => 0,
        FillOrigin.Bottom => 1,
        FillOrigin.Left => 2,
        _ => 3,
    };

    private Rect FilledPart(Rect rect)
    {
        if (FillMethod == FillMethod.Vertical)
        {
            var height = rect.Height * FillAmount;
            return rect with { Height = height, Y = FillOrigin == FillOrigin.Top ? rect.Top - height : rect.Y };
        }
        var width = rect.Width * FillAmount;
        return rect with { Width = width, X = FillOrigin == FillOrigin.Right ? rect.Right - width : rect.X };
    }
}
