using Moonforge.Core;

namespace Moonforge.Shop;

/// <summary>Knows what is on offer. There is no shop yet.</summary>
public sealed class ShopManager : BaseManager<ShopManager>
{
    private readonly Dictionary<string, List<IShopItemConfig>> m_itemsByCategory = [];

    public bool initialized { get; private set; }

    public List<IShopItemConfig>? GetShopItemConfigsInCategory(string categoryName) => m_itemsByCategory.GetValueOrDefault(categoryName);

    /// <summary>Offers that were made for the moment go.</summary>
    public void ResetDynamicBundles() { }
}
