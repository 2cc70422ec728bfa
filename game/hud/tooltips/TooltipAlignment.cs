namespace Moonforge.Hud;

/// <summary>The side of its target on which a tooltip stands.</summary>
public enum TooltipAlignment
{
    Top,
    Bottom,
    Left,
    Right,
    Center,
}
