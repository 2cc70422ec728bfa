using Moonforge.Economy;
using Moonforge.Views;
using Moonforge.Workers;

namespace Moonforge.Shop;

/// <summary>What was paid for earlier, and has arrived by now.</summary>
public sealed class PurchaseCompletedConfirmDialog : ConfirmDialog
{
    public RewardCellLayout? rewardCellLayout;

    public override void Populate(ConfirmDialog.Options? options)
    {
        base.Populate(options);
        var rewards = (options as Options)?.rewards;
        rewardCellLayout?.PopulateCells(rewards, sort: true);
        rewardCellLayout?.Object.SetActive(rewards is { Count: > 0 });
        // Whoever is new introduces himself as soon as this dialog is closed.
        WorkerManager.instance.SetWorkerUnlockUpgradeTriggerSource(nameof(PurchaseCompletedConfirmDialog));
    }

    public new sealed class Options : ConfirmDialog.Options
    {
        public List<IReward>? rewards;
    }
}
