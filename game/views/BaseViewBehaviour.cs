using Moonforge.Core;
using Moonforge.Engine.UI;

namespace Moonforge.Views;

/// <summary>
/// Base of the views that can be shown, hidden and locked as a whole. What a view has locked it unlocks again, and
/// nothing else.
/// </summary>
public abstract class BaseViewBehaviour : BaseBehaviour
{
    private List<Control>? m_disabledSelectableComponents;
    private List<ScrollView>? m_disabledScrollableComponents;

    /// <summary>The object that stands for the view.</summary>
    public virtual SceneObject root => Object;

    public bool areSelectableComponentsDisabled { get; private set; }

    public bool areScrollableComponentsDisabled { get; private set; }

    /// <summary>Locks everything that can be used, except for some.</summary>
    public void DisableSelectableComponents(List<Control>? excludeList = null)
    {
        if (areSelectableComponentsDisabled)
        {
            Log.Warning("Selectable components are already disabled.", root);
            return;
        }
        m_disabledSelectableComponents =
        [
            .. root.GetComponentsBelow<Control>().Where(control => control.Interactable && excludeList?.Contains(control) != true),
        ];
        foreach (var control in m_disabledSelectableComponents)
            SetInteractable(control, false);
        areSelectableComponentsDisabled = true;
    }

    public virtual void ReenableSelectableComponents()
    {
        if (!areSelectableComponentsDisabled)
        {
            Log.Warning("Selectable components were not disabled.", root);
            return;
        }
        foreach (var control in m_disabledSelectableComponents!)
            control?.Interactable = true;
        m_disabledSelectableComponents.Clear();
        areSelectableComponentsDisabled = false;
    }

    /// <summary>Stops everything that can be scrolled up and down.</summary>
    public void DisableScrollableComponents()
    {
        if (areScrollableComponentsDisabled)
        {
            Log.Warning("Scrollable components are already disabled.", root);
            return;
        }
        m_disabledScrollableComponents = [.. root.GetComponentsBelow<ScrollView>().Where(scrollView => scrollView.Vertical)];
        foreach (var scrollView in m_disabledScrollableComponents)
            SetVertical(scrollView, false);
        areScrollableComponentsDisabled = true;
    }

    public void ReenableScrollableComponents()
    {
        if (!areScrollableComponentsDisabled)
        {
            Log.Warning("Scrollable components were not disabled.", root);
            return;
        }
        foreach (var scrollView in m_disabledScrollableComponents!)
            scrollView?.Vertical = true;
        m_disabledScrollableComponents.Clear();
        areScrollableComponentsDisabled = false;
    }
}
