using Moonforge.Core;
using Moonforge.Economy;
using Moonforge.Session;
using Moonforge.Shop;

namespace Moonforge.Collections;

/// <summary>Things of a box can reach the player by another road. Then the box has fewer of them.</summary>
public sealed partial class GachaBoxManager
{
    private readonly HashSet<string> m_gachaBoxesToOmitWhenSyncingForWorkerXPCompletion = [];

    /// <summary>The box that gives a reward to who empties it.</summary>
    public GachaBoxConfig? GachaBoxConfigWithCompletedReward(IGachaBoxReward? reward) => reward == null
        ? null
        : gachaBoxConfigs.Find(box => box.completionItem?.reward?.GetIdentifier() == reward.GetIdentifier());

    /// <summary>The first box open to the player that holds a reward, and the thing in it.</summary>
    public void GetGachaBoxAndItemConfigWithReward(
        IGachaBoxReward? reward, out GachaBoxConfig? gachaBoxConfig, out GachaBoxItemConfig? gachaBoxItemConfig)
    {
        gachaBoxConfig = reward == null
            ? null
            : gachaBoxConfigs.Find(box => box.IsEnabled() && box.GetBoxItemConfigByRewardIdentifier(reward) != null);
        gachaBoxItemConfig = gachaBoxConfig?.GetBoxItemConfigByRewardIdentifier(reward);
    }

    public GachaBoxConfig? GetGachaBoxConfigByItemRewardIdentifier(IGachaBoxReward? reward)
    {
        GetGachaBoxAndItemConfigWithReward(reward, out var box, out _);
        return box;
    }

    /// <summary>Takes a reward out of its box that was granted elsewhere. Who granted it has shown it too.</summary>
    public void SyncGachaBoxAndDisplayRewardsDialog(IGachaBoxReward? reward)
    {
        if (reward == null)
        {
            Log.Warning("Cannot process gacha box reward; gachaBoxReward object does not implement IGachaBoxReward", this);
            return;
        }
        m_gachaBoxesToOmitWhenSyncingForWorkerXPCompletion.Clear();
        if (GachaBoxConfigWithCompletedReward(reward) is { } completed)
        {
            if (completed.IsEnabled() && GetGachaBox(completed.name) is { } model)
                MarkCompleted(completed, model);
            return;
        }
        GetGachaBoxAndItemConfigWithReward(reward, out var box, out var item);
        if (box != null && GetGachaBox(box.name) is { } pulled)
            CountPull(box, item!, pulled);
        SessionManager.instance.SaveUser();
    }

    /// <summary>Completes the boxes that were emptied by rewards from elsewhere, and lists what the player got for it.</summary>
    public List<IReward> GetGachaBoxCompletedRewardsAfterSync(IReadOnlyList<IReward>? rewards)
    {
        var granted = new List<IReward>();
        foreach (var reward in RewardHelper.GetRewards<IGachaBoxReward>(rewards) ?? [])
        {
            if (gachaBoxConfigs.Find(box => IsEmptiedBy(box, reward)) is { } box
                && CompleteGachaBox(box, GetGachaBox(box.name)!) is { } completionReward)
            {
                granted.Add(completionReward);
            }
        }
        m_gachaBoxesToOmitWhenSyncingForWorkerXPCompletion.Clear();
        return granted;
    }

    private bool IsEmptiedBy(GachaBoxConfig box, IGachaBoxReward reward) =>
        !m_gachaBoxesToOmitWhenSyncingForWorkerXPCompletion.Contains(box.name!)
        && box.completionItem != null && box.IsEnabled() && GetGachaBox(box.name) is { completed: false }
        && box.GetBoxItemConfigByRewardIdentifier(reward) != null && GetPullsLeft(box.name) == 0;

    private void CountPull(GachaBoxConfig box, GachaBoxItemConfig item, GachaBoxModel model)
    {
        model.consecutiveCommonPulls = item.rarity == GachaBoxItemRarity.Common ? model.consecutiveCommonPulls + 1 : 0;
        model.UpdateGachaBoxItemPullCount(item.name, 1);
        if (model.completed || GetPullsLeft(box.name) > 0)
            PurchasableItemConfigHelper.SetLastPurchaseTimer(box, TimeManager.instance.GetServerTime());
        else
            CompleteGachaBox(box, model);
    }
}
