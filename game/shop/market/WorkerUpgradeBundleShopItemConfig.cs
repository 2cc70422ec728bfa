using System.Globalization;
using Halvix;
using Moonforge.Content;
using Moonforge.Economy;
using Moonforge.Workers;

namespace Moonforge.Shop;

/// <summary>All that a worker still needs for the next level. It is made for one purchase.</summary>
public class WorkerUpgradeBundleShopItemConfig : PurchasableShopItemConfig
{
    public int workerCardsAmount;

    public double workersAmount;

    private List<IReward>? m_rewards;

    public override List<IReward>? GetRewards()
    {
        if (m_rewards != null)
            return m_rewards;
        m_rewards = [];
        if (workersAmount > 0)
            m_rewards.Add(new ResourceReward { resourceName = ResourceName.WORKERS, amount = workersAmount });
        if (workerCardsAmount > 0)
            m_rewards.Add(new WorkerCardReward { workerName = name, count = workerCardsAmount });
        return m_rewards;
    }

    public override string? GetEconomyEventContext() =>
        string.IsNullOrEmpty(economyEventContextOverride) ? "InsufficientResources" : economyEventContextOverride;

    public override string? GetEconomyEventSummary() =>
        string.IsNullOrEmpty(economyEventSummaryOverride) ? "character_upgrade" : economyEventSummaryOverride;

    public override Dictionary<string, string>? GetLocalizationReplacementStrings()
    {
        var texts = LocalizationManager.instance;
        return new(base.GetLocalizationReplacementStrings() ?? [])
        {
            ["worker"] = texts.GetPrefixedText("WorkerName_", name),
            ["workerCardsAmount"] = workerCardsAmount.ToString(CultureInfo.InvariantCulture),
            ["workerCardsResourceName"] = texts.GetResourceName(ResourceName.WORKER_CARD),
            ["workersAmount"] = StringUtil.Abbreviate(workersAmount),
            ["workersResourceName"] = texts.GetResourceName(ResourceName.WORKERS),
            ["costResourceName"] = texts.GetResourceName(ResourceName.PREMIUM),
        };
    }

    public override string GetLocalizationKey(string prefix) =>
        prefix + (string.IsNullOrEmpty(localizationKeyOverride) ? nameof(WorkerUpgradeBundleShopItemConfig) : localizationKeyOverride);

    public override string LocalizeDescription()
    {
        var need = (workerCardsAmount > 0, workersAmount > 0) switch
        {
            (true, true) => "_NeedCardsAndWorkers",
            (true, false) => "_NeedCards",
            _ => "_NeedWorkers",
        };
        return LocalizationManager.instance.GetText(GetLocalizationKey("ShopItemDescription_") + need, GetLocalizationReplacementStrings());
    }
}
