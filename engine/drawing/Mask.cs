using System.Numerics;
using Moonforge.Engine.Scene;

namespace Moonforge.Engine.Drawing;

/// <summary>What lies below its object can only be seen, and touched, within the object's rectangle.</summary>
public sealed class Mask : Component
{
    /// <summary>The radius of the corners in units.</summary>
    public float Radius { get; set => Set(ref field, value); }

    /// <summary>Whether a point of the scene lies within the mask.</summary>
    public bool Contains(Vector2 worldPoint) => Object.LocalRect.Contains(Object.ToLocal(worldPoint));

    protected override void OnValueChanged() => Redraw.Request();
}
