using System.Numerics;
using Moonforge.Engine.Scene;
using Moonforge.Engine.Values;

namespace Moonforge.Engine.UI;

/// <summary>
/// Gives its active children their places and sizes. Axis 0 goes from the left, axis 1 from the top.
/// A new kind of group says how large it wants to be and where each child goes.
/// </summary>
public abstract class LayoutGroup : Component, ISized
{
    private readonly List<SceneObject> _members = [];
    private Vector2 _preferred = Vector2.Zero;

    public Edges Padding { get; set => Set(ref field, value); }

    /// <summary>Where the children lie when there is more room than they need.</summary>
    public Alignment Alignment { get; set => Set(ref field, value); } = Alignment.Center;

    public float PreferredWidth => _preferred.X;

    public float PreferredHeight => _preferred.Y;

    /// <summary>Asks the children what they want; true when the answer is a new one.</summary>
    internal bool Measure(int axis)
    {
        var wanted = Wanted(axis) + PaddingOf(axis);
        if (wanted == _preferred[axis])
            return false;
        _preferred[axis] = wanted;
        return true;
    }

    internal void Arrange(int axis) => Arrange(axis, Object.Size[axis] - PaddingOf(axis));

    /// <summary>How much room the children want along an axis.</summary>
    protected abstract float Wanted(int axis);

    /// <summary>Places the children along an axis, within the room inside the padding.</summary>
    protected abstract void Arrange(int axis, float room);

    /// <summary>The children that the group looks after.</summary>
    protected List<SceneObject> Members
    {
        get
        {
            _members.Clear();
            for (var i = 0; i < Object.Children.Count; i++)
            {
                var child = Object.Children[i];
                if (child.ActiveSelf && child.GetComponent<LayoutElement>() is not { Enabled: true, IgnoresLayout: true })
                    _members.Add(child);
            }
            return _members;
        }
    }

    /// <summary>The part of the free room that comes before the children: 0, a half or 1.</summary>
    protected float ShareBefore(int axis) => (axis == 0 ? (int)Alignment % 3 : (int)Alignment / 3) / 2f;

    /// <summary>Puts a child at a distance from the left or upper padding.</summary>
    protected void Place(SceneObject child, int axis, float start, float size)
    {
        var pivot = child.Pivot[axis] * size;
        if (axis == 0)
            child.PlaceAlong(axis, anchor: 0, Padding.Left + start + pivot, size);
        else
            child.PlaceAlong(axis, anchor: 1, pivot - size - start - Padding.Top, size);
    }

    protected override void OnValueChanged() => LayoutQueue.Mark(Object);

    protected internal override void OnEnabled() => LayoutQueue.Mark(Object);

    protected internal override void OnSizeChanged() => LayoutQueue.Mark(Object);

    protected internal override void OnChildrenChanged() => LayoutQueue.Mark(Object);

    private float PaddingOf(int axis) => axis == 0 ? Padding.Horizontal : Padding.Vertical;
}
