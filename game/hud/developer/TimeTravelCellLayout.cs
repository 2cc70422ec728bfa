/*
 * Binds the generic cell layout to TimeTravelCell and its data, adding no behaviour.
 */
using Moonforge.Views;

namespace Moonforge.Hud;

public sealed class TimeTravelCellLayout : BaseCellLayout<TimeTravelCell, TimeTravelCell.CellData>;
