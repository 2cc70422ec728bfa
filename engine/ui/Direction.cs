namespace Moonforge.Engine.UI;

/// <summary>Where a slider grows to.</summary>
public enum Direction
{
    LeftToRight,
    RightToLeft,
    BottomToTop,
    TopToBottom,
}
