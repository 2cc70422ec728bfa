using Moonforge.Content;
using Moonforge.Core;
using Moonforge.Economy;
using Moonforge.Engine.Drawing;
using Moonforge.Engine.Values;
using Moonforge.Shop;
using Moonforge.Views;

namespace Moonforge.Prestige;

/// <summary>A thing to choose for a place: with its price, or with a tick when the player has it.</summary>
public sealed class HomebaseCell : BaseCell<HomebaseCell.CellData>
{
    public Image? homebaseIcon;

    /// <summary>The frame round what the player looks at.</summary>
    public Image? select;

    public SceneObject? footer;
    public ResourceCostCell? itemCostCell;

    /// <summary>The tick.</summary>
    public SceneObject? itemPurchasedFxContainer;

    public override void Populate(CellData data)
    {
        base.Populate(data);
        homebaseIcon?.Sprite = SpriteManager.instance.LoadPrefixedSprite("HomebaseItemIcon_", data.cellName);
        if (HomebaseManager.instance.GetItemPrice(data.cellName) is { } price)
            itemCostCell?.Populate(new ResourceCost { resourceName = price.resourceCostName, amount = price.resourceCostAmount });
    }

    /// <summary>The price of what is selected stands on the button. In a locked place nothing has one yet.</summary>
    public void Show(bool isSelected, bool isLocked)
    {
        var isOwned = HomebaseManager.instance.IsItemOwned(GetId());
        var price = HomebaseManager.instance.GetItemPrice(GetId());
        SetActive(select, isSelected);
        itemPurchasedFxContainer?.SetActive(isOwned);
        footer?.SetActive(!isOwned && !isLocked && !isSelected && price != null);
        var isTooDear = !isOwned && !isLocked && price != null && !ShopManager.instance.CanPurchaseShopItem(price);
        homebaseIcon?.Grey = isTooDear ? 1 : 0;
    }

    public void SetColor(Color color)
    {
        homebaseIcon?.Color = color;
        select?.Color = color;
    }

    public void OnClick()
    {
        if (data is { isSelectable: true })
            data.homebaseWidget.Preview(data.cellName);
    }

    public sealed class CellData : ICellData
    {
        public required string cellName;
        public required HomebaseWidget homebaseWidget;

        /// <summary>Off while the guide has chosen for the player.</summary>
        public bool isSelectable = true;

        public string? GetId() => cellName;
    }
}
