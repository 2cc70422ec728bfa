using Moonforge.Engine.Assets;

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

    public float PreferredWidth => Sprite?.Size.X ?? Texture?.Width / Display.Scale ?? 0;

    public float PreferredHeight => Sprite?.Size.Y ?? Texture?.Height / Display.Scale ?? 0;

    /// <summary>Gives the object the picture's own size.</summary>
    public void SetNativeSize() => Object.Size = new(PreferredWidth, PreferredHeight);

    protected internal override void Draw(DrawContext context)
    {
        if (Sprite != null)
            context.DrawSprite(Sprite, Object.LocalRect, Color);
        else if (Texture == null)
            context.FillRect(Object.LocalRect, Color);
    }

    private void Set<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value))
            return;
        field = value;
        OnAppearanceChanged();
    }
}
