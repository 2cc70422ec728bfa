using Halvix;
using Moonforge.Core;

namespace Moonforge.Collections;

/// <summary>What the player has pulled from one gacha box.</summary>
public class GachaBoxModel : BaseModel
{
    /// <summary>It was emptied, and hasn't been refilled since.</summary>
    public bool completed;

    /// <summary>Common things in a row.</summary>
    public int consecutiveCommonPulls;

    /// <summary>Server time; 0 is never.</summary>
    public int lastFreePullAdViewedTimestamp;

    public Dictionary<string, int>? pulledItems = [];

    public int GetGachaBoxItemPullCount(string? name) => string.IsNullOrEmpty(name) ? 0 : pulledItems?.GetValueOrDefault(name) ?? 0;

    public void SetGachaBoxItemPullCount(string? name, int count)
    {
        if (!string.IsNullOrEmpty(name))
            (pulledItems ??= [])[name] = count;
    }

    public void UpdateGachaBoxItemPullCount(string? name, int delta) =>
        SetGachaBoxItemPullCount(name, GetGachaBoxItemPullCount(name) + delta);

    public int GetTotalPullAmount() => ConvertUtil.ToInt32(pulledItems?.Values.Sum(count => (double)count) ?? 0);

    /// <summary>Everything is in the box again.</summary>
    public void Reset()
    {
        completed = false;
        consecutiveCommonPulls = 0;
        lastFreePullAdViewedTimestamp = 0;
        pulledItems = [];
    }
}
