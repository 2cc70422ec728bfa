using Moonforge.Engine.Input;
using Moonforge.Engine.Scene;
using Moonforge.Engine.Templates;

namespace Moonforge.Engine.UI;

/// <summary>Does something when it is tapped.</summary>
public class Button : Control, IPointerClick
{
    /// <summary>What code wants to be called at each tap.</summary>
    public Action? Clicked { get; set; }

    /// <summary>What the template wants to be called at each tap.</summary>
    public TemplateCall? OnClick { get; set; }

    /// <summary>Does what a tap does, unless the button is locked.</summary>
    public void Click()
    {
        if (!IsUsable)
            return;
        if (OnClick != null)
            ((Action)OnClick.Invoke).Raise();
        Clicked.Raise();
    }

    void IPointerClick.OnPointerClick(PointerEvent pointer)
    {
        if (IsUsable)
            Click();
        else
            Refuse();
    }
}
