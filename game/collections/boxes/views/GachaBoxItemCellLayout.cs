/*
 * Ties the generic cell layout to box item cells, adding nothing.
 */
using Moonforge.Views;

namespace Moonforge.Collections;

public sealed class GachaBoxItemCellLayout : BaseCellLayout<GachaBoxItemCell, GachaBoxItemCell.CellData>;
