using Halvix;
using Moonforge.Content;
using Moonforge.Core;
using Moonforge.Engine.Animation;
using Moonforge.Engine.Drawing;
using Moonforge.Engine.Text;
using Moonforge.Engine.UI;
using Moonforge.Engine.Values;
using Moonforge.Platform;

namespace Moonforge.Views;

/// <summary>
/// Base of everything on the dialog stack. Its settings stand in each dialog's template; its hooks tell when it is
/// opened, covered, uncovered and closed.
/// </summary>
public abstract partial class BaseDialog : BaseViewBehaviour
{
    private const double DOUBLE_TAP_TIME = 0.25;

    /// <summary>Seconds for which nobody can have read what he would buy.</summary>
    private const double HASTE = 0.4;

    /// <summary>Added to the place of a dialog that has a <see cref="maxHeight"/>.</summary>
    public float xPositionOffset;
    public float yPositionOffset;

    /// <summary>The largest size; 0 is any.</summary>
    public float maxWidth;
    public float maxHeight;

    /// <summary>The dialog comes and goes at once.</summary>
    public bool tweenDisabled = true;

    /// <summary>The shared frame to put the dialog into.</summary>
    public SceneObject? framePrefab;

    /// <summary>For a dialog without a frame, like the button.</summary>
    public Label? titleText;
    public Button? closeButton;

    /// <summary>A tap beside the dialog doesn't close it.</summary>
    public bool forceClose;

    /// <summary>It closes as soon as the finger comes down beside it.</summary>
    public bool closeOnPress;

    public bool muteSound;
    public bool backgroundEnabled = true;
    public bool fadeInBackground;
    public Color backgroundColor = new(0, 0, 0, 0.78f);

    private string? m_navElementName;
    private double m_shownAt;
    private double m_hastyTapAt;

    /// <summary>A dialog has left the stack.</summary>
    public static event Action<BaseDialog>? OnDialogClosed;

    /// <summary>A dialog was hidden under a new one.</summary>
    public static event Action<BaseDialog>? OnDialogHidden;

    /// <summary>The frame that the dialog sits in.</summary>
    public BaseDialogFrame? frame { get; set; }

    public override SceneObject root => frame.Exists() ? frame.Object : Object;

    /// <summary>It has left the stack.</summary>
    public bool isClosed { get; private set; }

    /// <summary>A close is under way or done: further taps do nothing.</summary>
    public bool isClosing { get; private set; }

    /// <summary>Somebody only says something: all that lies below stays sharp, and can be used.</summary>
    public virtual bool isSpeech => false;

    /// <summary>The second of two quick taps isn't meant for the ground of the dialog that the first one opened.</summary>
    private bool isDoubleTap => Clock.RealTime - m_shownAt < DOUBLE_TAP_TIME;

    /// <summary>Another dialog stays in view below it.</summary>
    internal bool coversAnother { get; set; }

    public void Show(bool isUnstacking = false, bool isClosingActiveDialog = false)
    {
        if (isClosing)
            return;
        LogManager.instance.AddBreadcrumb($"{GetType().Name}:Show:{isUnstacking}:{isClosingActiveDialog}");
        m_shownAt = Clock.RealTime;
        EndAnimations();
        SetDialogActive(true);
        if (isUnstacking)
            OnUnstacked();
        else if (tweenDisabled || QualitySettingsHelper.IsLowEndDevice())
            OnOpened();
        else
            PopInAnimation(TWEEN_TIME, isClosingActiveDialog ? TWEEN_TIME : 0, OnOpened);
        if (!muteSound)
            AudioManager.instance.PlayEffect("UI_DialogShow");
    }

    /// <summary>Makes way for a dialog above. One that is still on its way goes unseen.</summary>
    public void Hide(bool forceTweenDisabled)
    {
        // It is on its way out already.
        if (isClosing)
            return;
        if (!isComing && !tweenDisabled && !forceTweenDisabled && !QualitySettingsHelper.IsLowEndDevice())
        {
            // The second of two quick taps isn't meant for what the first one has sent away.
            root.GetComponent<CanvasGroup>()?.TakesPointers = false;
            PopOutAnimation(TWEEN_TIME, 0, OnHidden);
            return;
        }
        EndAnimations();
        OnHidden();
    }

    public void SetTitleText(string? title)
    {
        if (frame.Exists())
            frame.SetTitleText(title);
        else
            titleText?.Text = title;
    }

    public void SetDefaultTitleText()
    {
        var key = "DialogTitle_" + GetType().Name;
        SetTitleText(LocalizationManager.instance.HasText(key) ? LocalizationManager.instance.GetText(key) : "");
    }

