using System.Numerics;
using Moonforge.Content;
using Moonforge.Engine.Animation;
using Moonforge.Engine.Drawing;
using Moonforge.Engine.Input;
using Moonforge.Engine.Scene;
using Moonforge.Engine.Templates;

namespace Moonforge.Services;

/// <summary>
/// A service's own panel, over everything else. The keys are its own as long as it is open, and Escape closes it.
/// </summary>
public abstract class ServicePanel : Component, IKeyTaker
{
    private const float SmallScale = 0.25f;
    private const float GrowTime = 0.15f;
    private const float FadeTime = 0.2f;

    /// <summary>Dims the game.</summary>
    public Image? Veil;

    public SceneObject? Panel;

    public abstract void OnCloseClick();

    void IKeyTaker.OnKey(Key key)
    {
        if (key == Key.Escape)
            OnCloseClick();
    }

    /// <summary>Puts a panel on the screen, for the caller to fill.</summary>
    protected static T Open<T>()
        where T : ServicePanel
    {
        var panel = TemplateLibrary.Find(typeof(T).Name)!.Copy().GetComponent<T>()!;
        panel.Object.Name = typeof(T).Name;
        var dark = panel.Veil!.Color;
        panel.Veil.Color = dark.WithAlpha(0);
        Tween.Color(panel.Veil, dark, FadeTime).InRealTime();
        panel.Panel!.LocalScale = new Vector2(SmallScale);
        Tween.Scale(panel.Panel, Vector2.One, GrowTime).InRealTime();
        AudioManager.instance.PlayEffect("UI_DialogShow");
        return panel;
    }

    protected override void OnUpdate() => Keyboard.Taker ??= this;

    protected override void OnDisabled()
    {
        if (Keyboard.Taker == this)
            Keyboard.Taker = null;
    }

    /// <summary>First of all the panel goes: what it does may begin the game anew. The veil takes a moment longer.</summary>
    protected void Leave(Action act)
    {
        var canvas = Object;
        Panel!.DestroyNow();
        Veil!.TakesPointers = false;
        Tween.CancelAll(Veil.Object);
        Tween.Color(Veil, Veil.Color.WithAlpha(0), FadeTime).InRealTime().OnDone(canvas.DestroyNow);
        DestroyNow();
        act();
    }
}
