using Moonforge.Engine.Scene;

namespace Moonforge.Engine.UI;

/// <summary>
/// How large an object wants to be along an axis (0: width, 1: height): what its layout element says, else its text or
/// group, else the size it has.
/// </summary>
internal static class WantedSize
{
    public static float Of(SceneObject sceneObject, int axis)
    {
        var element = ElementOf(sceneObject);
        var wanted = element?.Preferred[axis] ?? -1;
        if (wanted < 0)
            wanted = OfContent(sceneObject, axis);
        if (wanted < 0)
            wanted = sceneObject.Size[axis];
        return MathF.Max(wanted, element?.Minimum[axis] ?? 0);
    }

    /// <summary>Whether something else than the object's own size decides.</summary>
    public static bool IsKnown(SceneObject sceneObject, int axis) =>
        ElementOf(sceneObject)?.Preferred[axis] >= 0 || OfContent(sceneObject, axis) >= 0;

    /// <summary>Whether the object may become smaller than it wants: a text wraps, a picture keeps its size.</summary>
    public static bool GivesWay(SceneObject sceneObject, int axis) =>
        !(ElementOf(sceneObject)?.Preferred[axis] >= 0) && OfContent(sceneObject, axis) >= 0;

    public static LayoutElement? ElementOf(SceneObject sceneObject) =>
        sceneObject.GetComponent<LayoutElement>() is { Enabled: true } element ? element : null;

    private static float OfContent(SceneObject sceneObject, int axis)
    {
        var wanted = -1f;
        foreach (var component in sceneObject.Components)
        {
            if (component is ISized sized && component.Enabled)
                wanted = MathF.Max(wanted, axis == 0 ? sized.PreferredWidth : sized.PreferredHeight);
        }
        return wanted;
    }
}
