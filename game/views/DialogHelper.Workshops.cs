/*
 * Opens the dialogs about workers and investments. Those for workers and for unlocking go through
 * StackAbout, which logs a warning and gives null when the config is missing. The info dialog of
 * an investment takes a path of its own, because an open one for another building has to close
 * before the new one is stacked.
 */
using Moonforge.Board;
using Moonforge.Production;
using Moonforge.Workers;

namespace Moonforge.Views;

/// <summary>The dialogs of workshops, and of those who run them.</summary>
public static partial class DialogHelper
{
    public static WorkerInfoDialog? DisplayWorkerInfoDialog(WorkerConfig? workerConfig, bool hideCurrentDialog = true)
    {
        var dialog = StackAbout<WorkerInfoDialog>(workerConfig, "worker info dialog", hideCurrentDialog);
        dialog?.Populate(workerConfig);
        return dialog;
    }

    public static WorkerUnlockDialog? DisplayWorkerUnlockDialog(WorkerConfig? workerConfig, bool hideCurrentDialog = true)
    {
        var dialog = StackAbout<WorkerUnlockDialog>(workerConfig, "worker unlock dialog", hideCurrentDialog);
        dialog?.Populate(workerConfig);
        return dialog;
    }

    /// <summary>The board stays sharp behind it.</summary>
    public static WorkerUpgradeDialog? DisplayWorkerUpgradeDialog(WorkerConfig? workerConfig, bool hideCurrentDialog = true)
    {
        var dialog = StackAbout<WorkerUpgradeDialog>(workerConfig, "worker upgrade dialog", hideCurrentDialog, disableBlur: true);
        dialog?.Populate(workerConfig);
        return dialog;
    }

    public static InvestmentUnlockDialog? DisplayInvestmentUnlockDialog(InvestmentConfig? investmentConfig, bool hideCurrentDialog = true)
    {
        var dialog = StackAbout<InvestmentUnlockDialog>(investmentConfig, "investment unlock dialog", hideCurrentDialog);
        dialog?.Populate(investmentConfig);
        return dialog;
    }

    /// <summary>One building at a time: that of another one closes first.</summary>
    public static InvestmentInfoDialog? DisplayInvestmentInfoDialog(InvestmentConfig? investment, bool hideCurrentDialog = true)
    {
        // A null investment returns quietly, before an open dialog is touched.
        if (investment == null)
            return null;
        // Compared by name, so an open dialog of the same building isn't closed here. Skipping the
        // tween avoids waiting for an animation.
        if (ViewManager.instance.activeDialog is InvestmentInfoDialog open && open.investmentName != investment.name)
            open.Close(skipTween: true);
        // Asked after the closing, so a refusal returns null with the other building's dialog
        // already closed.
        if (!InvestmentInfoDialog.CanDisplay())
            return null;
        var dialog = ViewManager.instance.StackDialog<InvestmentInfoDialog>(hideCurrentDialog);
        if (ViewManager.instance.GetGameboard()?.GetInvestmentLocatorByName(investment.name) != null)
            dialog?.Populate(investment);
        return dialog;
    }
}
