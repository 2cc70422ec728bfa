using Moonforge.Engine.Values;

namespace Moonforge.Core;

/// <summary>Colours as six hexadecimal digits.</summary>
public static class ColorUtil
{
    public static string ColorToHex(Color32 color) => $"{color.R:X2}{color.G:X2}{color.B:X2}";

    public static Color HexToColor(string hex) => Color.TryParse(hex[..6], out var color) ? color : Color.Clear;
}
