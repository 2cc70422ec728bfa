namespace Moonforge.Hud;

public sealed class MoreButtonCellLayout : SettingsMoreCellLayout;
