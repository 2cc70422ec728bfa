using Moonforge.Engine.UI;

namespace Moonforge.Hud;

/// <summary>A way to a feature, which knows whether there is one yet and whether it is open.</summary>
public abstract class BaseFeatureButton : IconAndLabelBehaviour
{
    public Button? featureButton;

    /// <summary>In its place while the feature is locked.</summary>
    public Button? lockButton;

    public FeatureButtonState state { get; private set; }

    public virtual bool IsVisible() => true;

    public virtual bool IsUnlocked() => true;

    public virtual void Refresh()
    {
        state = !IsVisible() ? FeatureButtonState.Invisible : IsUnlocked() ? FeatureButtonState.Active : FeatureButtonState.Locked;
        Object.SetActive(state is FeatureButtonState.Locked or FeatureButtonState.Active);
        if (!Object.ActiveInTree)
            return;
        icon?.Object.SetActive(state == FeatureButtonState.Active);
        featureButton?.Interactable = state == FeatureButtonState.Active;
        lockButton?.Object.SetActive(state == FeatureButtonState.Locked);
    }

    public void Disable() => Object.SetActive(false);

    public virtual void OnFeatureButtonClick() => Log.Warning($"{GetType().Name}.OnFeatureButtonClick is not implemented.", this);

    public virtual void OnLockButtonClick() => Log.Warning($"{GetType().Name}.OnLockButtonClick is not implemented.", this);
}
