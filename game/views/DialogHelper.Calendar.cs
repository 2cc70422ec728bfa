using Moonforge.Collections;

namespace Moonforge.Views;

/// <summary>The daily calendar, and what explains it.</summary>
public static partial class DialogHelper
{
    public static ExpeditionDialog? DisplayExpeditionDialog(bool hideCurrentDialog = false)
    {
        var dialog = ViewManager.instance.StackDialog<ExpeditionDialog>(hideCurrentDialog);
        dialog?.Populate();
        return dialog;
    }

    public static DailyRewardMilestoneInfoDialog? DisplayMilestoneInfoDialog(bool hideCurrentDialog = true)
    {
        var dialog = ViewManager.instance.StackDialog<DailyRewardMilestoneInfoDialog>(hideCurrentDialog);
        dialog?.Populate();
        return dialog;
    }

    public static DailyRewardStreakInfoDialog? DisplayStreakInfoDialog(bool hideCurrentDialog = true)
    {
        var dialog = ViewManager.instance.StackDialog<DailyRewardStreakInfoDialog>(hideCurrentDialog);
        dialog?.Populate();
        return dialog;
    }
}
