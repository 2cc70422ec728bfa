using Moonforge.Content;
using Moonforge.Engine.Drawing;
using Moonforge.Engine.Text;
using Moonforge.Engine.UI;
using Moonforge.Views;

namespace Moonforge.Shop;

/// <summary>A stall: the name of a category, and its items.</summary>
public class ShopCategoryCell : BaseCell<ShopCategoryConfig>
{
    public Label? title;
    public Image? titleBackground;
    public SceneObject? resetTimerContainer;
    public Label? resetTimer;
    public ShopItemCellLayout? shopItemCellLayout;

    /// <summary>Covers the items until they are of use.</summary>
    public SceneObject? itemsOverlay;
    public Label? itemsOverlayText;

    private List<IShopItemConfig> m_items = [];

    public override void Populate(ShopCategoryConfig data)
    {
        base.Populate(data);
        title?.Text = LocalizationManager.instance.GetPrefixedText("ShopCategoryTitle_", data.name);
        if (SpriteManager.instance.LoadPrefixedSprite("ShopCategoryBackground_", data.name, suppressDebugLog: true) is { } sprite)
            titleBackground?.Sprite = sprite;
        itemsOverlayText?.Text = ShopCategoryUIHelper.GetOverlayShopItemsText(data);
        m_items = [.. ShopCategoryUIHelper.GetItems(data)];
        PopulateItems(m_items);
        Refresh();
    }

    public override void Refresh()
    {
        SetActive(ShopCategoryUIHelper.IsActiveShopCategory(data));
        if (!Object.ActiveSelf)
            return;
        var seconds = ShopCategoryUIHelper.GetTimeUntilReset(data);
        resetTimerContainer?.SetActive(seconds > 0);
        resetTimer?.Text = LocalizationManager.instance.FormatTime(seconds, 1);
        RefreshItems();
        itemsOverlay?.SetActive(ShopCategoryUIHelper.CanOverlayShopItems(data));
    }

    protected virtual void PopulateItems(List<IShopItemConfig> items)
    {
        if (shopItemCellLayout?.layoutGroup is GridGroup grid)
            ArrangeGrid(grid, data!);
        shopItemCellLayout?.PopulateCells(items, sort: false);
    }

    protected virtual void RefreshItems() => shopItemCellLayout?.RefreshCells();

    protected override void OnCreated() => ShopManager.categoryResetEvent += OnCategoryReset;

    protected override void OnDestroyed() => ShopManager.categoryResetEvent -= OnCategoryReset;

    /// <summary>What the category leaves open stays as the template has it.</summary>
    private static void ArrangeGrid(GridGroup grid, ShopCategoryConfig category)
    {
        if (category.maxColumn > 0)
            grid.Columns = category.maxColumn;
        grid.CellSize = new(
            category.cellWidth > 0 ? category.cellWidth : grid.CellSize.X,
            category.cellHeight > 0 ? category.cellHeight : grid.CellSize.Y);
    }

    /// <summary>
    /// It comes every second. Only other items make new cells, since a finger may be on one. A sale can come back under its
    /// name with other goods.
    /// </summary>
    private void OnCategoryReset(string categoryName)
    {
        if (data != null && categoryName == data.name && !ShopCategoryUIHelper.GetItems(data).SequenceEqual(m_items))
            Populate(data);
    }
}
