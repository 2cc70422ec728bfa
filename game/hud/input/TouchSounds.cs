using Moonforge.Content;
using Moonforge.Engine.UI;

namespace Moonforge.Hud;

/// <summary>
/// Lets every control be heard when it gives way under the finger, and when it refuses. It is soft enough to go before
/// whatever the tap itself sounds like.
/// </summary>
public sealed class TouchSounds : Component
{
    protected override void OnCreated()
    {
        Control.Sank += PlayPress;
        Control.Refused += PlayRefusal;
    }

    protected override void OnDestroyed()
    {
        Control.Sank -= PlayPress;
        Control.Refused -= PlayRefusal;
    }

    // Without warnings: the first buttons can be there before the sounds are.
    private void PlayPress(Control control)
    {
        if (control is not Toggle)
            AudioManager.instance.PlayEffect("UI_Press", supressWarning: true);
        else if (control.Object.GetComponentInParents<ToggleGroup>() != null)
            AudioManager.instance.PlayEffect("UI_Tab", supressWarning: true);
        else
            AudioManager.instance.PlayEffect("UI_Toggle", supressWarning: true);
    }

    private void PlayRefusal(Control control) => AudioManager.instance.PlayEffect("UI_Refuse", supressWarning: true);
}
