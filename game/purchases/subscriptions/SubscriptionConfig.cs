using Moonforge.Content;
using Moonforge.Economy;

namespace Moonforge.Purchases;

/// <summary>What a subscription brings, at once and again and again. Times are seconds.</summary>
public class SubscriptionConfig
{
    public string? name;
    public int duration;
    public int collectionPeriod;
    public List<IReward>? periodicRewards;
    public List<string>? items;

    public bool HasPeriodicRewards() => periodicRewards?.Count > 0;

    public bool HasItems() => items?.Count > 0;

    public int GetNumCollectionPeriods() => collectionPeriod < 1 ? 0 : duration / collectionPeriod;

    public string LocalizeName() => LocalizationManager.instance.GetPrefixedText("SubscriptionName_", name);
}
