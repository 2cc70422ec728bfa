/*
 * Opens the dialogs for news, help and user events. Each method asks the view manager to stack its
 * dialog, fills it if there is one and returns it. Null means that it could not be stacked, so
 * callers have to check the result before they use it.
 */
using Moonforge.LiveOps;

namespace Moonforge.Views;

/// <summary>The dialogs of events, news and help.</summary>
public static partial class DialogHelper
{
    public static NewsDialog? DisplayNewsDialog(List<NewsMessageConfig>? messages, bool hideCurrentDialog = true)
    {
        var dialog = ViewManager.instance.StackDialog<NewsDialog>(hideCurrentDialog);
        // A missing list goes on as null; it doesn't keep the dialog from opening.
        dialog?.Populate(messages);
        return dialog;
    }

    public static GameHelpDialog? DisplayGameHelpDialog(string? page = null, bool disablePagination = false)
    {
        // Callers have no say here: StackDialog's own default hides the dialog below.
        var dialog = ViewManager.instance.StackDialog<GameHelpDialog>();
        dialog?.Populate(page, disablePagination);
        return dialog;
    }

    public static UserEventInfoDialog? DisplayUserEventInfoDialog(bool hideCurrentDialog = true)
    {
        var dialog = ViewManager.instance.StackDialog<UserEventInfoDialog>(hideCurrentDialog);
        dialog?.Populate();
        return dialog;
    }

    public static UserEventMilestonesDialog? DisplayUserEventMilestonesDialog(bool hideCurrentDialog = true)
    {
        var dialog = ViewManager.instance.StackDialog<UserEventMilestonesDialog>(hideCurrentDialog);
        dialog?.Populate();
        return dialog;
    }

    public static UserEventFAQDialog? DisplayUserEventFAQDialog(bool hideCurrentDialog = true)
    {
        var dialog = ViewManager.instance.StackDialog<UserEventFAQDialog>(hideCurrentDialog);
        dialog?.Populate();
        return dialog;
    }

    public static UserEventCompleteDialog? DisplayUserEventCompleteDialog(
        UserEventCompleteDialog.Options? options, bool hideCurrentDialog = true)
    {
        var dialog = ViewManager.instance.StackDialog<UserEventCompleteDialog>(hideCurrentDialog);
        // The options are not checked first, so null reaches Populate without a warning from here.
        dialog?.Populate(options);
        return dialog;
    }
}
