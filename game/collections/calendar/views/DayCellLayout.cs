using Moonforge.Views;

namespace Moonforge.Collections;

public sealed class DayCellLayout : BaseCellLayout<DayCell, DayCell.CellData>;
