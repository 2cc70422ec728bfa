/*
 * Stacks dialogs, fills them and hands them back, and holds the helpers that the other dialog
 * methods share. Most dialogs built on ConfirmDialog go through Display: StackAbout refuses null
 * options, a callback then adjusts the options, and Populate comes last. Greetings and narrator
 * speeches have their own paths, since they must first deal with a dialog that is already open.
 * Nothing is kept here between calls; which dialog is open is known to the view manager. A null
 * result means that no dialog was shown, so callers have to allow for it.
 */
using System.Runtime.CompilerServices;
using Moonforge.Content;
using Moonforge.Core;
using Moonforge.Hud;
using Moonforge.Platform;
using Moonforge.Production;
using Moonforge.Shop;
using Moonforge.Trophies;
using Moonforge.Tutorials;

namespace Moonforge.Views;

/// <summary>
/// Opens every kind of dialog: puts it on the stack and fills it. The buttons that a kind of dialog always has or never
/// has are written into the caller's options.
/// </summary>
public static partial class DialogHelper
{
    private const string QIRO_SIGN_INVITE_NARRATOR_KEY = "PivoraLoginNarratorPrompt";
    private const string QIRO_SIGN_INVITE_DENIAL_RESPONSE_KEY = "PivoraLoginNarratorDeclineResponse";

    /// <summary>A question. It always takes the place of the dialog below.</summary>
    public static ConfirmDialog? DisplayConfirmDialog(ConfirmDialog.Options? options) =>
        Display<ConfirmDialog, ConfirmDialog.Options>(options, "confirm dialog", hideCurrentDialog: true);

    /// <summary>A message whose only button closes it.</summary>
    public static ConfirmDialog? DisplayAlertDialog(
        string? title, string? message, Action? onAccept = null, bool hideCurrentDialog = false, bool forceClose = false)
    {
        var options = new ConfirmDialog.Options
        {
            titleText = title,
            messageText = message,
            acceptButtonCallback = onAccept,
            forceClose = forceClose,
        };
        // No callback for the buttons is passed, so close and cancel stay as the new options have
        // them by default.
        return Display<ConfirmDialog, ConfirmDialog.Options>(options, "alert dialog", hideCurrentDialog);
    }

    /// <summary>A message by its text key.</summary>
    public static ConfirmDialog? DisplayAlertDialog(
        string key, Dictionary<string, string>? replacements = null, Action? onAccept = null, bool forceClose = false)
    {
        var texts = LocalizationManager.instance;
        // The second argument is a string, so this calls the overload above and not itself.
        // hideCurrentDialog isn't offered to callers of this one and stays false.
        return DisplayAlertDialog(
            texts.GetPrefixedText("AlertTitle_", key, replacements),
            texts.GetPrefixedText("AlertMessage_", key, replacements),
            onAccept,
            forceClose: forceClose);
    }

    /// <summary>
    /// Close is shown and cancel hidden, whatever the caller had set.
    /// </summary>
    public static ConfirmDialog? DisplayAcceptDialog(ConfirmDialog.Options? options, bool hideCurrentDialog = false) =>
        Display<ConfirmDialog, ConfirmDialog.Options>(
            options, "accept dialog", hideCurrentDialog, accept => SetButtons(accept, close: true, cancel: false));

    public static ResourceConsumptionConfirmationDialog? DisplayResourceConsumptionConfirmDialog(
        ResourceConsumptionConfirmationDialog.Options? options, bool hideCurrentDialog = false) =>
        Display<ResourceConsumptionConfirmationDialog, ResourceConsumptionConfirmationDialog.Options>(
            options, "confirm dialog", hideCurrentDialog, confirm => SetButtons(confirm, close: true, cancel: true));

