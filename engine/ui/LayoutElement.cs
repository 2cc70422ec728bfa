using System.Numerics;
using Moonforge.Engine.Scene;

namespace Moonforge.Engine.UI;

/// <summary>Tells the group or fitter that sizes its object how large it wants to be; a negative size means "no say".</summary>
public sealed class LayoutElement : Component
{
    private Vector2 _preferred = new(-1);
    private Vector2 _flexible;

    /// <summary>The group above leaves the object where it is and gives it no room.</summary>
    public bool IgnoresLayout { get; set => Set(ref field, value); }

    public float PreferredWidth { get => _preferred.X; set => Set(ref _preferred.X, value); }

    public float PreferredHeight { get => _preferred.Y; set => Set(ref _preferred.Y, value); }

    /// <summary>The share that the object takes of the room that is left over.</summary>
    public float FlexibleWidth { get => _flexible.X; set => Set(ref _flexible.X, value); }

    public float FlexibleHeight { get => _flexible.Y; set => Set(ref _flexible.Y, value); }

    internal Vector2 Preferred => _preferred;

    internal Vector2 Flexible => _flexible;

    protected internal override void OnEnabled() => LayoutQueue.Mark(Object);

    protected internal override void OnDisabled() => LayoutQueue.Mark(Object);

    protected override void OnValueChanged() => LayoutQueue.Mark(Object);
}
