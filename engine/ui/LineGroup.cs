using Moonforge.Engine.Scene;

namespace Moonforge.Engine.UI;

/// <summary>
/// Puts its children in a line. Texts and groups among them get the size that they want, and less when the room is
/// short; other children keep the size that they have.
/// </summary>
public abstract class LineGroup(int mainAxis) : LayoutGroup
{
    public float Spacing { get; set => Set(ref field, value); }

    /// <summary>Whether texts and groups get the width that they want; otherwise all keep what they have.</summary>
    public bool ControlsWidth { get; set => Set(ref field, value); } = true;

    public bool ControlsHeight { get; set => Set(ref field, value); } = true;

    /// <summary>Whether all children share the room that is left over.</summary>
    public bool ExpandsWidth { get; set => Set(ref field, value); }

    public bool ExpandsHeight { get; set => Set(ref field, value); }

    protected override float Wanted(int axis)
    {
        var sum = -Spacing;
        var most = 0f;
        foreach (var child in Members)
        {
            var size = SizeOf(child, axis);
            sum += size + Spacing;
            most = MathF.Max(most, size);
        }
        return axis == mainAxis ? MathF.Max(sum, 0) : most;
    }

    protected override void Arrange(int axis, float room)
    {
        if (axis == mainAxis)
            ArrangeInLine(axis, room);
        else
            ArrangeAcross(axis, room);
    }

    private void ArrangeInLine(int axis, float room)
    {
        var free = room + Spacing;
        var soft = 0f;
        var flexible = 0f;
        foreach (var child in Members)
        {
            free -= SizeOf(child, axis) + Spacing;
            soft += Softness(child, axis);
            flexible += Flexibility(child, axis);
        }
        var stretch = free > 0 && flexible > 0 ? free / flexible : 0;
        var squeeze = free < 0 && soft > 0 ? MathF.Min(-free / soft, 1) : 0;
        var start = free > 0 && flexible == 0 ? free * ShareBefore(axis) : 0;
        foreach (var child in Members)
        {
            var size = SizeOf(child, axis) + stretch * Flexibility(child, axis) - squeeze * Softness(child, axis);
            Place(child, axis, start, size);
            start += size + Spacing;
        }
    }

    private void ArrangeAcross(int axis, float room)
    {
        foreach (var child in Members)
        {
            var size = SizeOf(child, axis);
            if (Flexibility(child, axis) > 0)
                size = room;
            else if (size > room)
                size = MathF.Max(room, size - Softness(child, axis));
            Place(child, axis, (room - size) * ShareBefore(axis), size);
        }
    }

    private float SizeOf(SceneObject child, int axis)
    {
        if (!Controls(axis))
            return child.Size[axis];
        // Its present size may be one that it was stretched to.
        if (Flexibility(child, axis) > 0 && !WantedSize.IsKnown(child, axis))
            return WantedSize.ElementOf(child)?.Minimum[axis] ?? 0;
        return WantedSize.Of(child, axis);
    }

    /// <summary>How much smaller the child may become than it wants.</summary>
    private float Softness(SceneObject child, int axis) =>
        Controls(axis) && WantedSize.GivesWay(child, axis)
            ? WantedSize.Of(child, axis) - (WantedSize.ElementOf(child)?.Minimum[axis] ?? 0)
            : 0;

    private float Flexibility(SceneObject child, int axis)
    {
        var own = WantedSize.ElementOf(child)?.Flexible[axis] ?? -1;
        return !Controls(axis) ? 0 : own >= 0 ? own : (axis == 0 ? ExpandsWidth : ExpandsHeight) ? 1 : 0;
    }

    private bool Controls(int axis) => axis == 0 ? ControlsWidth : ControlsHeight;
}
