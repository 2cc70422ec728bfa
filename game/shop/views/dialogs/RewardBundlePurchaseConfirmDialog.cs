namespace Moonforge.Shop;

/// <summary>All that is missing for something, in one purchase.</summary>
public sealed class RewardBundlePurchaseConfirmDialog : PurchaseStartConfirmDialog
{
    protected override bool isBundle => true;

    protected override string GetMessage(IShopItemConfig item) => item.LocalizeDescription();
}
