using Moonforge.Economy;
using Moonforge.Platform;
using Moonforge.Shop;

namespace Moonforge.Prestige;

/// <summary>Places and things are bought in the shop. A new thing stands in its place at once.</summary>
public sealed partial class HomebaseWidget
{
    public void OnClick()
    {
        if (isLocked)
            Purchase(homebase.GetSlotPrice(currentSlotId), OnPurchaseSlotSuccess);
        else if (!homebase.IsItemOwned(currentItemId))
            Purchase(homebase.GetItemPrice(currentItemId), OnPurchaseItemSuccess);
        else
            PlaceItem();
    }

    /// <summary>Asks first, unless there isn't enough to pay with.</summary>
    private static void Purchase(RewardShopItemConfig? item, ShopManager.PurchaseSuccessDelegate onPurchaseSuccess)
    {
        if (ShopManager.instance.CanPurchaseShopItem(item))
            ShopManager.instance.PurchaseShopItem(item, onPurchaseSuccess, showPopup: true);
        else
            ShopManager.instance.DisplayNotEnoughResources(item, nameof(HomebaseWidget));
    }

    private void OnPurchaseSlotSuccess(IShopItemConfig item, List<IReward>? rewards)
    {
        m_homebaseScreen?.homebaseTopPanel?.RefreshPoints();
        m_homebaseScreen?.RefreshSlots();
        PopulateItemsOnWidget(currentSlotId);
        SetEconomycPurchaseAnalytics(currentSlotId);
    }

    private void OnPurchaseItemSuccess(IShopItemConfig item, List<IReward>? rewards)
    {
        m_homebaseScreen?.homebaseTopPanel?.RefreshPoints();
        PlaceItem();
        SetEconomycPurchaseAnalytics(currentItemId);
    }

    private void PlaceItem()
    {
        m_homebaseScreen?.SetItemOnSlot(currentSlotId, currentItemId);
        m_homebaseScreen?.CloseWidget();
    }

    private static void SetEconomycPurchaseAnalytics(string elementPurchased) =>
        AnalyticsHelper.TrackEvent(new EconomyAnalyticsEvent { type = "PurchaseCityCoins", summary = elementPurchased });
}
