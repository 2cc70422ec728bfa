/*
 * Builds and opens the dialogs around a purchase: the question before it, the preview of a pack,
 * the message after it and the list of subscriptions. The questions share MakePurchaseOptions,
 * which turns an item's cost into the accept button, and then add their own texts. A chest's
 * accept button gets the caller's callback as it is; DisplayPurchaseStartedConfirmDialog wraps it
 * in the local Buy, which adds what follows a purchase.
 */
using Moonforge.Content;
using Moonforge.Economy;
using Moonforge.Purchases;
using Moonforge.Shop;

namespace Moonforge.Views;

/// <summary>What asks before something is bought.</summary>
public static partial class DialogHelper
{
    /// <summary>A chest, and what is in it. Without buttons one can only look.</summary>
    public static LootCratePurchaseStartDialog? DisplayLootCratePurchaseStartDialog(
        PackRewardsShopItemConfig? chest, Action? onPurchaseStartConfirmed = null, bool hideButtons = false, bool hideCurrentDialog = true)
    {
        // A null chest gives null without a warning, unlike the methods that go through
        // StackAbout.
        var dialog = chest == null ? null : ViewManager.instance.StackDialog<LootCratePurchaseStartDialog>(hideCurrentDialog);
        // Without a dialog the argument isn't evaluated either, so MakePurchaseOptions doesn't get
        // a null chest.
        dialog?.Populate(MakePurchaseOptions(chest!, onPurchaseStartConfirmed, isVisible: !hideButtons));
        return dialog;
    }

    /// <summary>Anything else that costs a resource.</summary>
    /// <param name="shopItem">What is on offer.</param>
    /// <param name="onPurchaseStartConfirmed">Pays for it.</param>
    /// <param name="repurchase">The player has just bought one.</param>
    /// <param name="hideCurrentDialog">Whether the dialog below makes way.</param>
    public static PurchaseStartConfirmDialog? DisplayPurchaseStartedConfirmDialog(
        PurchasableShopItemConfig? shopItem, Action? onPurchaseStartConfirmed, bool repurchase = false, bool hideCurrentDialog = true)
    {
        var views = ViewManager.instance;
        // The item's class picks the dialog. The two special dialogs are kinds of
        // PurchaseStartConfirmDialog, so the rest of the method can treat all three alike. A new
        // class of item gets the plain dialog unless it has a case of its own above the last one.
        var dialog = shopItem switch
        {
            null => null,
            SmartWorkerCardShopItemConfig => views.StackDialog<SmartWorkerPurchaseStartConfirmDialog>(hideCurrentDialog),
            WorkerUpgradeBundleShopItemConfig => views.StackDialog<RewardBundlePurchaseConfirmDialog>(hideCurrentDialog),
            _ => views.StackDialog<PurchaseStartConfirmDialog>(hideCurrentDialog),
        };
        if (dialog == null)
            return null;
        // Read once, when the dialog opens. The title, the accept button and Buy go by this
        // answer, even if the shop would answer differently by the time of the click.
        var canRepurchase = ShopManager.instance.CanBeRepurchased(shopItem);
        // The button is hidden in one case: canRebuy is set but the item can't be repurchased now.
        // An item without canRebuy keeps its button whatever the shop answers.
        var options = MakePurchaseOptions(shopItem!, Buy, isVisible: canRepurchase || !shopItem!.canRebuy);
        // For a first purchase the key ends in the class name of the dialog that was stacked, so
        // renaming such a class also changes which text is looked up.
        options.titleText = LocalizationManager.instance.GetPrefixedText(
            "ConfirmTitle_", !repurchase ? dialog.GetType().Name : canRepurchase ? "PurchaseAgain" : "RePurchaseCompleted");
        options.navElementName = shopItem is WorkerUpgradeBundleShopItemConfig ? "BuyWorkerRemainingResourcesDialog" : null;
        dialog.Populate(options);
        return dialog;

        void Buy()
        {
            // The caller's payment comes first. If the item could be repurchased, nothing more
            // happens; otherwise the rebuy is cancelled, and a time warp also plays its sound.
            onPurchaseStartConfirmed.Raise();
            if (canRepurchase)
                return;
            ShopManager.instance.CancelRebuy(shopItem);
            if (shopItem!.category == ShopCategory.TIME_WARP)
                AudioManager.instance.PlayEffect("Doober_Resource_Premium");
        }
    }

