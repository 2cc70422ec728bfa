using System.Numerics;
using Moonforge.Engine.Drawing;
using Moonforge.Engine.Input;
using Moonforge.Engine.Values;
using Moonforge.Tutorials;
using Moonforge.Views;

namespace Moonforge.Board;

/// <summary>The panels above and below the board, which stay over full screens in a smaller form.</summary>
public sealed partial class GameboardPanel
{
    /// <summary>So far down the road, cards come up to the buttons below the counters.</summary>
    private const float FIRST_CARDS = 300;

    /// <summary>So dark is the shade behind those buttons when a price below it can't be read any more.</summary>
    private const float DARK = 0.7f;

    public TopHUDPanel? topHUDPanel;
    public BottomHUDPanel? bottomHUDPanel;
    public DooberPanel? dooberPanel;

    public void PopulateHUD(Options options)
    {
        topHUDPanel?.Populate(options);
        bottomHUDPanel?.Populate(options);
        GuidedHud.Refresh();
    }

    public void ReloadHUD(Options options)
    {
        topHUDPanel?.Reload(options);
        bottomHUDPanel?.Reload(options);
        GuidedHud.Refresh();
    }

    /// <summary>Nothing is in the way of a great moment.</summary>
    public void HideHUD()
    {
        topHUDPanel?.HideHUD();
        bottomHUDPanel?.HideHUD();
    }

    public void SetTopHUDActive(bool active) => topHUDPanel?.SetActive(active);

    public void SetBottomHUDActive(bool active) => bottomHUDPanel?.SetActive(active);

    /// <summary>Below a full screen the board goes on working, undrawn.</summary>
    public void ShowBoard(bool isShown)
    {
        scrollRect?.GetComponent<CanvasGroup>()?.Alpha = isShown ? 1 : 0;
        topHUDPanel?.SetShadeHidden(!isShown);
    }

    /// <summary>Over the panels, too, the wheel is meant for the board.</summary>
    void IWheel.OnWheel(PointerEvent pointer)
    {
        if (ViewManager.instance.activeScreen == null)
            scrollRect?.OnWheel(pointer);
    }

    private void OnScrolled(Vector2 position)
    {
        if (scrollRect?.Viewport is not { } view || !scrollContent.Exists() || topHUDPanel?.topPanelInstance?.buttonsShade is not { } shade)
            return;
        shade.Alpha = ((1 - position.Y) * (scrollContent.Height - view.Height) / FIRST_CARDS).Clamp(0, 1);
        shade.TakesPointers = shade.Alpha > DARK;
    }

    /// <summary>The crater is in view.</summary>
    private void OnLoadingPanelHidden() => topHUDPanel?.topPanelInstance?.PlayLevelUpAnimation();

    private void OnScreenLoaded(BaseScreen screen)
    {
        ReloadHUD(s_reduced);
        ShowBoard(false);
    }

    private void OnActiveScreenUnloaded()
    {
        ReloadHUD(s_full);
        ShowBoard(true);
    }
}
