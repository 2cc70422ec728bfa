using Moonforge.Engine.Scene;

namespace Moonforge.Engine.UI;

/// <summary>
/// Puts its children in a line. Texts and groups among them get the size that they want, and less when the room is
/// short; other children keep the size that they have.
/// </summary>
public abstract class LineGroup(int mainAxis) : LayoutGroup
{
    private readonly List<Part> _parts = [];

    public float Spacing { get; set => Set(ref field, value); }

    protected override float Wanted(int axis)
    {
        CollectParts(axis);
        var sum = -Spacing;
        var most = 0f;
        foreach (var part in _parts)
        {
            sum += part.Size + Spacing;
            most = MathF.Max(most, part.Size);
        }
        return axis == mainAxis ? MathF.Max(sum, 0) : most;
    }

    protected override void Arrange(int axis, float room)
    {
        CollectParts(axis);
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
        foreach (var part in _parts)
        {
            free -= part.Size + Spacing;
            soft += part.Softness;
            flexible += part.Flexible;
        }
        var stretch = free > 0 && flexible > 0 ? free / flexible : 0;
        var squeeze = free < 0 && soft > 0 ? MathF.Min(-free / soft, 1) : 0;
        var start = free > 0 && flexible == 0 ? free * ShareBefore(axis) : 0;
        foreach (var part in _parts)
        {
            var size = part.Size + stretch * part.Flexible - squeeze * part.Softness;
            Place(part.Child, axis, start, size);
            start += size + Spacing;
        }
    }

    private void ArrangeAcross(int axis, float room)
    {
        foreach (var part in _parts)
        {
            var size = part.Flexible > 0 ? room : MathF.Min(part.Size, MathF.Max(room, part.Size - part.Softness));
            Place(part.Child, axis, (room - size) * ShareBefore(axis), size);
        }
    }

    private void CollectParts(int axis)
    {
        _parts.Clear();
        foreach (var child in Members)
        {
            var wish = SizeWish.Of(child, axis);
            if (wish.Size >= 0)
                _parts.Add(new Part(child, wish.Size, wish.MayShrink ? wish.Size : 0, wish.Flexible));
            else
                // The size of one that stretches is no wish: it may come from an earlier stretching.
                _parts.Add(new Part(child, wish.Flexible > 0 ? 0 : child.Size[axis], 0, wish.Flexible));
        }
    }

    /// <param name="Softness">How much smaller the child may become than it wants.</param>
    private readonly record struct Part(SceneObject Child, float Size, float Softness, float Flexible);
}
