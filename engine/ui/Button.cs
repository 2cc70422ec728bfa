using Moonforge.Engine.Input;
using Moonforge.Engine.Scene;

namespace Moonforge.Engine.UI;

/// <summary>Does something when it is tapped.</summary>
public class Button : Control, IPointerClick
{
    /// <summary>Raised at each tap while the button can be used.</summary>
    public event Action? Clicked;

    /// <summary>What the template wants to be called at each tap.</summary>
    public TemplateCall? OnClick { get; set; }

    /// <summary>Does what a tap does.</summary>
    public void Click()
    {
        if (!IsUsable)
            return;
        if (OnClick != null)
            ((Action)OnClick.Invoke).Raise();
        Clicked.Raise();
    }

    void IPointerClick.OnPointerClick(PointerEvent pointer) => Click();
}
