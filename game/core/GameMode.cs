namespace Moonforge.Core;

/// <summary>Which game is played: the main one or a timed event. <see cref="None"/> asks for the current one.</summary>
public enum GameMode
{
    None,
    Default,
    UserEvent,
}
