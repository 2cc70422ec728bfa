using Moonforge.Core;
using Moonforge.Shop;

namespace Moonforge.Tutorials;

/// <summary>A first purchase in the shop.</summary>
public class FTUETutorialShopStepConfig : FTUETutorialStepConfig
{
    /// <summary>How many messages come before the shop is open.</summary>
    public int preShopNarratorSteps;

    /// <summary>How many more come before the purchase.</summary>
    public int preItemNarratorSteps;

    [NameOf<ShopCategoryConfig>]
    public string? shopCategory;

    [NameOf<BaseShopItemConfig>]
    public string? shopItemName;

    public string? onPreShopNarratorCompleteTrackingStep;

    public string? onLoadShopTrackingStep;

    public string? onShopItemCellClickTrackingStep;

    public string? onPurchaseItemTrackingStep;
}
