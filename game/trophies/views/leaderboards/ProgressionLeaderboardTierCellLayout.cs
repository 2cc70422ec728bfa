using Moonforge.Views;

namespace Moonforge.Trophies;

public sealed class ProgressionLeaderboardTierCellLayout
    : BaseCellLayout<ProgressionLeaderboardTierCell, ProgressionLeaderboardTierCell.CellData>;
