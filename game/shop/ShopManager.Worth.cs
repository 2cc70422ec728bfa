using Halvix;
using Moonforge.Content;
using Moonforge.Economy;
using Moonforge.Platform;
using Moonforge.Views;

namespace Moonforge.Shop;

/// <summary>What resources are worth in real money, and what happens when there are too few of them.</summary>
public sealed partial class ShopManager
{
    /// <summary>How much "Premium" a cent is worth; 0 when it isn't.</summary>
    private double premiumPerCent => Math.Max(0, config?.singleDollarToPremium ?? 0) / 100;

    /// <summary>In cents, as if the cost were one in "Premium".</summary>
    public int ConvertCostToRealMoneyValue(ICost? cost)
    {
        if (cost is ResourceCost resourceCost)
            return premiumPerCent > 0 ? ConvertUtil.ToInt32(Math.Floor(resourceCost.amount / premiumPerCent)) : 0;
        Log.Warning(cost == null
            ? "Failed to convert to real money value; cost is not set"
            : $"Failed to convert {cost.GetType().Name} to real money value; object type is not supported", this);
        return 0;
    }

    /// <summary>As much of a resource as so many cents are worth, and no less than a minimum.</summary>
    public ResourceReward? ConvertRealMoneyValueToReward(string resourceName, int realMoneyValue, double minimumAmount)
    {
        if (realMoneyValue <= 0 || premiumPerCent <= 0)
            return null;
        var amount = premiumPerCent * realMoneyValue;
        if (resourceName != ResourceName.PREMIUM)
            amount = GetRewardCostConfig(ResourceName.PREMIUM)?.RevertRewardCost(resourceName, amount) ?? 0;
        return new ResourceReward { resourceName = resourceName, amount = Math.Max(minimumAmount, amount) };
    }

    public void DisplayNotEnoughResources(IShopItemConfig? item, string? origin)
    {
        if (item is PurchasableShopItemConfig)
            DisplayNotEnoughResources(item.GetCost() as ResourceCost, origin, item.GetName());
        else
            Log.Warning($"Cannot display \"not enough resources flow \"; {item?.GetType().Name} is not supported", this);
    }

    /// <summary>Says how much is missing, and leads to where it is sold, if it is.</summary>
    public void DisplayNotEnoughResources(ResourceCost? cost, string? origin, string? content)
    {
        if (cost == null)
            return;
        var texts = LocalizationManager.instance;
        var isSold = IsActiveShopCategory(cost.resourceName) && DeepLinkHelper.CanLinkToShop();
        var dialog = ViewManager.instance.StackDialog<NotEnoughResourceDialog>();
        dialog?.Populate(new NotEnoughResourceDialog.Options
        {
            cost = cost,
            messageText = texts.GetPrefixedText(isSold ? "ConfirmMessage_" : "AlertMessage_", "NotEnoughResource", new Dictionary<string, string>
            {
                ["resourceName"] = cost.LocalizeName(),
                ["resourceCost"] = cost.LocalizeAmount(),
                ["resourceIcon"] = cost.LocalizeIcon(),
            }),
            navElementName = "NotEnoughResource",
            acceptButtonText = texts.GetText(isSold ? "NotEnoughResource_Shop" : "OK"),
            acceptButtonCallback = isSold ? GoShopping : null,
            cancelButtonText = texts.GetText("NotEnoughResource_Later"),
            cancelButtonVisible = isSold,
            closeButtonVisible = true,
        });
        if (dialog != null)
            AnalyticsHelper.TrackNavActionEvent(origin, "NotEnoughResourceDialog", null, AnalyticsHelper.NAV_ACTION_IMPRESSION, content);

        void GoShopping()
        {
            // First of all, so that what the dialogs have to tell doesn't lead elsewhere.
            DeepLinkHelper.LoadShopScreen(cost.resourceName == ResourceName.PREMIUM ? ShopCategory.PREMIUM : "", origin, "visit_shop");
            ViewManager.instance.CloseAllDialogs();
        }
    }
}
