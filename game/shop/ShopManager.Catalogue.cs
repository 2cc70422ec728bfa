using Moonforge.Economy;
using Moonforge.Rules;

namespace Moonforge.Shop;

/// <summary>The categories, in the order in which the shop shows them, and their items.</summary>
public sealed partial class ShopManager
{
    private readonly List<ShopCategoryConfig> m_categories = [];
    private readonly List<IShopItemConfig> m_items = [];
    private readonly Dictionary<string, IShopItemConfig> m_itemsByName = [];
    private readonly Dictionary<string, List<IShopItemConfig>> m_itemsByCategory = [];

    public List<ShopCategoryConfig> GetShopCategoryConfigs() => m_categories;

    public ShopCategoryConfig? GetShopCategoryConfig(string? categoryName) =>
        string.IsNullOrEmpty(categoryName) ? null : m_categories.Find(category => category.name == categoryName);

    public List<IShopItemConfig> GetShopItemConfigs() => m_items;

    public List<IShopItemConfig> GetActiveShopItemConfigs() => m_items.FindAll(IsShopItemActive);

    /// <summary>The items of a class and of those below it.</summary>
    public List<T> GetShopItemConfigsOfType<T>()
        where T : IShopItemConfig => [.. m_items.OfType<T>()];

    /// <summary>The items of exactly this class.</summary>
    public List<IShopItemConfig> GetShopItemConfigsByConfigType(Type type) => m_items.FindAll(item => item.GetType() == type);

    public IShopItemConfig? GetShopItemConfig(string? shopItemName)
    {
        if (!string.IsNullOrEmpty(shopItemName))
            return m_itemsByName.GetValueOrDefault(shopItemName);
        Log.Warning($"Failed to get {nameof(ShopItemsConfig)}; shopItemName is not set", this);
        return null;
    }

    public string? GetShopItemCategory(string? shopItemName) => GetShopItemConfig(shopItemName)?.GetCategory();

    public List<IShopItemConfig>? GetShopItemConfigsInCategory(string? categoryName)
    {
        if (!string.IsNullOrEmpty(categoryName))
            return m_itemsByCategory.GetValueOrDefault(categoryName);
        Log.Warning("Shop category is null.", this);
        return null;
    }

    public bool IsShopItemActive(IShopItemConfig? shopItem)
    {
        if (shopItem != null)
            return PrerequisiteHelper.CheckPrerequisites(shopItem.GetPrerequisites());
        Log.Warning("Cannot check is shop item active; shop item config is null.", this);
        return false;
    }

    /// <summary>Whether the shop shows a category now.</summary>
    public bool IsActiveShopCategory(string? categoryName) => categoryName != ShopCategory.HIDDEN
        && GetShopCategoryConfig(categoryName) is { } category
        && PrerequisiteHelper.CheckPrerequisites(category.prereqs)
        && m_itemsByCategory[category.name!].Exists(IsShopItemActive)
        && (category is not SmartShopCategoryConfig || HasActiveSmartShopItem(categoryName));

    /// <summary>Whether a category has an offer that isn't away.</summary>
    public bool HasActiveSmartShopItem(string? categoryName) =>
        m_itemsByCategory.GetValueOrDefault(categoryName ?? "")?.Exists(SmartShopSystemHelper.HasCoolddownTimeExpired) == true;

    public bool IsFreeShopItem(IShopItemConfig? shopItem) => shopItem is PurchasableShopItemConfig { resourceCostAmount: <= 0 };

    /// <summary>There is a chest for nothing. The first chest is the one that can be.</summary>
    public bool IsFreeCrateAvailable() =>
        m_itemsByCategory.GetValueOrDefault(ShopCategory.LOOT_CRATE)?.OfType<ITimePeriodShopItemConfig>().FirstOrDefault() is { } crate
        && SmartShopSystemHelper.HasCoolddownTimeExpired(crate);

    /// <summary>Takes an item into the catalogue; the first one of a name counts.</summary>
    public void AddShopItemConfig(IShopItemConfig? item, bool suppressLog = false)
    {
        if (item == null)
            return;
        var (itemName, categoryName, type) = (item.GetName(), item.GetCategory(), item.GetType().Name);
        if (string.IsNullOrEmpty(itemName))
        {
            Warn($"Failed to add {type} to shopItemConfigsByCategoryitemName is not set");
            return;
        }
        if (!m_itemsByName.TryAdd(itemName, item))
        {
            Warn($"Failed to add {nameof(IShopItemConfig)}; duplicated item with name {itemName}");
            return;
        }
        m_items.Add(item);
        if (string.IsNullOrEmpty(categoryName))
        {
            Warn($"Failed to add {type} to shopItemConfigsByCategorycategory is not set");
        }
        else
        {
            if (!m_itemsByCategory.ContainsKey(categoryName))
                AddShopCategoryConfig(new ShopCategoryConfig { name = categoryName });
            m_itemsByCategory[categoryName].Add(item);
        }
        if (item is BaseShopItemConfig { alwaysVisible: true })
            AddRewardLimits(item);

        void Warn(string message)
        {
            if (!suppressLog)
                Log.Warning(message, this);
        }
    }

    public void RemoveShopItemConfig(IShopItemConfig? item)
    {
        if (item == null || !m_items.Remove(item))
            return;
        m_itemsByName.Remove(item.GetName()!);
        m_itemsByCategory.GetValueOrDefault(item.GetCategory() ?? "")?.Remove(item);
    }

    private void RemoveShopItemConfigs(string categoryName) =>
        m_itemsByCategory.GetValueOrDefault(categoryName)?.ToList().ForEach(RemoveShopItemConfig);

    private void AddShopCategoryConfig(ShopCategoryConfig category)
    {
        const string FAILURE = $"Failed to cache {nameof(ShopCategoryConfig)}; ";
        if (string.IsNullOrEmpty(category.name))
        {
            Log.Warning(FAILURE + "name is not set", this);
        }
        else if (!m_itemsByCategory.TryAdd(category.name, []))
        {
            Log.Warning($"{FAILURE}duplicated key entry {category.name}", this);
        }
        else
        {
            m_categories.Add(category);
        }
    }

    /// <summary>Puts the named categories first, in the order of their names.</summary>
    private void SortCategories(List<string> names)
    {
        var sorted = m_categories.OrderBy(category => names.IndexOf(category.name!) is >= 0 and var place ? place : names.Count).ToList();
        m_categories.Clear();
        m_categories.AddRange(sorted);
    }

    private void ClearCatalogue()
    {
        m_categories.Clear();
        m_items.Clear();
        m_itemsByName.Clear();
        m_itemsByCategory.Clear();
    }

    /// <summary>The item goes when one of its rewards can't be had once more.</summary>
    private void AddRewardLimits(IShopItemConfig item)
    {
        var prereqs = item.GetPrerequisites();
        if (prereqs?.Exists(prereq => prereq is RewardLimitPrerequisite) == true)
            return;
        foreach (var reward in RewardHelper.GetRewards<ILimitedReward>(item.GetRewards()) ?? [])
        {
            if (prereqs == null)
                Log.Error("Shop item config prereqs are null, and this should not be possible!", this);
            prereqs?.Add(new RewardLimitPrerequisite { limitedReward = reward });
        }
    }
}
