using System.Numerics;

namespace Moonforge.Engine.Input;

/// <summary>What the pointer did, in pixels of the window from its lower left corner.</summary>
/// <param name="Position">Where the pointer is.</param>
/// <param name="PressPosition">Where it last went down.</param>
/// <param name="Delta">How far it moved since the event before.</param>
/// <param name="Wheel">Steps of the wheel, up and to the right.</param>
public sealed record PointerEvent(Vector2 Position, Vector2 PressPosition, Vector2 Delta = default, Vector2 Wheel = default);
