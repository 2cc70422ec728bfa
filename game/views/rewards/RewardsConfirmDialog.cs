using Moonforge.Economy;
using Moonforge.Engine.Animation;
using Moonforge.Shop;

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
        /// <summary>What was bought, if it was.</summary>
        public IShopItemConfig? shopItemConfig;
        public List<IReward>? rewards;

        /// <summary>The template of the chest that they come in; none is the common one.</summary>
        public SceneObject? chestPrefab;

        /// <summary>Moves the chest; none is the chest's own.</summary>
        public Animator? animator;
    }
}
