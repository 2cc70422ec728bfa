using Moonforge.Content;
using Moonforge.Economy;
using Moonforge.Engine.Drawing;
using Moonforge.Engine.Text;
using Moonforge.Engine.UI;
using Moonforge.Hud;
using Moonforge.Views;

namespace Moonforge.Shop;

/// <summary>One thing on the shelf: what it looks like, what is in it, and what it costs.</summary>
public partial class ShopItemCell : BaseCell<IShopItemConfig>
{
    public Image? background;
    public Image? icon;
    public Label? title;
    public Label? info;
    public Label? description;
    public SceneObject? timerContainer;
    public Label? timer;
    public SceneObject? saleInfoBackground;
    public Label? saleInfo;

    /// <summary>What is in a bundle.</summary>
    public IconAndLabelCellLayout? applicableRewardCellLayout;

    public Button? purchaseButton;
    public SceneObject? costPanel;
    public ResourceCostCell? resourceCostCellPrefab;
    public IAPBundleCostCell? iapBundleCostCellPrefab;

    /// <summary>Where the guide points.</summary>
    public SceneObject? tutorialPointerTarget;

    private ResourceCostCell? m_resourceCostCell;
    private IAPBundleCostCell? m_iapBundleCostCell;

    public override void Populate(IShopItemConfig data)
    {
        base.Populate(data);
        Object.Name = data.GetName() ?? Object.Name;
        if (ShopItemUIHelper.GetBackground(data) is { } sprite)
            background?.Sprite = sprite;
        icon?.Sprite = ShopItemUIHelper.GetIcon(data);
        ShowText(title, ShopItemUIHelper.GetTitle(data));
        var saleText = ShopItemUIHelper.GetSaleText(data);
        saleInfo?.Text = saleText;
        saleInfoBackground?.SetActive(!string.IsNullOrEmpty(saleText));
        applicableRewardCellLayout?.PopulateCells(ShopItemUIHelper.GetRewardForShopItemCell(data), sort: false);
        PopulateCost(data);
        Refresh();
    }

    public override void Refresh()
    {
        SetActive(ShopItemUIHelper.IsActive(data));
        if (!Object.ActiveSelf)
            return;
        ShowText(description, ShopItemUIHelper.GetDescription(data));
        ShowText(info, ShopItemUIHelper.GetInfo(data));
        var remaining = ShopItemUIHelper.GetFormattedTimer(data);
        timer?.Text = remaining;
        timerContainer?.SetActive(remaining != null);
        RefreshCost();
    }

    /// <summary>A price that is too high says so at a tap. Where the store isn't ready, there is nothing to say.</summary>
    private void RefreshCost()
    {
        if (m_resourceCostCell != null && data?.GetCost() is ResourceCost cost)
            m_resourceCostCell.Populate(cost);
        m_iapBundleCostCell?.Refresh();
        var isAffordable = ShopItemUIHelper.IsAffordable(data);
        var isAlive = ShopItemUIHelper.IsInteractable(data) && (isAffordable || data is not IAPShopItemConfig);
        purchaseButton?.Interactable = isAlive;
        purchaseButton?.GetComponent<PriceLook>()?.Show(!isAlive || !isAffordable);
    }

    private void PopulateCost(IShopItemConfig item)
    {
        var isFree = ShopManager.instance.IsFreeShopItem(item);
        if (purchaseButton?.Label is { } label)
        {
            label.Text = LocalizationManager.instance.GetText("Free");
            label.Object.SetActive(isFree);
        }
        if (isFree)
            return;
        if (item is IAPShopItemConfig iapItem)
        {
            m_iapBundleCostCell = ShopItemUIHelper.PopulateCostCell(
                costPanel, iapBundleCostCellPrefab, new IAPBundleCostCell.CellData { iapBundleName = iapItem.GetIAPBundleName() });
        }
        else
        {
            m_resourceCostCell = ShopItemUIHelper.PopulateCostCell(costPanel, resourceCostCellPrefab, item.GetCost() as ResourceCost);
        }
    }

    /// <summary>A label without a text takes its ground along.</summary>
    private void ShowText(Label? label, string? text)
    {
        label?.Text = text;
        label?.Object.SetActive(!string.IsNullOrEmpty(text));
    }
}
