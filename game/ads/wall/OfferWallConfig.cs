using Moonforge.Rules;

namespace Moonforge.Ads;

/// <summary>Who sees the offer wall, and how often it is asked for what was earned. Times are seconds.</summary>
public class OfferWallConfig
{
    public List<IPrerequisite>? enablePrereqs;

    /// <summary>How often the player is told that something went wrong, until the game begins anew.</summary>
    public int maxFailedAlerts = int.MaxValue;

    public int pollingCheckInterval = int.MaxValue;

    /// <summary>Since the last look at the wall.</summary>
    public int pollingEngagementInterval = int.MaxValue;

    /// <summary>While they hold, offers pay more. One of them may say until when.</summary>
    public List<IPrerequisite>? promoPrereqs;

    public int promoBonus;
}
