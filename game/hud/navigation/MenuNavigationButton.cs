using Moonforge.Core;
using Moonforge.Views;

namespace Moonforge.Hud;

/// <summary>Opens the menu and closes it. From a full screen it leads back.</summary>
public sealed class MenuNavigationButton : BaseBehaviour
{
    public SceneObject? menuIcon;
    public SceneObject? closeIcon;
    public SceneObject? backIcon;

    private bool m_isMenuOpen;

    public void ShowMenuOpen(bool isOpen)
    {
        m_isMenuOpen = isOpen;
        Refresh();
    }

    protected override void OnCreated()
    {
        ViewManager.screenLoadedEvent += OnScreenLoaded;
        ViewManager.activeScreenUnloadedEvent += Refresh;
    }

    protected override void OnStart() => Refresh();

    protected override void OnDestroyed()
    {
        ViewManager.screenLoadedEvent -= OnScreenLoaded;
        ViewManager.activeScreenUnloadedEvent -= Refresh;
    }

    private void OnScreenLoaded(BaseScreen screen) => Show(isBack: true);

    private void Refresh() => Show(isBack: ViewManager.instance.activeScreen != null);

    private void Show(bool isBack)
    {
        backIcon?.SetActive(isBack);
        closeIcon?.SetActive(!isBack && m_isMenuOpen);
        menuIcon?.SetActive(!isBack && !m_isMenuOpen);
    }
}
