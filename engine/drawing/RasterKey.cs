using Moonforge.Engine.Assets;
using Moonforge.Engine.Values;

namespace Moonforge.Engine.Drawing;

/// <summary>What tells one kept picture from another.</summary>
/// <param name="Width">In pixels; negative for a mirrored one, and so is the height.</param>
/// <param name="Slice">Pixels to a unit in the borders that keep their width; 0 stretches the picture as a whole.</param>
/// <param name="Grey">How far the colours are taken away, fully at 255.</param>
/// <param name="Pose">How it is turned; 0 is upright.</param>
internal readonly record struct RasterKey(Sprite Sprite, int Width, int Height, float Slice, Color32 Tint, byte Grey, long Pose = 0)
{
    public static readonly Color32 NoTint = new(255, 255, 255);

    public bool IsPlain => Tint == NoTint;

    public long Area => Math.Abs((long)Width * Height);

    /// <summary>The whole sprite in its own size, from which a sliced picture is put together.</summary>
    public RasterKey ToWhole() => new(
        Sprite, Math.Max(1, (int)MathF.Round(Sprite.Size.X * Slice)), Math.Max(1, (int)MathF.Round(Sprite.Size.Y * Slice)), 0, NoTint, 0);

    public override int GetHashCode() => HashCode.Combine(
        Sprite, Width << 16 ^ Height, Slice, Tint.R << 24 ^ Tint.G << 16 ^ Tint.B << 8 ^ Grey, Pose);
}
