using Moonforge.Engine.Values;
using SkiaSharp;

namespace Moonforge.Engine.Drawing;

/// <summary>Tints and greys as what Skia needs for them.</summary>
internal static class ColorFilters
{
    private const int Most = 64;

    private static readonly Dictionary<(Color32, byte), SKColorFilter> s_filters = [];

    /// <summary>Takes the colours away, fully at 255, then multiplies by one.</summary>
    public static SKColorFilter? Get(Color32 tint, byte grey)
    {
        if (tint == RasterKey.NoTint && grey == 0)
            return null;
        if (s_filters.TryGetValue((tint, grey), out var filter))
            return filter;
        if (s_filters.Count == Most)
        {
            foreach (var old in s_filters.Values)
                old.Dispose();
            s_filters.Clear();
        }
        return s_filters[(tint, grey)] = SKColorFilter.CreateColorMatrix(Matrix(tint.ToColor(), grey / 255f));
    }

    private static float[] Matrix(Color tint, float grey)
    {
        float color = 1 - grey, red = 0.213f * grey, green = 0.715f * grey, blue = 0.072f * grey;
        return
        [
            tint.R * (red + color), tint.R * green, tint.R * blue, 0, 0,
            tint.G * red, tint.G * (green + color), tint.G * blue, 0, 0,
            tint.B * red, tint.B * green, tint.B * (blue + color), 0, 0,
            0, 0, 0, 1, 0,
        ];
    }
}
