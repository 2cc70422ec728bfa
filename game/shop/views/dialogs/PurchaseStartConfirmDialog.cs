using Moonforge.Engine.Text;
using Moonforge.Workers;

namespace Moonforge.Shop;

/// <summary>A thing before it is bought: what it is, what it brings, the price.</summary>
public class PurchaseStartConfirmDialog : BasePurchaseDialog
{
    public Label? message;
    public Label? infoText;

    protected override void PopulateItem(IShopItemConfig item)
    {
        ShowMessage(ShopItemUIHelper.GetTitle(item));
        // Whoever is new introduces himself as soon as this dialog is closed.
        WorkerManager.instance.SetWorkerUnlockUpgradeTriggerSource(GetType().Name);
    }

    protected override void Refresh()
    {
        base.Refresh();
        infoText?.Text = ShopItemUIHelper.GetInfo(shopItemConfig) ?? "";
    }

    protected void ShowMessage(string? text)
    {
        SetText(message, text, suppressDebugLog: true);
        SetActive(message, !string.IsNullOrEmpty(text), suppressDebugLog: true);
    }
}
