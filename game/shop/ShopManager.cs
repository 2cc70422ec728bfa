using Moonforge.Core;

namespace Moonforge.Shop;

/// <summary>Knows what is on offer. There is no shop yet.</summary>
public sealed class ShopManager : BaseManager<ShopManager>
{
    private readonly Dictionary<string, List<IShopItemConfig>> m_itemsByCategory = [];

    public bool initialized { get; private set; }

    public List<IShopItemConfig>? GetShopItemConfigsInCategory(string categoryName) => m_itemsByCategory.GetValueOrDefault(categoryName);

    /// <summary>The items of exactly this class.</summary>
    public List<T> GetShopItemConfigsOfType<T>()
        where T : IShopItemConfig => [];

    public ShopCategoryConfig? GetShopCategoryConfig(string categoryName) => null;

    /// <summary>Whether the shop shows a category now.</summary>
    public bool IsActiveShopCategory(string categoryName) => GetShopCategoryConfig(categoryName) != null;

    /// <summary>There is a chest for nothing.</summary>
    public bool IsFreeCrateAvailable() => false;

    public bool IsFreeShopItem(IShopItemConfig? shopItem) => false;

    /// <summary>Offers that were made for the moment go.</summary>
    public void ResetDynamicBundles() { }
}
