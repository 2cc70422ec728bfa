using Moonforge.Economy;
using Moonforge.Engine.Text;
using Moonforge.Views;
using Moonforge.Workers;

namespace Moonforge.Shop;

/// <summary>A thing before it is bought: what it is, what it brings, the price. A bundle shows all that is in it.</summary>
public class PurchaseStartConfirmDialog : BasePurchaseDialog
{
    public Label? message;
    public Label? infoText;
    public RewardCellLayout? rewardCellLayout;

    protected virtual bool isBundle => shopItemConfig?.GetRewards() is { Count: > 1 };

    protected override void PopulateItem(IShopItemConfig item)
    {
        var text = GetMessage(item);
        message?.Text = text;
        message?.Object.SetActive(!string.IsNullOrEmpty(text));
        if (isBundle)
            rewardCellLayout?.PopulateCells(item.GetRewards(), sort: true);
        rewardCellLayout?.Object.SetActive(isBundle);
        // Whoever is new introduces himself as soon as this dialog is closed.
        WorkerManager.instance.SetWorkerUnlockUpgradeTriggerSource(GetType().Name);
    }

    protected override void Refresh()
    {
        base.Refresh();
        infoText?.Text = shopItemConfig switch
        {
            _ when isBundle => shopItemConfig!.LocalizeInfo(),
            // Away from its shelf an amount alone doesn't say of what.
            RewardShopItemConfig item when !item.HasInfo() => RewardHelper.LocalizeRewards(item.GetRewards()),
            _ => ShopItemUIHelper.GetInfo(shopItemConfig) ?? "",
        };
    }

    protected virtual string? GetMessage(IShopItemConfig item) => ShopItemUIHelper.GetTitle(item);
}
