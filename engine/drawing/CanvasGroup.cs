using Moonforge.Engine.Scene;

namespace Moonforge.Engine.Drawing;

/// <summary>Fades everything on and below its object, and can keep the pointer away from it.</summary>
public sealed class CanvasGroup : Component
{
    public float Alpha { get; set => Set(ref field, value); } = 1;

    /// <summary>Whether anything in here takes the pointer; when not, taps go through to what lies behind.</summary>
    public bool TakesPointers { get; set; } = true;

    /// <summary>Whether the controls in here can be used.</summary>
    public bool Interactable { get; set; } = true;

    protected override void OnValueChanged() => Redraw.Request();
}
