/*
 * Fills the cells, hands each the craft amount and only then redraws, because a cell's text is
 * made from the multiplier it holds.
 */
using Moonforge.Economy;
using Moonforge.Views;

namespace Moonforge.Collections;

public sealed class CraftItemCellLayout : BaseCellLayout<CraftItemCell, ICraftItem>
{
    /// <summary>Shows what so many crafts take or bring.</summary>
    public void PopulateCells(IReadOnlyList<ICraftItem> items, int craftAmount)
    {
        PopulateCells(items, sort: false);
        GetCells().ForEach(cell => cell.SetCraftAmount(craftAmount));
        RefreshCells();
    }
}
