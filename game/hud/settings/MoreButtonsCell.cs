namespace Moonforge.Hud;

public sealed class MoreButtonsCell : SettingsMoreButtonsCell;
