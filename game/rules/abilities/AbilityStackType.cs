namespace Moonforge.Rules;

/// <summary>What a repeated activation of a boost does.</summary>
public enum AbilityStackType
{
    /// <summary>Starts the running time again.</summary>
    None,

    /// <summary>Makes it run longer.</summary>
    Duration,

    /// <summary>Makes its effects stronger.</summary>
    Effects,
}
