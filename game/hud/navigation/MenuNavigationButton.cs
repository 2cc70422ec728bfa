/*
 * Switches the menu button between its own icons and a back icon, following the view manager's
 * events for loaded and unloaded screens. A click goes to the bar's OnHomeButtonClick, which
 * decides between menu and way back.
 */
using Moonforge.Views;

namespace Moonforge.Hud;

/// <summary>Opens the menu and closes it. From a full screen it leads back.</summary>
public sealed class MenuNavigationButton : BaseNavigationButton
{
    public SceneObject? backIcon;

    private bool m_isBackButton;

    public void SetAsBackButton(bool isBackbutton)
    {
        m_isBackButton = isBackbutton;
        ShowIcons();
    }

    public override void OnClick() => navigationBar?.OnHomeButtonClick();

    protected override void ShowIcons()
    {
        // The base picks icons by selection alone, so it runs first and the back icon then
        // overrules it.
        base.ShowIcons();
        backIcon?.SetActive(m_isBackButton);
        if (!m_isBackButton)
            return;
        selectedIcon?.SetActive(false);
        defaultIcon?.SetActive(false);
    }

    protected override void OnCreated()
    {
        ViewManager.screenLoadedEvent += OnScreenLoaded;
        ViewManager.activeScreenUnloadedEvent += OnActiveScreenUnloaded;
        // A screen may already be open, and its load event won't come again.
        SetAsBackButton(ViewManager.instance.activeScreen != null);
    }

    protected override void OnDestroyed()
    {
        ViewManager.screenLoadedEvent -= OnScreenLoaded;
        ViewManager.activeScreenUnloadedEvent -= OnActiveScreenUnloaded;
    }

    private void OnScreenLoaded(BaseScreen screen) => SetAsBackButton(true);

    private void OnActiveScreenUnloaded() => SetAsBackButton(false);
}
