using Moonforge.Views;

namespace Moonforge.Hud;

public class SettingsMoreButtonsCellLayout : BaseCellLayout<SettingsMoreButtonsCell, SettingsMoreButtonsCell.CellData>;
