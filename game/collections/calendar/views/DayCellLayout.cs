using Moonforge.Views;

namespace Moonforge.Collections;

public sealed class DayCellLayout : BaseCellLayout<DayCell, DayCell.CellData>
{
    public void LightGifts()
    {
        foreach (var (index, cell) in GetCells().Index())
        {
            if (cell.isClaimable)
                cell.Light(index + 1);
        }
    }
}
