using Moonforge.Economy;
using Moonforge.Views;

namespace Moonforge.Shop;

/// <summary>What a tap on the price sets off.</summary>
public partial class ShopItemCell
{
    private const float DOOBER_INTERVAL = 0.25f;

    /// <summary>The player wants the item, and may still be asked.</summary>
    public event Action<ShopItemCell>? onPurchaseEvent;

    public void OnPurchase()
    {
        if (data == null)
            return;
        ShopManager.instance.PurchaseShopItem(data, GetSuccessHandler(this), data.GetName(), showPopup: true);
        onPurchaseEvent.Raise(this);
    }

    /// <summary>Hands over what the player has bought. The cell may be gone by now, but chests are opened all the same.</summary>
    protected virtual void HandOver(IShopItemConfig item, List<IReward> rewards)
    {
        if (item is PurchasableShopItemConfig { canRebuy: true } purchasable)
        {
            SendToCounters(rewards);
            OfferAgain(purchasable);
        }
        else if (item.GetCategory() is ShopCategory.LOOT_CRATE or ShopCategory.DYNAMIC_SALE)
        {
            DialogHelper.DisplayRewardConfirmDialog(new()
            {
                shopItemConfig = item,
                rewards = rewards,
                chestPrefab = ShopItemUIHelper.GetChestTemplate(item),
            });
        }
        else
        {
            SendToCounters(rewards);
        }
    }

    /// <summary>Not an operation of the cell, or nobody would be called once it is gone.</summary>
    private static ShopManager.PurchaseSuccessDelegate GetSuccessHandler(ShopItemCell cell) => (item, rewards) => cell.OnPurchaseSuccess(item, rewards);

    private void OnPurchaseSuccess(IShopItemConfig item, List<IReward>? grantedRewards)
    {
        if (this.Exists())
            Refresh();
        if (RewardHelper.GetAppliedRewards(grantedRewards) is { } rewards)
            HandOver(item, rewards);
    }

    /// <summary>Each further purchase comes back here, until somebody says no.</summary>
    private void OfferAgain(PurchasableShopItemConfig item)
    {
        var context = item.GetCostTier() < 1 ? item.name : nameof(ShopItemCell) + "_rePurchase";
        DialogHelper.DisplayPurchaseStartedConfirmDialog(
            item, () => ShopManager.instance.OnPurchaseWithResourceConfirmed(item, GetSuccessHandler(this), context), repurchase: true);
    }

    private void SendToCounters(List<IReward> rewards)
    {
        if (this.Exists())
            ViewManager.instance.SendToCounters(rewards, Object, DOOBER_INTERVAL);
    }
}
