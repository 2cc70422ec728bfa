using Halvix;
using Moonforge.Content;
using Moonforge.Economy;
using Moonforge.Engine.Text;

namespace Moonforge.Shop;

/// <summary>A chest before it is bought: what is certain, what it holds in all, the price, and what stays in the purse.</summary>
public sealed class LootCratePurchaseStartDialog : BasePurchaseDialog
{
    public ChestContents? chestContents;
    public Label? balanceText;

    /// <summary>Where the guide points.</summary>
    public SceneObject? tutorialPointerTarget;

    protected override void PopulateItem(IShopItemConfig item)
    {
        SetTitleText(ShopItemUIHelper.GetTitle(item));
        chestContents?.Populate((item as PackRewardsShopItemConfig)?.GetPackRewards());
    }

    protected override void Refresh()
    {
        base.Refresh();
        var cost = ShopItemUIHelper.GetCost(shopItemConfig) as ResourceCost;
        var isPaid = cost?.GetAmount() > 0 && cost.Check() && options!.acceptButtonVisible;
        balanceText?.Object.SetActive(isPaid);
        if (!isPaid)
            return;
        var balance = ResourceManager.instance.GetResourceAmount(cost!.resourceName!);
        balanceText?.Text = LocalizationManager.instance.GetText("LootCratePurchaseStartDialog_Balance", new Dictionary<string, string>
        {
            ["amount"] = StringUtil.Abbreviate(balance),
            ["rest"] = StringUtil.Abbreviate(balance - cost.GetAmount()),
        });
    }
}
