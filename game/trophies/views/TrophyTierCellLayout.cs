using Moonforge.Views;

namespace Moonforge.Trophies;

public sealed class TrophyTierCellLayout : BaseCellLayout<TrophyTierCell, TrophyTierCell.CellData>;
