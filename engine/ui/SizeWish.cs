using Moonforge.Engine.Scene;

namespace Moonforge.Engine.UI;

/// <summary>How large an object wants to be along an axis (0: width, 1: height).</summary>
/// <param name="Size">What its layout element says, else its text or group; negative when there is neither.</param>
/// <param name="MayShrink">Whether it may become smaller when the room is short, as texts and groups do.</param>
/// <param name="Flexible">The share of left-over room that it asks for.</param>
internal readonly record struct SizeWish(float Size, bool MayShrink, float Flexible)
{
    public static SizeWish Of(SceneObject sceneObject, int axis)
    {
        LayoutElement? element = null;
        var size = -1f;
        // Counted instead of enumerated, here and elsewhere in the layout: enumerators of lists are garbage.
        for (var i = 0; i < sceneObject.Components.Count; i++)
        {
            var component = sceneObject.Components[i];
            if (!component.Enabled)
                continue;
            if (component is LayoutElement found)
                element = found;
            else if (component is ISized sized)
                size = MathF.Max(size, axis == 0 ? sized.PreferredWidth : sized.PreferredHeight);
        }
        var flexible = element?.Flexible[axis] ?? 0;
        return element?.Preferred[axis] is >= 0 and var preferred
            ? new SizeWish(preferred, MayShrink: false, flexible)
            : new SizeWish(size, MayShrink: true, flexible);
    }
}