    /// <summary>
    /// The greeting after a time away. It comes over no other dialog; one that is still open tells of all the time. Until
    /// a newcomer knows how the town works, there is none.
    /// </summary>
    public static WelcomeBackDialog? DisplayWelcomeBackDialog(WelcomeBackDialog.Options? options, bool hideCurrentDialog = false)
    {
        // This method doesn't go through StackAbout, so it makes the null check and the warning
        // itself.
        if (options == null)
        {
            Log.Warning($"Unable to display {nameof(WelcomeBackDialog)}; options is null.");
            return null;
        }
        if (!TutorialManager.instance.IsIntroductionFTUEFinished())
            return null;
        var views = ViewManager.instance;
        // What more of it costs has changed, so the greeting has to ask again.
        (views.activeDialog as ResourceConsumptionConfirmationDialog)?.Close(skipTween: true);
        // An open greeting takes in the new options instead of a second one being stacked. The
        // event greeting is a kind of WelcomeBackDialog and matches too. One that is closing
        // doesn't match; while it is still the active dialog, the next check returns null.
        if (views.activeDialog is WelcomeBackDialog { isClosing: false } open)
        {
            open.Add(options);
            return open;
        }
        // Whatever else is on top wins: the new greeting is dropped, and nothing here tries again
        // later.
        if (views.activeDialog != null)
            return null;
        // Game modes other than the default one get the event greeting. Both are filled with the
        // same options.
        var dialog = GameManager.instance.gameMode == GameMode.Default
            ? views.StackDialog<WelcomeBackDialog>(hideCurrentDialog)
            : views.StackDialog<WelcomeBackEventDialog>(hideCurrentDialog);
        dialog?.Populate(options);
        return dialog;
    }

    public static RewardsConfirmDialog? DisplayRewardConfirmDialog(RewardsConfirmDialog.Options? options, bool hideCurrentDialog = true) =>
        Display<RewardsConfirmDialog, RewardsConfirmDialog.Options>(options, "confirm dialog", hideCurrentDialog, rewards =>
        {
            SetButtons(rewards, close: true, cancel: false);
            // Written after the caller's own choice, so a false from there is overwritten.
            rewards.forceClose = true;
        });

    /// <summary>
    /// Close and cancel are both hidden, so of the three buttons only accept can be left to answer
    /// with.
    /// </summary>
    public static NarratorConfirmDialog? DisplayNarratorAlertDialog(
        NarratorConfirmDialog.Options? options, bool hideCurrentDialog = false) =>
        Display<NarratorConfirmDialog, NarratorConfirmDialog.Options>(
            options, "narrator alert dialog", hideCurrentDialog, alert => SetButtons(alert, close: false, cancel: false));

    /// <summary>
    /// Builds the options and hands them to the overload above, which hides close and cancel.
    /// Without narrator options the neutral default speaks.
    /// </summary>
    public static NarratorConfirmDialog? DisplayNarratorAlertDialog(
        string? message, NarratorPanel.Options? narratorOptions = null, Action? onAccept = null, bool hideCurrentDialog = false)
    {
        var options = new NarratorConfirmDialog.Options
        {
            messageText = message,
            acceptButtonCallback = onAccept,
            narratorOptions = narratorOptions ?? CommonNarrator.DEFAULT_NEUTRAL,
        };
        return DisplayNarratorAlertDialog(options, hideCurrentDialog);
    }

    public static NarratorConfirmDialog? DisplayNarratorAcceptDialog(
        NarratorConfirmDialog.Options? options, bool hideCurrentDialog = false) =>
        Display<NarratorConfirmDialog, NarratorConfirmDialog.Options>(
            options, "narrator accept dialog", hideCurrentDialog, accept => SetButtons(accept, close: true, cancel: false));

    public static NarratorConfirmDialog? DisplayNarratorConfirmDialog(
        NarratorConfirmDialog.Options? options, bool hideCurrentDialog = true) =>
        Display<NarratorConfirmDialog, NarratorConfirmDialog.Options>(
            options, "narrator confirm dialog", hideCurrentDialog, confirm => SetButtons(confirm, close: true, cancel: true));

    /// <summary>Somebody speaks. Whoever did so before has had his say.</summary>
    public static NarratorDialog? DisplayNarratorDialog(NarratorDialog.Options? options, bool hideCurrentDialog = false)
    {
        // Checked before the current speech is closed, so a call with null leaves that speaker
        // alone.
        if (options == null)
        {
            Log.Warning("Unable to display narrator dialog; options is null.");
            return null;
        }
        // Has to come before the stacking: afterwards, speech could already be the new dialog, and
        // that one would be closed.
        ViewManager.instance.speech?.Close(skipTween: true);
        var dialog = ViewManager.instance.StackDialog<NarratorDialog>(hideCurrentDialog);
        dialog?.Populate(options);
        return dialog;
    }

