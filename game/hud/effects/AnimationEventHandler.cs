using Moonforge.Content;

namespace Moonforge.Hud;

/// <summary>Hands an event of the object's animation on to whoever waits for it.</summary>
public sealed class AnimationEventHandler : Component
{
    private Action? m_callback;

    /// <summary>There is one at a time.</summary>
    public void SetCallback(Action? callback) => m_callback = callback;

    public void HandleAnimationEvent() => m_callback?.Invoke();

    /// <summary>Lets an animation be heard in time.</summary>
    public void PlayEffect(string clipName) => AudioManager.instance.PlayEffect(clipName);
}
