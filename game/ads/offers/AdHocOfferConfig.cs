using Moonforge.Core;
using Moonforge.Economy;
using Moonforge.Rules;

namespace Moonforge.Ads;

/// <summary>An offer that turns up for a while.</summary>
[RecordFamily]
public class AdHocOfferConfig
{
    public string? name;

    /// <summary>The film that makes more of what falls from the sky.</summary>
    [NameOf<AdHocOfferConfig>]
    public string? rewardVideoOfferName;

    /// <summary>What falls from the sky.</summary>
    [NameOf<LootTableConfig>]
    public string? lootTableName;

    /// <summary>Seconds after it was used or sent away before it may come back.</summary>
    public int cooldownPeriod;

    /// <summary>Seconds from when it was first seen until it goes by itself.</summary>
    public int offerPeriod;

    /// <summary>In how many of a hundred cases it doesn't come back. It is asked every few seconds.</summary>
    public int percentChanceToSuppress;

    /// <summary>Seconds until its button stirs.</summary>
    public int fidgetDelayTime;

    public List<IPrerequisite>? prereqs;
}
