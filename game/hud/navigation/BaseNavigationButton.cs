using Moonforge.Content;
using Moonforge.Core;
using Moonforge.Engine.Text;

namespace Moonforge.Hud;

/// <summary>A way from the board to one of the full screens. It stands in the menu.</summary>
public abstract class BaseNavigationButton : BaseBehaviour
{
    public SceneObject? defaultIcon;
    public SceneObject? selectedIcon;

    /// <summary>Lies over the button while its way is closed.</summary>
    public SceneObject? disabledContainer;
    public Label? disabledText;
    public Label? nameText;

    /// <summary>Where the guide points.</summary>
    public SceneObject? pointerTarget;

    public NavigationBar? navigationBar { get; private set; }

    public bool isSelected { get; private set; }

    /// <summary>It has something to tell, and shows it.</summary>
    public virtual bool IsDynamicDisplayLinkEnabled() => false;

    public virtual void Populate(NavigationBar navigationBar)
    {
        this.navigationBar = navigationBar;
        disabledContainer?.SetActive(!CanSelect());
        if (disabledText != null && !CanSelect())
            disabledText.Text = LocalizationManager.instance.GetText(GetType().Name + "_Disabled");
        nameText?.Text = LocalizationManager.instance.GetText(GetType().Name + "_Name");
    }

    public virtual bool CanSelect() => true;

    public virtual void Select() => Show(selected: true);

    public void Deselect() => Show(selected: false);

    public void OnClick() => navigationBar?.OnNavigationButtonClick(this);

    private void Show(bool selected)
    {
        isSelected = selected;
        selectedIcon?.SetActive(selected);
        defaultIcon?.SetActive(!selected);
    }
}
