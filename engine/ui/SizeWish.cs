using Moonforge.Engine.Scene;

namespace Moonforge.Engine.UI;

/// <summary>How large an object wants to be along an axis (0: width, 1: height).</summary>
/// <param name="Size">What its layout element says, else its text or group; negative when there is neither.</param>
/// <param name="Minimum">What must remain when the room is short. Only texts and groups may become smaller.</param>
/// <param name="Flexible">The share of left-over room that it asks for; negative when it leaves that to the group.</param>
internal readonly record struct SizeWish(float Size, float Minimum, float Flexible)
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
        if (element == null)
            return new SizeWish(size, 0, -1);
        var minimum = element.Minimum[axis];
        return element.Preferred[axis] < 0
            ? new SizeWish(size < 0 ? size : MathF.Max(size, minimum), minimum, element.Flexible[axis])
            : new SizeWish(MathF.Max(element.Preferred[axis], minimum), MathF.Max(element.Preferred[axis], minimum), element.Flexible[axis]);
    }
}
