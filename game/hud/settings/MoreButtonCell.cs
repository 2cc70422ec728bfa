namespace Moonforge.Hud;

public sealed class MoreButtonCell : SettingsMoreCell;
