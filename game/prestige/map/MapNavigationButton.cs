using Moonforge.Hud;
using Moonforge.Rules;
using Moonforge.Views;

namespace Moonforge.Prestige;

/// <summary>The way to the world map.</summary>
public sealed class MapNavigationButton : BaseNavigationButton
{
    public override string screenName => nameof(WorldMapScreen);

    public override bool CanSelect() => PrestigeManager.instance.config is { } config && PrerequisiteHelper.CheckPrerequisites(config.mapPrereqs);

    public override void Select()
    {
        SetSelected(true);
        ViewManager.instance.LoadScreen<WorldMapScreen>(screen => ((WorldMapScreen)screen).Refresh());
    }
}
