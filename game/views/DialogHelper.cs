using Moonforge.Tutorials;

namespace Moonforge.Views;

/// <summary>Opens every kind of dialog: puts it on the stack and fills it.</summary>
public static class DialogHelper
{
    public static NarratorConfirmDialog? DisplayNarratorAlertDialog(
        NarratorConfirmDialog.Options? options, bool hideCurrentDialog = true)
    {
        if (options == null)
        {
            Log.Warning("Unable to display narrator alert dialog; options is null.");
            return null;
        }
        var dialog = ViewManager.instance.StackDialog<NarratorConfirmDialog>(hideCurrentDialog);
        if (!dialog.Exists())
            return null;
        options.closeButtonVisible = false;
        options.cancelButtonVisible = false;
        options.narratorOptions ??= CommonNarrator.DEFAULT_NEUTRAL;
        dialog.Populate(options);
        return dialog;
    }

    public static RewardsConfirmDialog? DisplayRewardConfirmDialog(RewardsConfirmDialog.Options? options, bool hideCurrentDialog = true)
    {
        if (options == null)
        {
            Log.Warning("Unable to display confirm dialog; options is null.");
            return null;
        }
        var dialog = ViewManager.instance.StackDialog<RewardsConfirmDialog>(hideCurrentDialog);
        if (!dialog.Exists())
            return null;
        options.closeButtonVisible = true;
        options.cancelButtonVisible = false;
        options.forceClose = true;
        dialog.Populate(options);
        return dialog;
    }
}
