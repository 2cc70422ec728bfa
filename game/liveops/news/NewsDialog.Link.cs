/*
 * Offers the way out of the current page and follows it. ShowButtons runs when a page is reached,
 * and HideButtons clears both buttons while the pager moves. A tap on the link is tracked, opens
 * its target and closes the dialog.
 */
using Moonforge.Core;
using Moonforge.Engine.Text;
using Moonforge.Engine.UI;
using Moonforge.Engine.Window;
using Moonforge.Platform;
using Moonforge.Shop;
using Moonforge.Views;

namespace Moonforge.LiveOps;

/// <summary>The way from a page to what it tells of.</summary>
public sealed partial class NewsDialog
{
    private const string LINK_BUTTON_DEFAULT_TEXT_KEY = "NewsLinkButton";
    private const string INBOX = "Inbox";

    public Button? linkButton;
    public Label? linkButtonLabel;

    /// <summary>In place of the other one, on a page that leads nowhere.</summary>
    public Button? continueButton;

    public void OnContinueButtonClick()
    {
        LogManager.instance.AddBreadcrumb($"{nameof(NewsDialog)}:{nameof(OnContinueButtonClick)}");
        Close();
    }

    public void OnLinkButtonClick()
    {
        // No message is current until a page has been reached, and a second tap while the dialog
        // closes must not open the target again.
        if (currentMessage is not { } message || isClosing)
            return;
        AnalyticsHelper.TrackNavActionEvent(nameof(NewsDialog), "LinkButton", message.messageID, AnalyticsHelper.NAV_ACTION_CLICKED);
        LogManager.instance.AddBreadcrumb($"{nameof(NewsDialog)}:{nameof(OnLinkButtonClick)}");
        // A target in the game wins over a web page when a message has both.
        if (!message.HasLink())
            Log.Warning($"No link found for news message {message.messageID}", this);
        else if (message.deepLinkTarget is { Length: > 0 } target)
            GoTo(target);
        else
            Browser.Open(message.externalLinkURL);
        Close();
    }

    private static void GoTo(string target)
    {
        // The order decides: a shop category first, then the inbox, and whatever is left is taken
        // for the name of a screen.
        if (ShopCategory.Contains(target))
            DeepLinkHelper.LoadShopScreen(target);
        else if (target == INBOX)
            ViewManager.instance.StackDialog<InboxDialog>()?.Populate(nameof(NewsDialog));
        else
            DeepLinkHelper.LoadScreenByName(target);
    }

    /// <summary>
    /// HasLink switches the two buttons in opposite ways, so they don't show together.
    /// </summary>
    private void ShowButtons(NewsMessageConfig message)
    {
        linkButton?.Object.SetActive(message.HasLink());
        continueButton?.Object.SetActive(!message.HasLink());
        linkButtonLabel?.Text = GetText(message.linkButtonTextKey, LINK_BUTTON_DEFAULT_TEXT_KEY);
    }

    private void HideButtons()
    {
        linkButton?.Object.SetActive(false);
        continueButton?.Object.SetActive(false);
    }
}
