using Moonforge.Views;

namespace Moonforge.Hud;

public class SettingsMoreCellLayout : BaseCellLayout<SettingsMoreCell, SettingsMoreCell.CellData>;
