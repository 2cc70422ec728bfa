using Moonforge.Core;

namespace Moonforge.Shop;

/// <summary>Items, and what they have in common.</summary>
public class ShopItemsConfig
{
    public BaseShopItemConfig? commonValues;

    [TextKey("ShopItemTitle_")]
    [TextKey("ShopItemDescription_")]
    [SpriteKey("ShopItemIcon_")]
    public List<IShopItemConfig>? items;

    private bool m_commonValuesApplied;

    public List<IShopItemConfig>? GetShopItemConfigs()
    {
        if (!m_commonValuesApplied && commonValues != null)
        {
            foreach (var item in items ?? [])
            {
                if (item != null)
                    TryApplyCommonValues(item);
            }
        }
        m_commonValuesApplied = true;
        return items;
    }

    /// <summary>Fills what the item leaves open. Common conditions join those of an item that has any, even an empty list.</summary>
    public bool TryApplyCommonValues(IShopItemConfig? item)
    {
        if (item == null)
        {
            Log.Warning("Cannot apply common values; shopItemConfig is null.");
            return false;
        }
        if (commonValues == null)
            return false;
        var filled = RecordUtil.FillUnset(item, commonValues, item.GetType(), nameof(BaseShopItemConfig.prereqs));
        if (commonValues.prereqs is not { } common || item.GetPrerequisites() is not { } own)
            return filled;
        own.InsertRange(0, common);
        return true;
    }
}
