/*
 * Holds parameter names as constants, for calls that take a name, such as
 * AnimatorUtil.HasParameterOfType. Changing a text changes which parameter is meant.
 */
namespace Halvix;

/// <summary>What can be asked of the things on the board that move.</summary>
public static class AnimatorParameterNames
{
    public const string AD_ACTIVATED = "AdActivated";
    public const string APPEAR = "Appear";
    public const string BOOSTED = "Boosted";
    public const string IDLE = "Idle";
    public const string STOP_WALK = "StopWalk";
    /// <summary>
    /// Walking has six directions, left or right, each level, up or down; none goes straight up or
    /// down.
    /// </summary>
    public const string WALK_LEFT = "WalkLeft";
    public const string WALK_LEFT_DOWN = "WalkLeftDown";
    public const string WALK_LEFT_UP = "WalkLeftUp";
    public const string WALK_RIGHT = "WalkRight";
    public const string WALK_RIGHT_DOWN = "WalkRightDown";
    public const string WALK_RIGHT_UP = "WalkRightUp";
    public const string ACTIVATE = "Activate";
    public const string DISAPPEAR = "Disappear";
}
