namespace Moonforge.Engine.Values;

/// <summary>Where something lies in a larger room.</summary>
public enum Alignment
{
    TopLeft,
    Top,
    TopRight,
    Left,
    Center,
    Right,
    BottomLeft,
    Bottom,
    BottomRight,
}
