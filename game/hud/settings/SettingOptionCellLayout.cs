using Moonforge.Views;

namespace Moonforge.Hud;

public sealed class SettingOptionCellLayout : BaseCellLayout<SettingOptionCell, SettingOptionCell.CellData>;
