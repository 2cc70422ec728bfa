using Moonforge.Engine.Animation;
using Moonforge.Engine.Drawing;
using Moonforge.Engine.Input;
using Moonforge.Engine.Scene;
using Moonforge.Engine.Templates;
using Moonforge.Engine.UI;

namespace Moonforge.Services;

/// <summary>Lies over the whole game, which goes on below it. The keys are its own as long as it is open.</summary>
public abstract class AdPanel : Component, IKeyTaker
{
    private const float FadeTime = 0.25f;

    public CanvasGroup? Fading;

    private Action? _onClosed;

    /// <summary>A tap on the cross, or Escape.</summary>
    public abstract void OnCloseClick();

    void IKeyTaker.OnKey(Key key)
    {
        if (key == Key.Escape)
            OnCloseClick();
    }

    protected static T Open<T>(Action onClosed)
        where T : AdPanel
    {
        var panel = TemplateLibrary.Find(typeof(T).Name)!.Copy().GetComponent<T>()!;
        panel.Object.Name = typeof(T).Name;
        panel._onClosed = onClosed;
        panel.Fading!.Alpha = 0;
        Tween.Alpha(panel.Fading, 1, FadeTime).InRealTime();
        return panel;
    }

    protected override void OnUpdate() => Keyboard.Taker ??= this;

    protected override void OnDisabled()
    {
        if (Keyboard.Taker == this)
            Keyboard.Taker = null;
    }

    protected void Close()
    {
        Object.DestroyNow();
        _onClosed?.Invoke();
    }
}
