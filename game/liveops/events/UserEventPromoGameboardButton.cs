namespace Moonforge.LiveOps;

/// <summary>A tap on the event's sign.</summary>
public sealed class UserEventPromoGameboardButton : Component
{
    public SceneObject? tutorialPointerTarget;

    private UserEventTemplateConfig? m_templateConfig;

    public static event Action<UserEventPromoGameboardButton>? onUserEventPromoButtonClickEvent;

    public void Populate(UserEventTemplateConfig templateConfig) => m_templateConfig = templateConfig;

    public void OnClick()
    {
        UserEventManager.instance.DisplayDialog();
        onUserEventPromoButtonClickEvent.Raise(this);
    }
}
