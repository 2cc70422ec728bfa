using System.Diagnostics.CodeAnalysis;
using Moonforge.Engine.Assets;
using Moonforge.Engine.Drawing;
using Moonforge.Engine.Text;
using Moonforge.Engine.UI;
using Moonforge.Engine.Values;

namespace Moonforge.Core;

/// <summary>
/// Base of the game's own scene components. Its setters do nothing but warn when what they should change isn't there.
/// </summary>
public abstract class BaseBehaviour : Component
{
    /// <summary>Prefix of the component's own text keys.</summary>
    public virtual string GetLocalizationPrefix() => GetType().Name + "_";

    /// <summary>Shows or hides the component's own object.</summary>
    public virtual void SetActive(bool value) => Object.SetActive(value);

    protected void SetActive(Component? component, bool value, bool suppressDebugLog = false)
    {
        if (IsThere(component, $"Cannot set active; {nameof(Component)} is null.", suppressDebugLog))
            component.Object.SetActive(value);
    }

    protected void SetText(Label? label, string? text, bool suppressDebugLog = false)
    {
        if (IsThere(label, "Cannot set text; tmpText is null.", suppressDebugLog))
            label.Text = text ?? "";
    }

    protected void SetSprite(Image? image, Sprite? sprite, bool suppressDebugLog = false)
    {
        if (IsThere(image, "Cannot set sprite; image is null.", suppressDebugLog))
            image.Sprite = sprite;
    }

    protected void SetColor(Label? label, Color color, bool suppressDebugLog = false)
    {
        if (IsThere(label, "Cannot set color; tmpText is null.", suppressDebugLog))
            label.Color = color;
    }

    protected void SetColor(Image? image, Color color, bool suppressDebugLog = false)
    {
        if (IsThere(image, "Cannot set color; image is null.", suppressDebugLog))
            image.Color = color;
    }

    protected void SetInteractable(Control? control, bool value, bool suppressDebugLog = false)
    {
        if (IsThere(control, "Cannot set active; selectable is null.", suppressDebugLog))
            control.Interactable = value;
    }

    /// <summary>Locks or unlocks every control on an object and below it.</summary>
    protected void SetInteractable(SceneObject? sceneObject, bool value)
    {
        if (!sceneObject.Exists())
            return;
        foreach (var control in sceneObject.GetComponentsBelow<Control>(includeInactive: true))
            control.Interactable = value;
    }

    protected void SetBehaviourEnable(Component? behaviour, bool value, bool suppressDebugLog = false)
    {
        if (IsThere(behaviour, $"Cannot set active; {nameof(Component)} is null.", suppressDebugLog))
            behaviour.Enabled = value;
    }

    protected void SetEnabled(Component? behaviour, bool value, bool suppressDebugLog = false)
    {
        if (IsThere(behaviour, "Cannot set enabled; behaviour is null.", suppressDebugLog))
            behaviour.Enabled = value;
    }

    protected void SetVertical(ScrollView? scrollView, bool value, bool suppressDebugLog = false)
    {
        if (IsThere(scrollView, "Cannot set vertical; scrollRect is null.", suppressDebugLog))
            scrollView.Vertical = value;
    }

    protected void SetScrollSensitivity(ScrollView? scrollView, float value, bool suppressDebugLog = false)
    {
        if (IsThere(scrollView, "Cannot set scroll sensitivity; scrollRect is null.", suppressDebugLog))
            scrollView.Sensitivity = value;
    }

    private bool IsThere([NotNullWhen(true)] Component? target, string warning, bool suppressDebugLog)
    {
        if (target.Exists())
            return true;
        if (!suppressDebugLog)
            Log.Warning(warning, this);
        return false;
    }
}
