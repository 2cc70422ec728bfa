namespace Moonforge.Views;

public sealed class RewardCountCellLayout : BaseCellLayout<RewardCountCell, IconAndLabelCell.CellData>;
