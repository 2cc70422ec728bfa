namespace Moonforge.Hud;

/// <summary>Reports when a scroll view starts and stops moving.</summary>
public sealed class ScrollRectMoveHandler : BaseScrollRectHandler
{
    public bool disableAnimatorsDuringMove = true;

    public ScrollRectMoveHandler() => moveThreshold = 0.005f;

    protected override bool disablesAnimators => disableAnimatorsDuringMove;
}
