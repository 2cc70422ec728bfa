using Moonforge.Core;

namespace Moonforge.Collections;

/// <summary>What the player has pulled from one gacha box.</summary>
public class GachaBoxModel : BaseModel
{
    public bool completed;

    public int consecutiveCommonPulls;

    public int lastFreePullAdViewedTimestamp;

    public Dictionary<string, int> pulledItems = [];
}
