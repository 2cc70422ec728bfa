using System.Globalization;
using System.Numerics;
using Moonforge.Engine.Values;

namespace Moonforge.Engine.Assets;

/// <summary>What the first element of an SVG file says: the picture's size, what part of its plane it shows, its borders.</summary>
internal readonly record struct SvgHeader(Vector2 Size, Rect ViewBox, Edges Border)
{
    public static SvgHeader Read(string path)
    {
        using var reader = new DataXmlReader(path);
        reader.MoveToContent();
        if (reader.LocalName != "svg")
            throw new FormatException($"The first element is <{reader.LocalName}>, not <svg>.");
        return Read(reader.GetAttribute);
    }

    /// <summary>Reads the attributes of the first element by their names.</summary>
    public static SvgHeader Read(Func<string, string?> attribute)
    {
        var box = Numbers(attribute("viewBox"));
        var hasBox = box.Length == 4;
        var size = new Vector2(
            Length(attribute("width")) ?? (hasBox ? box[2] : 300),
            Length(attribute("height")) ?? (hasBox ? box[3] : 150));
        var slice = attribute("data-slice");
        if (!Edges.TryParse(slice, out var border) && slice != null)
            throw new FormatException($"data-slice=\"{slice}\" is neither one number nor four.");
        return new SvgHeader(size, hasBox ? new Rect(box[0], box[1], box[2], box[3]) : new Rect(0, 0, size.X, size.Y), border);
    }

    public static float[] Numbers(string? text) =>
    [
        .. (text ?? "").Split([' ', ','], StringSplitOptions.RemoveEmptyEntries)
            .Select(word => float.Parse(word, CultureInfo.InvariantCulture)),
    ];

    private static float? Length(string? text) =>
        text != null && float.TryParse(text.Replace("px", ""), CultureInfo.InvariantCulture, out var length) ? length : null;
}
