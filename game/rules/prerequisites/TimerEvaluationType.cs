namespace Moonforge.Rules;

/// <summary>What is asked of a player's timer.</summary>
public enum TimerEvaluationType
{
    None,

    /// <summary>Ran out, or was never set.</summary>
    Expired,

    /// <summary>Runs, or was never set.</summary>
    NotExpired,

    StartedAndExpired,
}
