namespace Moonforge.Hud;

/// <summary>The axis that a swipe follows; a diagonal one follows none.</summary>
public enum SwipeDirection
{
    None,
    Down,
    Left,
    Right,
    Up,
}
