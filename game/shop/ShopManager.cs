using Moonforge.Core;
using Moonforge.Rules;

namespace Moonforge.Shop;

/// <summary>Knows what is on offer, and sells it. Some categories make up their offers as time goes by.</summary>
public sealed partial class ShopManager : ResettableManager<ShopManager>
{
    public ShopConfig? config { get; private set; }

    public override IEnumerator<Wait> PreInitialize()
    {
        ClearCatalogue();
        config = ConfigManager.instance.GetConfigForCurrentGameMode(template => template.GetShopConfig(), null, this);
        // An event may do without a shop.
        if (config == null && GameManager.instance.gameMode == GameMode.UserEvent)
            yield break;
        if (IsConfigMissing(config, "shop"))
            yield break;
        yield return Wait.NextFrame;
        config.GetShopCategoryConfigs().ForEach(AddShopCategoryConfig);
        config.GetShopItemConfigs().ForEach(item => AddShopItemConfig(item));
        yield return Wait.NextFrame;
    }

    /// <summary>What was made up for a player goes, since it may be somebody else who plays now.</summary>
    public override IEnumerator<Wait> Initialize()
    {
        if (config == null)
            yield break;
        foreach (var category in m_categories.OfType<SmartShopCategoryConfig>().ToList())
        {
            RemoveShopItemConfigs(category.name!);
            BuildSmartShopItemConfigs(category);
        }
        yield return Wait.NextFrame;
        SortCategories(config.categoryDisplayOrder ?? []);
        TryResetTimeBasedShopItems();
        initialized = true;
        yield return Wait.NextFrame;
    }

    public ShopConfig? GetConfig()
    {
        if (config == null)
            Log.Warning($"{nameof(ShopManager)} is not initialized yet.", this);
        return config;
    }

    /// <summary>What things cost in a resource.</summary>
    public RewardCostConfig? GetRewardCostConfig(string? resourceName) => config?.GetRewardCostConfig(resourceName);

    protected override void OnCreated()
    {
        StatisticManager.dailyStatisticsResetEvent += ResetSmartWorkerCategory;
        StatisticManager.prestigeStatisticsResetEvent += ResetSmartWorkerCategory;
    }

    protected override void OnDestroyed()
    {
        StatisticManager.dailyStatisticsResetEvent -= ResetSmartWorkerCategory;
        StatisticManager.prestigeStatisticsResetEvent -= ResetSmartWorkerCategory;
    }
}
