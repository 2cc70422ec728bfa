using Moonforge.Content;
using Moonforge.Hud;
using Moonforge.Rules;
using Moonforge.Views;

namespace Moonforge.Prestige;

/// <summary>The way to the yard.</summary>
public sealed class HomebaseNavigationButton : BaseNavigationButton
{
    public override string screenName => nameof(HomebaseScreen);

    private static HomebaseManager homebase => HomebaseManager.instance;

    public override void Populate(NavigationBar navigationBar)
    {
        base.Populate(navigationBar);
        // Other conditions can be met one day.
        isAvailable = homebase.config?.prereqs?.Exists(condition => condition is DisabledPrerequisite or GameModePrerequisite && !condition.Check()) != true;
    }

    public override string GetDisabledText() => LocalizationManager.instance.GetText(nameof(HomebaseNavigationButton) + "_Disabled",
        new Dictionary<string, string> { ["prestigeLevel"] = homebase.GetPrestigeLevelPrerequisite().ToString() });

    public override bool CanSelect() => homebase.IsEnabled();

    public override void Select()
    {
        SetSelected(true);
        ViewManager.instance.LoadScreen<HomebaseScreen>(screen => ((HomebaseScreen)screen).Refresh());
    }
}
