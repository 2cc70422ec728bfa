/*
 * Writes colours as RRGGBB text and reads them back, with black standing in for unreadable text.
 */
using Moonforge.Engine.Values;

namespace Moonforge.Core;

/// <summary>Colours as six hexadecimal digits, without alpha.</summary>
public static class ColorUtil
{
    public static string ColorToHex(Color32 color) => $"{color.R:X2}{color.G:X2}{color.B:X2}";

    public static Color HexToColor(string hex)
    {
        // The length test comes first because the slice would throw on shorter text.
        if (hex.Length >= 6 && Color.TryParse(hex[..6], out var color))
            return color;
        Log.Warning($"Cannot read color; {hex} does not begin with six hexadecimal digits.");
        return Color.Black;
    }
}