    /// <summary>Asks a guest to sign in. Whoever doesn't want to is told that there is no hurry.</summary>
    public static NarratorConfirmDialog? DisplayQiroSignInviteNarratorDialog(bool hideCurrentDialog = true)
    {
        var texts = LocalizationManager.instance;
        // Cancel and close both lead to Decline, so either way of refusing gets the same answer.
        // hideCurrentDialog counts for the invitation alone.
        return DisplayNarratorConfirmDialog(
            new()
            {
                messageText = texts.GetText(QIRO_SIGN_INVITE_NARRATOR_KEY),
                narratorOptions = CommonNarrator.PROSPECTOR_NEUTRAL,
                acceptButtonText = texts.GetText("Login"),
                acceptButtonCallback = PivoraManager.instance.ShowRegistrationBox,
                cancelButtonText = texts.GetText("Later"),
                cancelButtonCallback = Decline,
                closeButtonCallback = Decline,
            },
            hideCurrentDialog);

        // Being static, it captures nothing and looks up its text when it runs. The answer hides
        // the dialog below even if the invitation was opened without doing so.
        static void Decline() => DisplayNarratorDialog(
            new()
            {
                message = LocalizationManager.instance.GetText(QIRO_SIGN_INVITE_DENIAL_RESPONSE_KEY),
                narratorOptions = CommonNarrator.PROSPECTOR_NEUTRAL,
            },
            hideCurrentDialog: true);
    }

    /// <summary>A story in pictures, over the sharp board.</summary>
    public static T? DisplayComicDialog<T>(ComicDialog.Options options)
        where T : ComicDialog
    {
        // hideCurrentDialog is left out, so StackDialog's default hides the dialog below.
        var dialog = ViewManager.instance.StackDialog<T>(disableBlur: true);
        dialog?.Populate(options);
        return dialog;
    }

    public static LoadingDialog? DisplayLoadingDialog(bool hideCurrentDialog = true)
    {
        var dialog = ViewManager.instance.StackDialog<LoadingDialog>(hideCurrentDialog);
        dialog?.Populate();
        return dialog;
    }

    public static ProgressionLeaderboardDialog? DisplayProgressionLeaderboardDialog(bool hideCurrentDialog = true)
    {
        var dialog = ViewManager.instance.StackDialog<ProgressionLeaderboardDialog>(hideCurrentDialog);
        dialog?.Populate();
        return dialog;
    }

    public static LanguageSelectDialog? DisplayLanguageSelectDialog(bool hideCurrentDialog = true)
    {
        var dialog = ViewManager.instance.StackDialog<LanguageSelectDialog>(hideCurrentDialog);
        dialog?.Populate();
        return dialog;
    }

    /// <summary>
    /// Writes into the very object that the caller passed in. The caller's values are lost, and
    /// options that are used a second time carry these along.
    /// </summary>
    private static void SetButtons(ConfirmDialog.Options options, bool close, bool cancel)
    {
        options.closeButtonVisible = close;
        options.cancelButtonVisible = cancel;
    }

    /// <summary>
    /// The common path for dialogs built on ConfirmDialog. setButtons may change more than buttons:
    /// the prestige confirmation also sets its texts there, and the rewards dialog its forceClose.
    /// </summary>
    private static TDialog? Display<TDialog, TOptions>(
        TOptions? options, string kind, bool hideCurrentDialog, Action<TOptions>? setButtons = null)
        where TDialog : ConfirmDialog
        where TOptions : ConfirmDialog.Options
    {
        // Null options and a dialog that can't be stacked both give null, so past the next check
        // the options are known to exist.
        var dialog = StackAbout<TDialog>(options, kind, hideCurrentDialog);
        if (dialog == null)
            return null;
        // Has to run before Populate, which is handed the finished options. When no dialog was
        // stacked, the caller's options stay untouched.
        setButtons?.Invoke(options!);
        dialog.Populate(options);
        return dialog;
    }

    /// <summary>Puts a dialog about something on the stack; about nothing there is none.</summary>
    private static T? StackAbout<T>(
        object? subject, string kind, bool hideCurrentDialog, bool disableBlur = false, [CallerArgumentExpression(nameof(subject))] string? name = null)
        where T : BaseDialog
    {
        // The language fills in name with the source text of the subject argument, so calls should
        // leave it out. DisplayWorkerInfoDialog(null) logs "Unable to display worker info dialog;
        // workerConfig is null."; calls through Display report "options".
        if (subject != null)
            return ViewManager.instance.StackDialog<T>(hideCurrentDialog, disableBlur);
        // Only a missing subject is logged here. When the view manager has no place for the
        // dialog, null comes back without this warning.
        Log.Warning($"Unable to display {kind}; {name} is null.");
        return null;
    }
}
