namespace Moonforge.Views;

public sealed class CostCountCellLayout : BaseCellLayout<CostCountCell, IconAndLabelCell.CellData>;
