namespace Moonforge.Views;

public sealed class IconAndLabelCellLayout : BaseCellLayout<IconAndLabelCell, IconAndLabelCell.CellData>;
