using Moonforge.Collections;
using Moonforge.Core;
using Moonforge.LiveOps;

namespace Moonforge.Platform;

/// <summary>What the publisher gives to who signs in, and its pages.</summary>
public class PivoraConfig
{
    /// <summary>Come by mail, once, when a guest signs in.</summary>
    public List<InboxReward>? loginBonusInboxRewards;

    /// <summary>An item that every account has which is signed in.</summary>
    [NameOf<ItemConfig>]
    public string? loginBonusItemName;

    /// <summary>Seconds after the player's first start in which nothing reminds of the item; 0 never does.</summary>
    public int loginBonusRedDotPostCreatedAtPeriod;

    public string? privacyUrl;

    public string? termsOfUseUrl;
}
