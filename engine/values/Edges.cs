using System.Globalization;

namespace Moonforge.Engine.Values;

/// <summary>A measure for each side of a rectangle.</summary>
public record struct Edges(float Left, float Top, float Right, float Bottom)
{
    public readonly float Horizontal => Left + Right;

    public readonly float Vertical => Top + Bottom;

    /// <summary>Reads one number for all sides, or four: left, top, right, bottom.</summary>
    public static bool TryParse(string? text, out Edges edges)
    {
        edges = default;
        var words = (text ?? "").Split([' ', ','], StringSplitOptions.RemoveEmptyEntries);
        var sides = new float[words.Length];
        for (var i = 0; i < words.Length; i++)
        {
            if (!float.TryParse(words[i], NumberStyles.Float, CultureInfo.InvariantCulture, out sides[i]))
                return false;
        }
        if (sides.Length is not (1 or 4))
            return false;
        edges = sides.Length == 1
            ? new Edges(sides[0], sides[0], sides[0], sides[0])
            : new Edges(sides[0], sides[1], sides[2], sides[3]);
        return true;
    }
}
