using Moonforge.Content;
using Moonforge.Core;
using Moonforge.Engine.Assets;
using Moonforge.Engine.Drawing;
using Moonforge.Engine.Text;
using Moonforge.Engine.UI;
using Moonforge.Platform;

namespace Moonforge.Views;

/// <summary>The common dialog: a title, a message and up to three buttons.</summary>
public partial class ConfirmDialog : BaseDialog
{
    public Label? messageText;

    public Button? acceptButton;
    public Image? acceptButtonBackground;
    public Image? acceptButtonIcon;
    public Label? acceptButtonText;

    public Button? cancelButton;
    public Image? cancelButtonBackground;
    public Image? cancelButtonIcon;
    public Label? cancelButtonText;

    private double m_lastUpdateTime;

    public Options? options { get; private set; }

    /// <summary>Fills the dialog.</summary>
    public virtual void Populate(Options? options)
    {
        this.options = options;
        if (options == null)
        {
            Log.Warning("Options are null.", this);
            return;
        }
        SetAnalyticNavElementName(options.navElementName);
        forceClose = options.forceClose;
        if (options.titleText != null)
            SetTitleText(options.titleText);
        messageText?.Text = options.messageText;
        // An empty line would still take its room.
        messageText?.Object.SetActive(!string.IsNullOrEmpty(options.messageText));
        PopulateAcceptButton(options);
        PopulateCancelButton(options);
        PopulateCloseButton(options);
    }

    public virtual void OnAcceptButtonClick() => Answer("OnAcceptButtonClick", "confirm_button", options?.acceptButtonCallback);

    public virtual void OnCancelButtonClick() => Answer("OnCancelButtonClick", "cancel_button", options?.cancelButtonCallback);

    public override void OnCloseButtonClick()
    {
        if (isClosing)
            return;
        base.OnCloseButtonClick();
        AudioManager.instance.PlayEffect("UI_ButtonTap");
        options?.closeButtonCallback.Raise();
    }

    protected override void OnUpdate()
    {
        if (options is not { updateInterval: > 0, updateCallback: not null } || !GameManager.IsReady())
            return;
        var now = Clock.RealTime;
        if (now <= m_lastUpdateTime + options.updateInterval)
            return;
        m_lastUpdateTime = now;
        options.updateCallback(this);
    }

    /// <summary>The first answer counts: it closes the dialog and calls back.</summary>
    private void Answer(string breadcrumb, string navElementName, Action? callback)
    {
        if (isClosing)
            return;
        LogManager.instance.AddBreadcrumb($"{GetType().Name}:{breadcrumb}");
        TrackNavEvent(AnalyticsHelper.NAV_ACTION_CLICKED, navElementName);
        Close();
        AudioManager.instance.PlayEffect("UI_ButtonTap");
        callback.Raise();
    }

    private void PopulateAcceptButton(Options options)
    {
        SetActive(acceptButton, options.acceptButtonVisible);
        PopulateButton(acceptButtonBackground, options.acceptButtonBackgroundSprite, acceptButtonIcon, options.acceptButtonIconSprite);
        acceptButtonText?.Text = GetButtonText(options.acceptButtonText, "Accept");
    }

    private void PopulateCancelButton(Options options)
    {
        SetActive(cancelButton, options.cancelButtonVisible, suppressDebugLog: !options.cancelButtonVisible);
        PopulateButton(cancelButtonBackground, options.cancelButtonBackgroundSprite, cancelButtonIcon, options.cancelButtonIconSprite);
        cancelButtonText?.Text = GetButtonText(options.cancelButtonText, "Cancel");
        if (!options.cancelButtonVisible && options.cancelButtonCallback != null)
            Log.Warning("Cancel button is invisible, but has a callback registered!", this);
    }

    private void PopulateCloseButton(Options options)
    {
        SetCloseButtonActive(options.closeButtonVisible);
        if (!options.closeButtonVisible && options.closeButtonCallback != null)
            Log.Warning("Close button is invisible, but has a callback registered!", this);
    }

    private void PopulateButton(Image? background, Sprite? backgroundSprite, Image? icon, Sprite? iconSprite)
    {
        if (backgroundSprite != null)
        {
            background?.Sprite = backgroundSprite;
            background?.GetComponent<Button>()?.PressedSprite = SpriteLibrary.Find(backgroundSprite.Name + "Pressed");
        }
        if (iconSprite != null)
            icon?.Sprite = iconSprite;
        icon?.Object.SetActive(iconSprite != null);
    }

    private static string GetButtonText(string? text, string defaultKey) =>
        string.IsNullOrEmpty(text) ? LocalizationManager.instance.GetText(defaultKey) : text;
}
