using System.Globalization;
using System.Numerics;
using Moonforge.Engine.Scene;
using Moonforge.Engine.UI;

namespace Moonforge.Engine.Templates;

/// <summary>
/// Where an object is and how large, as templates say it: an anchor by its name, a size in which "*" is the parent's,
/// a place seen from the anchor, or a margin inside the parent.
/// </summary>
internal static class ObjectPlacement
{
    /// <summary>The attributes that are read here.</summary>
    public static readonly string[] Names = ["anchor", "pivot", "size", "at", "fill", "rotation", "scale"];

    private static readonly Dictionary<string, Vector2> s_anchors = new()
    {
        ["bottom-left"] = new(0, 0),
        ["bottom"] = new(0.5f, 0),
        ["bottom-right"] = new(1, 0),
        ["left"] = new(0, 0.5f),
        ["center"] = new(0.5f, 0.5f),
        ["right"] = new(1, 0.5f),
        ["top-left"] = new(0, 1),
        ["top"] = new(0.5f, 1),
        ["top-right"] = new(1, 1),
    };

    /// <summary>Places an object by its attributes; those that are missing give null.</summary>
    public static void Apply(SceneObject target, Func<string, string?> attribute)
    {
        var anchor = attribute("anchor") is { } anchorName ? ReadPoint(anchorName) : new Vector2(0.5f);
        var size = (attribute("size") ?? "* *").Split(' ', StringSplitOptions.RemoveEmptyEntries);
        if (size.Length != 2)
            throw new FormatException("A size is a width and a height.");
        var (anchorMin, anchorMax, pivot, sizeDelta) = (anchor, anchor, anchor, Vector2.Zero);
        for (var axis = 0; axis < 2; axis++)
        {
            var isParents = size[axis][0] == '*';
            if (isParents)
            {
                anchorMin[axis] = 0;
                anchorMax[axis] = 1;
                pivot[axis] = 0.5f;
            }
            var number = isParents ? size[axis][1..] : size[axis];
            sizeDelta[axis] = number == "" && isParents ? 0 : ReadNumber(number);
        }
        var at = attribute("at") is { } place ? (Vector2)TemplateValues.Read(typeof(Vector2), place)! : Vector2.Zero;
        if (attribute("fill") is { } fill)
        {
            var margins = (Vector4)TemplateValues.Read(typeof(Vector4), fill)!;
            (anchorMin, anchorMax, pivot) = (Vector2.Zero, Vector2.One, new Vector2(0.5f));
            sizeDelta = new Vector2(-margins.X - margins.Z, -margins.Y - margins.W);
            at = new Vector2(margins.X - margins.Z, margins.W - margins.Y) / 2;
        }
        target.AnchorMin = anchorMin;
        target.AnchorMax = anchorMax;
        target.Pivot = attribute("pivot") is { } pivotName ? ReadPoint(pivotName) : pivot;
        target.SizeDelta = sizeDelta;
        target.AnchoredPosition = at;
        target.LocalRotation = attribute("rotation") is { } rotation ? ReadNumber(rotation) : 0;
        target.LocalScale = attribute("scale") is { } scale ? (Vector2)TemplateValues.Read(typeof(Vector2), scale)! : Vector2.One;
    }

    private static Vector2 ReadPoint(string text) =>
        s_anchors.TryGetValue(text, out var point) ? point : (Vector2)TemplateValues.Read(typeof(Vector2), text)!;

    private static float ReadNumber(string text) =>
        float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out var number)
            ? number
            : throw new FormatException($"\"{text}\" is no number.");
}
