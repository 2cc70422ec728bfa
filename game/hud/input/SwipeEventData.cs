using System.Numerics;
using Moonforge.Engine.Input;

namespace Moonforge.Hud;

/// <summary>A swipe: its release, and the way from the press to there in pixels.</summary>
public sealed record SwipeEventData(PointerEvent pointerEventData, Vector2 heading, SwipeDirection direction, float distance);
