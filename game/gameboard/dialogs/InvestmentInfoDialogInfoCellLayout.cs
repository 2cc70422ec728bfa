/*
 * Binds the general cell layout to the info cell and its data, and adds nothing of its own.
 */
using Moonforge.Views;

namespace Moonforge.Board;

public sealed class InvestmentInfoDialogInfoCellLayout : BaseCellLayout<InvestmentInfoDialogInfoCell, InvestmentInfoDialogInfoCell.CellData>;
