using Moonforge.Core;
using Moonforge.Session;

namespace Moonforge.Shop;

/// <summary>Offers come and go.</summary>
public sealed partial class ShopManager
{
    private const float UPDATE_INTERVAL = 1;

    // Due at once.
    private float m_sinceUpkeep = UPDATE_INTERVAL;

    /// <summary>The items of a category are new, or it has none.</summary>
    public static event Action<string>? categoryResetEvent;

    /// <summary>Drops the offers whose time is over, and makes new ones.</summary>
    public void TryResetTimeBasedShopItems()
    {
        var changes = new List<(string Category, List<IShopItemConfig> Over)>();
        foreach (var (categoryName, items) in m_itemsByCategory)
        {
            var isMarket = categoryName == ShopCategory.BLACK_MARKET_WORKERS;
            var over = !isMarket && GetShopCategoryConfig(categoryName) is SmartShopCategoryConfig ? items.FindAll(IsOver) : [];
            if (isMarket || items.Count == 0 || over.Count > 0)
                changes.Add((categoryName, over));
        }
        foreach (var (categoryName, over) in changes)
        {
            var category = GetShopCategoryConfig(categoryName) as SmartShopCategoryConfig;
            over.ForEach(item => Archive(item, category));
            BuildSmartShopItemConfigs(category, suppressLog: true);
            categoryResetEvent.Raise(categoryName);
        }
    }

    /// <summary>A new day and a new crater bring new workers to the market.</summary>
    public void ResetSmartWorkerCategory()
    {
        const string MARKET = ShopCategory.BLACK_MARKET_WORKERS;
        if (GameManager.instance.restarting)
            return;
        RemoveShopItemConfigs(MARKET);
        UserManager.instance.ResetSmartShopCategory(MARKET);
        // While the game starts, nobody knows yet who is needed.
        if (!initialized)
            return;
        BuildSmartShopItemConfigs(GetShopCategoryConfig(MARKET) as SmartWorkerCardShopCategoryConfig);
        categoryResetEvent.Raise(MARKET);
    }

    public int GetShopItemCountdownTimer(string key) => UserManager.instance.GetTimer(key);

    public void SetShopItemCountdownTimer(string key, int value) => UserManager.instance.SetTimer(key, value);

    protected override void OnUpdate()
    {
        if (!initialized || GameManager.instance.restarting)
            return;
        m_sinceUpkeep += Clock.DeltaTime;
        if (m_sinceUpkeep < UPDATE_INTERVAL)
            return;
        m_sinceUpkeep = 0;
        TryResetTimeBasedShopItems();
    }

    private bool IsOver(IShopItemConfig item) => SmartShopSystemHelper.CanArchiveShopItemModel(item) || !IsShopItemActive(item);

    /// <summary>Sales are remembered until their bundle is over, so that each has its turn.</summary>
    private void Archive(IShopItemConfig item, SmartShopCategoryConfig? category)
    {
        RemoveShopItemConfig(item);
        if (category is not DynamicShopCategoryConfig)
            UserManager.instance.RemoveSmartShopItemModel(item.GetCategory()!, item.GetName());
    }

    private void BuildSmartShopItemConfigs(SmartShopCategoryConfig? category, bool suppressLog = false)
    {
        foreach (var item in SmartShopSystemHelper.BuildSmartShopItemConfigs(category) ?? [])
            AddShopItemConfig(item, suppressLog);
    }
}
