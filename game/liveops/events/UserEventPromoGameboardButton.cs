/*
 * Opens the event dialog on a tap, and only after that tells listeners of the static event which
 * button was tapped.
 */
namespace Moonforge.LiveOps;

/// <summary>A tap on the event's sign.</summary>
public sealed class UserEventPromoGameboardButton : Component
{
    public SceneObject? tutorialPointerTarget;

    public static event Action<UserEventPromoGameboardButton>? onUserEventPromoButtonClickEvent;

    public void OnClick()
    {
        UserEventManager.instance.DisplayDialog();
        onUserEventPromoButtonClickEvent.Raise(this);
    }
}