    /// <summary>A message by its text key, as of an alert, and what has arrived.</summary>
    public static PurchaseCompletedConfirmDialog? DisplayPurchaseCompletedConfirmDialog(string key, List<IReward>? rewards)
    {
        // One key serves title and message under two prefixes, so a new key needs both texts.
        var dialog = ViewManager.instance.StackDialog<PurchaseCompletedConfirmDialog>();
        dialog?.Populate(new PurchaseCompletedConfirmDialog.Options
        {
            titleText = LocalizationManager.instance.GetPrefixedText("AlertTitle_", key),
            messageText = LocalizationManager.instance.GetPrefixedText("AlertMessage_", key),
            rewards = rewards,
        });
        return dialog;
    }

    /// <summary>A chest among other rewards.</summary>
    public static PackRewardsPreviewDialog? DisplayPackRewardsPreviewDialog(PackRewards? packRewards, bool hideCurrentDialog = true)
    {
        var dialog = StackAbout<PackRewardsPreviewDialog>(packRewards, "pack rewards preview dialog", hideCurrentDialog);
        dialog?.Populate(new PackRewardsPreviewDialog.Options
        {
            packRewards = packRewards,
            acceptButtonText = LocalizationManager.instance.GetText("OK"),
        });
        return dialog;
    }

    /// <summary>What the town would make in some hours, at once.</summary>
    public static TimeWarpDialog? DisplayTimeWarpDialog(TimeWarpShopItemConfig? timeWarp, bool hideCurrentDialog = true)
    {
        var dialog = timeWarp == null ? null : ViewManager.instance.StackDialog<TimeWarpDialog>(hideCurrentDialog);
        if (dialog == null)
            return null;
        var options = MakePurchaseOptions(timeWarp!, onAccept: null, isVisible: true);
        options.messageText = LocalizationManager.instance.GetPrefixedText("InfoMessage_", nameof(TimeWarpDialog));
        dialog.Populate(options);
        return dialog;
    }

    /// <summary>What the hours have brought that the player has just bought. There may be more of them for less.</summary>
    public static void DisplayTimeWarpCompleteDialog(IShopItemConfig shopItem, List<IReward>? rewards)
    {
        // Other shop items may be passed in; they are ignored without a warning.
        if (shopItem is not TimeWarpShopItemConfig timeWarp)
            return;
        var gains = RewardHelper.GetResourceRewardAmounts(rewards);
        ViewManager.instance.StackDialog<TimeWarpCompleteNarratorDialog>()?.Populate(timeWarp.period, gains, timeWarp);
    }

    /// <summary>The subscriptions of some groups, or of all. It goes as soon as none of them is left to buy.</summary>
    public static SubscriptionCategoryInterstitialDialog? DisplaySubscriptionCategoryInterstitialDialog(
        string context, Action? onCloseCallback = null, bool hideCurrentDialog = true, string[]? subscriptionGroupsToShow = null)
    {
        // The groups go on as they are, null included, so the choice of what to list is made by
        // the dialog.
        var dialog = ViewManager.instance.StackDialog<SubscriptionCategoryInterstitialDialog>(hideCurrentDialog);
        dialog?.Populate(new SubscriptionCategoryInterstitialDialog.Options
        {
            cancelButtonVisible = true,
            subscriptionGroupsToShow = subscriptionGroupsToShow,
            context = context,
            closedCallback = onCloseCallback,
        });
        return dialog;
    }

    /// <summary>
    /// The close button is visible whatever isVisible says, so a dialog without an accept button
    /// can still be left.
    /// </summary>
    private static BasePurchaseDialog.Options MakePurchaseOptions(PurchasableShopItemConfig shopItem, Action? onAccept, bool isVisible)
    {
        // An item without a cost gets the text for Free and no icon; with one, the button shows
        // the cost's localized amount and its icon.
        var cost = shopItem.GetCost();
        return new()
        {
            shopItemConfig = shopItem,
            acceptButtonText = cost?.LocalizeAmount() ?? LocalizationManager.instance.GetText("Free"),
            acceptButtonIconSprite = cost?.GetIcon(),
            acceptButtonCallback = onAccept,
            acceptButtonVisible = isVisible,
            closeButtonVisible = true,
        };
    }
}
