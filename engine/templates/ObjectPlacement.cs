using System.Globalization;
using System.Numerics;
using Moonforge.Engine.Assets;
using Moonforge.Engine.Scene;
using Moonforge.Engine.UI;
using Moonforge.Engine.Values;

namespace Moonforge.Engine.Templates;

/// <summary>
/// Where an object is and how large, as templates say it: an anchor by its name; a size in which "*" is the parent's
/// and "auto" that of the content; a place seen from the anchor; or a margin inside the parent.
/// </summary>
internal static class ObjectPlacement
{
    /// <summary>The attributes that are read here.</summary>
    public static readonly string[] Names = ["anchor", "pivot", "size", "at", "fill", "rotation", "scale"];

    private const string Auto = "auto";

    private static readonly Dictionary<string, Vector2> s_points = new()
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
        var size = attribute("size")?.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        if (size is not (null or { Length: 2 }))
            throw new FormatException("A size is a width and a height.");
        var anchor = ReadPoint(attribute("anchor") ?? "center");
        target.AnchorMin = target.AnchorMax = target.Pivot = anchor;
        for (var axis = 0; axis < 2; axis++)
            SetSize(target, axis, size?[axis]);
        if (attribute("at") is { } at)
            target.AnchoredPosition = ReadVector(at);
        if (attribute("fill") is { } fill)
            Fill(target, (Edges)DataValues.Read(typeof(Edges), fill)!);
        if (attribute("pivot") is { } pivot)
            target.Pivot = ReadPoint(pivot);
        if (attribute("rotation") is { } rotation)
            target.LocalRotation = ReadNumber(rotation);
        if (attribute("scale") is { } scale)
            target.LocalScale = ReadVector(scale);
        if (IsInGroup(target) || (size != null && target.Parent == null))
            TellGroup(target, size ?? (HasContent(target) ? [Auto, Auto] : ["*", "*"]));
    }

    /// <summary>
    /// Lets an object of "auto" size grow with its content, unless a group sees to that. Comes when the values of its
    /// components are set, since they say whether it ignores the group.
    /// </summary>
    public static void FitContent(SceneObject target, string? size)
    {
        if (size?.Contains(Auto) != true || (IsInGroup(target) && target.GetComponent<LayoutElement>() is not { IgnoresLayout: true }))
            return;
        var fitter = target.GetComponent<SizeFitter>() ?? target.AddComponent<SizeFitter>();
        var sizes = size.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        fitter.FitsWidth |= sizes[0] == Auto;
        fitter.FitsHeight |= sizes[^1] == Auto;
    }

    private static void SetSize(SceneObject target, int axis, string? size)
    {
        if (size == Auto)
            return;
        if (size != null && size[0] != '*')
        {
            target.SizeDelta = With(target.SizeDelta, axis, ReadNumber(size));
            return;
        }
        target.AnchorMin = With(target.AnchorMin, axis, 0);
        target.AnchorMax = With(target.AnchorMax, axis, 1);
        target.Pivot = With(target.Pivot, axis, 0.5f);
        if (size?.Length > 1)
            target.SizeDelta = With(target.SizeDelta, axis, ReadNumber(size[1..]));
    }

    private static void Fill(SceneObject target, Edges margins)
    {
        target.Fill();
        target.Pivot = new Vector2(0.5f);
        target.SizeDelta = new Vector2(-margins.Horizontal, -margins.Vertical);
        target.AnchoredPosition = new Vector2(margins.Left - margins.Right, margins.Bottom - margins.Top) / 2;
    }

    private static bool IsInGroup(SceneObject target) => target.Parent?.GetComponent<LayoutGroup>() != null;

    /// <summary>Whether a text or a group on the object knows how large it wants to be.</summary>
    private static bool HasContent(SceneObject target) => target.GetComponent<ISized>() != null;

    /// <summary>
    /// A group that the object is in, or that a copy may come into, gives it the size that it asks for, and a share of
    /// what is left where it wants the parent's.
    /// </summary>
    private static void TellGroup(SceneObject target, string[] size)
    {
        if (size[0] == Auto && size[1] == Auto)
            return;
        var element = target.GetComponent<LayoutElement>() ?? target.AddComponent<LayoutElement>();
        if (size[0][0] == '*')
            element.FlexibleWidth = 1;
        else if (size[0] != Auto)
            element.PreferredWidth = target.SizeDelta.X;
        if (size[1][0] == '*')
            element.FlexibleHeight = 1;
        else if (size[1] != Auto)
            element.PreferredHeight = target.SizeDelta.Y;
    }

    private static Vector2 With(Vector2 vector, int axis, float value)
    {
        vector[axis] = value;
        return vector;
    }

    private static Vector2 ReadPoint(string text) => s_points.TryGetValue(text, out var point) ? point : ReadVector(text);

    private static Vector2 ReadVector(string text) => (Vector2)DataValues.Read(typeof(Vector2), text)!;

    private static float ReadNumber(string text) =>
        float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out var number)
            ? number
            : throw new FormatException($"\"{text}\" is no number.");
}
