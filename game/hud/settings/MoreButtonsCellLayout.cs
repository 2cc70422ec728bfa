namespace Moonforge.Hud;

public sealed class MoreButtonsCellLayout : SettingsMoreButtonsCellLayout;
