using Moonforge.Core;

namespace Moonforge.Purchases;

/// <summary>The state of a subscription that the player has started.</summary>
public class SubscriptionModel : BaseModel
{
    public bool isActive;

    public bool isAutoRenewing;

    /// <summary>Start of the current term; collection periods count from it.</summary>
    public int startTime;

    /// <summary>When each period's reward was collected; 0 is not yet.</summary>
    public int[]? collectionTimes;

    public DateTime? expireDate;

    public DateTime? cancelDate;
}
