using Moonforge.Engine.Input;
using Moonforge.Engine.Templates;

namespace Moonforge.Hud;

/// <summary>Reports that its object is pressed and released. A press that slides off counts as released at once.</summary>
public class PressEventTrigger : Component, IPointerDown, IPointerUp, IPointerExit
{
    public Action<PointerEvent>? onPress;
    public Action<PointerEvent>? onRelease;

    /// <summary>What the template wants to be called at each press.</summary>
    public TemplateCall? pressOperation;
    public TemplateCall? releaseOperation;

    public virtual void OnPointerDown(PointerEvent pointer)
    {
        pressOperation?.Invoke();
        onPress.Raise(pointer);
    }

    public virtual void OnPointerUp(PointerEvent pointer) => Release(pointer);

    public virtual void OnPointerExit(PointerEvent pointer) => Release(pointer);

    private void Release(PointerEvent pointer)
    {
        releaseOperation?.Invoke();
        onRelease.Raise(pointer);
    }
}
