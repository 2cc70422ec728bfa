namespace Moonforge.Views;

public sealed class IconAndAmountCellLayout : BaseCellLayout<IconAndAmountCell, IconAndAmountCell.CellData>
{
    /// <summary>New amounts by the places of their cells.</summary>
    public void RefreshAmount(Dictionary<int, double>? cellIndexToAmounts)
    {
        foreach (var (index, amount) in cellIndexToAmounts ?? [])
            GetCell(index)?.RefreshAmount(amount);
    }
}
