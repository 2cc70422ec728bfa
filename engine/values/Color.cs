using System.Globalization;

namespace Moonforge.Engine.Values;

/// <summary>A colour of four parts from 0 to 1.</summary>
public record struct Color(float R, float G, float B, float A = 1)
{
    public static Color White => new(1, 1, 1);
    public static Color Black => new(0, 0, 0);
    public static Color Clear => new(0, 0, 0, 0);

    public readonly Color WithAlpha(float alpha) => this with { A = alpha };

    /// <summary>Reads "#RGB", "#RRGGBB" or "#RRGGBBAA"; the mark in front may be missing.</summary>
    public static bool TryParse(string? text, out Color color)
    {
        color = White;
        var digits = text?.TrimStart('#') ?? "";
        if (digits.Length == 3)
            digits = string.Concat(digits.Select(digit => new string(digit, 2)));
        if (digits.Length == 6)
            digits += "FF";
        if (digits.Length != 8 || !uint.TryParse(digits, NumberStyles.AllowHexSpecifier, CultureInfo.InvariantCulture, out var bits))
            return false;
        color = new Color((bits >> 24) / 255f, (bits >> 16 & 255) / 255f, (bits >> 8 & 255) / 255f, (bits & 255) / 255f);
        return true;
    }

    /// <summary>"RRGGBB", as colour markup in texts wants it.</summary>
    public readonly string ToHtml() => $"{Part(R):X2}{Part(G):X2}{Part(B):X2}";

    public static Color Lerp(Color from, Color to, float t) => new(
        from.R + (to.R - from.R) * t, from.G + (to.G - from.G) * t, from.B + (to.B - from.B) * t, from.A + (to.A - from.A) * t);

    public readonly Color32 To32() => new(Part(R), Part(G), Part(B), Part(A));

    private static byte Part(float value) => (byte)MathF.Round(value.Clamp(0, 1) * 255);
}
