namespace Moonforge.Purchases;

/// <summary>The groups that the code asks for.</summary>
public static class SubscriptionGroupName
{
    /// <summary>Subscriptions that exclude no other.</summary>
    public const string NONE = "None";

    /// <summary>Who has one of these gets the rewards of adverts without seeing them.</summary>
    public const string SKIP_ADS = "SkipAds";
}
