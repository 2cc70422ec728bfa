using Moonforge.Content;
using Moonforge.Core;
using Moonforge.Engine.Text;
using Moonforge.Views;

namespace Moonforge.Hud;

/// <summary>A way from the board to one of the full screens. It stands in the menu.</summary>
public abstract class BaseNavigationButton : BaseBehaviour
{
    public const string DEFAULT_DISPLAY = "Default";

    public SceneObject? defaultIcon;
    public SceneObject? selectedIcon;

    /// <summary>Lies over the button while its way is closed.</summary>
    public SceneObject? disabledContainer;
    public Label? disabledText;
    public Label? nameText;

    /// <summary>Where the guide points.</summary>
    public SceneObject? pointerTarget;

    public NavigationBar? navigationBar { get; private set; }

    /// <summary>The player is where it leads.</summary>
    public bool isSelected { get; private set; }

    /// <summary>The menu has it. Some ways are there only at times.</summary>
    public bool isAvailable { get; protected set; } = true;

    /// <summary>What it has to tell just now, such as "NewWorker"; as a rule nothing.</summary>
    public string displayType
    {
        get;
        protected set
        {
            field = value;
            ShowIcons();
        }
    } = DEFAULT_DISPLAY;

    /// <summary>The screen that it leads to, if it is one.</summary>
    public virtual string? screenName => null;

    public bool IsDynamicDisplayLinkEnabled() => displayType != DEFAULT_DISPLAY;

    public virtual void Populate(NavigationBar navigationBar)
    {
        this.navigationBar = navigationBar;
        disabledContainer?.SetActive(!CanSelect());
        if (disabledText != null && !CanSelect())
            disabledText.Text = GetDisabledText();
        nameText?.Text = LocalizationManager.instance.GetText(GetType().Name + "_Name");
    }

    public virtual string GetDisabledText() => LocalizationManager.instance.GetText(GetType().Name + "_Disabled");

    public virtual bool CanSelect() => true;

    /// <summary>Goes where it leads.</summary>
    public virtual void Select()
    {
        SetSelected(true);
        if (screenName != null)
            ViewManager.instance.LoadScreenByName(screenName);
    }

    /// <summary>The player is elsewhere, or is to go back.</summary>
    public void Deselect(bool goBack)
    {
        SetSelected(false);
        if (goBack)
            ViewManager.instance.UnloadActiveScreen();
    }

    /// <summary>The player came there by another way.</summary>
    public void SetSelected(bool selected)
    {
        isSelected = selected;
        ShowIcons();
    }

    public virtual void OnClick() => navigationBar?.OnNavigationButtonClick(this);

    protected virtual void ShowIcons()
    {
        selectedIcon?.SetActive(isSelected);
        defaultIcon?.SetActive(!isSelected && !IsDynamicDisplayLinkEnabled());
    }
}
