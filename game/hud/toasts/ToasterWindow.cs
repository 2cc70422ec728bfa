using System.Numerics;
using Halvix;
using Moonforge.Content;
using Moonforge.Core;
using Moonforge.Engine.Animation;
using Moonforge.Engine.Assets;
using Moonforge.Engine.Drawing;
using Moonforge.Engine.Text;
using Moonforge.Views;

namespace Moonforge.Hud;

/// <summary>A note that slides in, stays for a moment and goes. A tap sends it away.</summary>
public sealed class ToasterWindow : BaseBehaviour
{
    public const float WINDOW_HIDE_TWEEN_Y = 300;
    public const string MAIN_SCREEN_NAME = "MainScreen";

    public CanvasGroup? canvasGroup;
    public Label? titleText;
    public Label? descriptionText;
    public Image? icon;
    public float tweenInTime = 0.5f;
    public float tweenOutTime = 0.5f;

    /// <summary>Where it stands on devices whose upper edge can't be used.</summary>
    public float iPhoneXTopOffset = -80;

    private float m_displayTimer;
    private Options? m_shown;

    public enum ToasterState
    {
        /// <summary>Waits for a screen that lets it come.</summary>
        None,
        Ready,
        TweeningIn,
        Displaying,
        TweeningOut,
        Cooldown,
    }

    /// <summary>The next one may come.</summary>
    public event Action? readyEvent;

    public ToasterState state { get; set; } = ToasterState.Ready;

    private static ToasterConfig? config => ConfigManager.instance.GetConfig<ToasterConfig>();

    /// <summary>One that can't come now goes back into the queue.</summary>
    public void ShowToaster(Options options)
    {
        if (!IsToasterEnabled())
            return;
        if (!CanActiveScreenDisplayToaster())
        {
            state = ToasterState.None;
            ViewManager.instance.EnqueueToaster(options);
            return;
        }
        m_shown = options;
        SetText(titleText, options.title);
        SetActive(titleText, !string.IsNullOrEmpty(options.title));
        SetText(descriptionText, options.description);
        SetActive(descriptionText, !string.IsNullOrEmpty(options.description));
        SetSprite(icon, options.sprite);
        SetActive(icon, options.sprite != null);
        TweenIn();
    }

    public void OnClick()
    {
        ResetWindow();
        BecomeReady();
    }

    public static bool IsToasterEnabled() => config?.IsEnabled() == true;

    /// <summary>Behind a dialog or the loading picture nobody would read it, and nothing disturbs a great moment.</summary>
    public static bool CanActiveScreenDisplayToaster() => GameManager.IsReady()
        && ViewManager.instance is { activeDialog: null, isUIBlocked: false }
        && config?.IsScreenInBlackList(ViewManager.instance.activeScreen?.GetType().Name ?? MAIN_SCREEN_NAME) == false;

    protected override void OnCreated() => ResetWindow();

    protected override void OnUpdate()
    {
        if (state is not (ToasterState.Displaying or ToasterState.Cooldown) || ViewManager.instance.activeDialog != null)
            return;
        m_displayTimer += Clock.DeltaTime;
        if (state == ToasterState.Displaying && HasBeenShown())
            TweenOut();
        else if (state == ToasterState.Cooldown && m_displayTimer > config?.cooldownTime)
            BecomeReady();
    }

    /// <summary>A great moment ends it early, and so does a screen that it would cover, or that it is news no more.</summary>
    private bool HasBeenShown() =>
        m_displayTimer > config?.displayTime || !CanActiveScreenDisplayToaster() || m_shown?.isOutdated?.Invoke() == true;

    private void TweenIn()
    {
        ResetWindow();
        SetTakesTaps(true);
        Slide(SystemInfoHelper.CanShowScreenTopBuffer() ? iPhoneXTopOffset : 0, tweenInTime, Easing.OutBounce, ToasterState.Displaying);
        state = ToasterState.TweeningIn;
        AudioManager.instance.PlayEffect("UI_Toast");
    }

    private void TweenOut()
    {
        Slide(WINDOW_HIDE_TWEEN_Y, tweenOutTime, Easing.OutExpo, ToasterState.Cooldown);
        state = ToasterState.TweeningOut;
    }

    private void Slide(float y, float seconds, Easing easing, ToasterState next) =>
        Tween.MoveAnchored(Object, Object.AnchoredPosition with { Y = y }, seconds).Ease(easing).InRealTime().OnDone(() =>
        {
            state = next;
            m_displayTimer = 0;
        });

    private void ResetWindow()
    {
        Tween.CancelAll(Object);
        Object.AnchoredPosition = new Vector2(Object.AnchoredPosition.X, WINDOW_HIDE_TWEEN_Y);
        SetTakesTaps(false);
    }

    private void SetTakesTaps(bool value)
    {
        canvasGroup?.Interactable = value;
        canvasGroup?.TakesPointers = value;
    }

    private void BecomeReady()
    {
        state = ToasterState.Ready;
        readyEvent.Raise();
    }

    public sealed class Options
    {
        public string? title;
        public string? description;
        public Sprite? sprite;

        /// <summary>Whether it's news no more, since the player has seen to it meanwhile.</summary>
        public Func<bool>? isOutdated;
    }
}