    /// <summary>
    /// Locks the dialog while it waits for something. The close buttons stay usable, unless they are to be locked too
    /// (false).
    /// </summary>
    public void DisableSelectableComponents(bool disableCloseButton = true, bool showSpinner = true)
    {
        DisableSelectableComponents(disableCloseButton
            ? [.. new Control?[] { closeButton, frame?.closeButton }.OfType<Control>()]
            : null);
        if (showSpinner)
            SetSpinnerActive(true);
    }

    public override void ReenableSelectableComponents()
    {
        base.ReenableSelectableComponents();
        SetSpinnerActive(false);
    }

    public void OnBackgroundPanelClick()
    {
        if (!forceClose && !isDoubleTap)
            Close();
    }

    public void OnBackgroundPanelPress()
    {
        if (closeOnPress && !isDoubleTap)
            Close();
    }

    /// <summary>Closes the dialog, once. Asked to skip the animation, it goes at once, also in the middle of one.</summary>
    public void Close(bool skipTween = false)
    {
        if (isClosing && skipTween)
            CloseNow();
        if (isClosing)
            return;
        isClosing = true;
        if (isComing)
            Tween.CancelAll(root);
        BeginClosing(skipTween);
    }

    /// <summary>Takes the dialog off the stack in the middle of whatever it does to close.</summary>
    protected internal void CloseNow()
    {
        if (isClosed)
            return;
        isClosing = isClosed = true;
        EndAnimations();
        try
        {
            OnClosed();
        }
        catch (Exception failure)
        {
            // Nobody could close it any more.
            Log.Exception(failure, this);
            ViewManager.instance.CloseDialog(this);
        }
    }

    public virtual void OnCloseButtonClick()
    {
        if (isClosing)
            return;
        TrackNavEvent(AnalyticsHelper.NAV_ACTION_CLICKED, "close_button");
        LogManager.instance.AddBreadcrumb(GetType().Name + ":OnCloseButtonClick");
        Close();
    }

    /// <summary>The dialog is the top one again, and was in view all the time.</summary>
    protected virtual void OnUnstacked() { }

    protected virtual void OnOpened() => TrackNavEvent(AnalyticsHelper.NAV_ACTION_IMPRESSION);

    protected virtual void OnHidden()
    {
        SetDialogActive(false);
        OnDialogHidden.Raise(this);
    }

    /// <summary>How the dialog goes. At its end stands <see cref="CloseNow"/>.</summary>
    protected virtual void BeginClosing(bool skipTween)
    {
        if (skipTween || tweenDisabled)
            CloseNow();
        else
            PopOutAnimation(TWEEN_TIME, 0, CloseNow);
    }

    protected virtual void OnClosed()
    {
        ViewManager.instance.CloseDialog(this);
        OnDialogClosed.Raise(this);
    }

    protected virtual void TrackNavEvent(string action, string? subNavElementName = null, string? content = null)
    {
        var origin = ViewManager.instance.activeScreen?.GetType().Name ?? "Gameboard";
        var element = string.IsNullOrEmpty(m_navElementName) ? GetType().Name : m_navElementName;
        AnalyticsHelper.TrackNavActionEvent(origin, element, subNavElementName, action, content);
    }

    /// <summary>Whether a tap was meant for what was here before, or finds no purse while the game restarts.</summary>
    public bool IsTooEarlyToBuy() => Clock.RealTime - m_shownAt < HASTE || !GameManager.IsReady();

    /// <summary>The same for an offer. There, whoever taps on and on hasn't begun to read.</summary>
    protected bool IsTooEarlyToAnswer()
    {
        var isHasty = Clock.RealTime - Math.Max(m_shownAt, m_hastyTapAt) < HASTE;
        if (isHasty)
            m_hastyTapAt = Clock.RealTime;
        return isHasty || !GameManager.IsReady();
    }

    protected void SetAnalyticNavElementName(string? navElementName = null) => m_navElementName = navElementName;

    protected void SetSpinnerActive(bool value)
    {
        if (frame.Exists())
            frame.SetSpinnerActive(value);
    }

    protected void SetCloseButtonActive(bool active)
    {
        if (frame.Exists())
            frame.SetCloseButtonActive(active);
        else
            closeButton?.Object.SetActive(active);
    }

    protected void SetCloseButtonInteractable(bool interactable)
    {
        if (frame.Exists())
            frame.SetCloseButtonInteractable(interactable);
        else
            closeButton?.Interactable = interactable;
    }

    private void SetDialogActive(bool value)
    {
        frame?.Object.SetActive(value);
        Object.SetActive(value);
    }
}
