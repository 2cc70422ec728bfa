using Moonforge.Views;

namespace Moonforge.Hud;

public sealed class DebugButtonCellLayout : BaseCellLayout<DebugButtonCell, DebugButtonCell.CellData>;
