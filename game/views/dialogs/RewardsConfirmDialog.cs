using Moonforge.Economy;

namespace Moonforge.Views;

/// <summary>The common dialog with a list of rewards.</summary>
public class RewardsConfirmDialog : ConfirmDialog
{
    public RewardCellLayout? rewardCellLayout;

    public override void Populate(ConfirmDialog.Options? options)
    {
        base.Populate(options);
        if (rewardCellLayout.Exists() && options is Options { rewards: { } rewards })
            rewardCellLayout.PopulateCells(RewardHelper.CombineRewards(rewards, sort: false), sort: true);
    }

    public new class Options : ConfirmDialog.Options
    {
        public List<IReward>? rewards;

        /// <summary>The template of the chest that they come in.</summary>
        public SceneObject? chestPrefab;
    }
}
