using Moonforge.Core;
using Moonforge.Economy;
using Moonforge.Views;

namespace Moonforge.Shop;

/// <summary>What is sure to be in a chest, and what it comes to.</summary>
public sealed class ChestContents : BaseBehaviour
{
    public RewardCellLayout? workersRewardCellLayout;
    public SceneObject? workersTitle;
    public RewardCellLayout? resourcesRewardCellLayout;
    public SceneObject? resourcesTitle;

    public void Populate(PackRewards? pack)
    {
        Show(workersRewardCellLayout, workersTitle, RewardHelper.CombineRewards(pack?.GetPackGuaranteedRewardDatas()));
        Show(resourcesRewardCellLayout, resourcesTitle, pack?.GetPackRewardDatas());
    }

    private void Show(RewardCellLayout? layout, SceneObject? title, List<IReward>? rewards)
    {
        layout?.PopulateCells(rewards, sort: true);
        layout?.Object.SetActive(rewards is { Count: > 0 });
        title?.SetActive(rewards is { Count: > 0 });
    }
}
