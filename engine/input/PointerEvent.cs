using System.Numerics;
using Moonforge.Engine.Drawing;
using Moonforge.Engine.Scene;

namespace Moonforge.Engine.Input;

/// <summary>What the pointer did, in pixels of the window from its lower left corner.</summary>
/// <param name="Position">Where the pointer is.</param>
/// <param name="PressPosition">Where it last went down.</param>
/// <param name="Wheel">Steps of the wheel, up and to the right.</param>
public sealed record PointerEvent(Vector2 Position, Vector2 PressPosition, Vector2 Wheel = default)
{
    /// <summary>Where the pointer is, as seen from an object's pivot.</summary>
    public Vector2 PlaceIn(SceneObject sceneObject)
    {
        var canvas = sceneObject.GetComponentInParents<Canvas>();
        return canvas == null ? Vector2.Zero : sceneObject.ToLocal(canvas.ScreenToWorld(Position));
    }
}
