using Moonforge.Views;

namespace Moonforge.Hud;

public sealed class MilestoneProgressionMarkCellLayout : BaseCellLayout<MilestoneProgressionMarkCell, MilestoneProgressionMarkCell.CellData>;
