/*
 * Covers the way from one crater to the next: the barrier, the prestige confirmation and two
 * information dialogs. CreateBarrierDialog either decides the prestige at once or builds options
 * for DisplayBarrierDialog, which also tells the prestige manager about the dialog. The other
 * methods stack a dialog, fill it and return it, or return null when none could be stacked.
 */
using Moonforge.Content;
using Moonforge.Core;
using Moonforge.Prestige;

namespace Moonforge.Views;

/// <summary>The dialogs of a crater, and of the way to the next one.</summary>
public static partial class DialogHelper
{
    /// <summary>Where the town goes next; the caller says what happens then.</summary>
    public static PrestigeConfirmDialog? DisplayPrestigeConfirmDialog(ConfirmDialog.Options? options, bool hideCurrentDialog = false) =>
        Display<PrestigeConfirmDialog, ConfirmDialog.Options>(options, "confirm dialog", hideCurrentDialog, confirm =>
        {
            // Both texts replace whatever the caller had put into the options; the callbacks stay
            // the caller's.
            confirm.titleText = LocalizationManager.instance.GetPrefixedText("ConfirmTitle_", "Prestige");
            confirm.messageText = LocalizationManager.instance.GetPrefixedText("InfoMessage_", "CurrentPrestigeLevelLabel");
            SetButtons(confirm, close: true, cancel: false);
        });

    /// <summary>What the ice asks for. At an event there is none.</summary>
    public static void CreateBarrierDialog()
    {
        if (GameManager.instance.gameMode == GameMode.UserEvent)
        {
            // There is no dialog to wait for, so the decision that otherwise hangs on the accept
            // button is made right away.
            PrestigeManager.instance.DecidePrestige();
            return;
        }
        DisplayBarrierDialog(new BarrierDialog.Options
        {
            titleText = LocalizationManager.instance.GetPrefixedText("ConfirmTitle_", "Barrier"),
            messageText = LocalizationManager.instance.GetPrefixedText("ConfirmMessage_", PrestigeManager.instance.CanPrestige() ? "BarrierReady" : "Barrier"),
            acceptButtonCallback = PrestigeManager.instance.DecidePrestige,
        });
    }

    /// <summary>It always takes the place of the dialog below.</summary>
    public static BarrierDialog? DisplayBarrierDialog(BarrierDialog.Options? options)
    {
        var dialog = StackAbout<BarrierDialog>(options, "confirm dialog", hideCurrentDialog: true);
        if (dialog == null)
            return null;
        dialog.Populate(options);
        // Comes after Populate, so the manager receives a dialog that is already filled. It isn't
        // told when none was stacked.
        PrestigeManager.instance.OnBarrierDialog(dialog);
        return dialog;
    }

    public static SoftWallInfoDialog? DisplaySoftWallInfoDialog(bool hideCurrentDialog = true)
    {
        var dialog = ViewManager.instance.StackDialog<SoftWallInfoDialog>(hideCurrentDialog);
        dialog?.Populate();
        return dialog;
    }

    public static DistrictMultiplierDialog? DisplayDistrictMultiplierDialog(bool hideCurrentDialog = true)
    {
        var dialog = ViewManager.instance.StackDialog<DistrictMultiplierDialog>(hideCurrentDialog);
        dialog?.Populate();
        return dialog;
    }
}
