namespace Moonforge.Views;

public sealed class IconizedListCellLayout : BaseCellLayout<IconizedListCell, IconizedListCell.CellData>;
