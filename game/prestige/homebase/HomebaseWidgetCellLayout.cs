using Moonforge.Views;

namespace Moonforge.Prestige;

public sealed class HomebaseWidgetCellLayout : BaseCellLayout<HomebaseCell, HomebaseCell.CellData>;
