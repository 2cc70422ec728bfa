using Moonforge.Core;

namespace Moonforge.Rules;

/// <summary>A timed boost. All times are seconds.</summary>
public class AbilityConfig : ICellData
{
    public string? name;

    public string? category;

    /// <summary>After the end, until it can begin again.</summary>
    public int cooldown;

    /// <summary>How far the end can lie from the start of a window; below 1 there is no cap.</summary>
    public int maxDuration;

    /// <summary>How long before the cap is reached a new window may begin.</summary>
    public int maxDurationResetWindow;

    /// <summary>Never ends once it has begun.</summary>
    public bool permanent;

    public AbilityStackType stack = AbilityStackType.Duration;

    public List<IPrerequisite>? prereqs;

    public List<IEffect>? effects;

    /// <summary>The cap as a number of seconds.</summary>
    public int GetCap() => maxDuration < 1 ? int.MaxValue : maxDuration;

    public string? GetId() => name;
}
