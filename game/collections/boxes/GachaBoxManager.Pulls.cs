using Moonforge.Content;
using Moonforge.Core;
using Moonforge.Economy;
using Moonforge.LiveOps;
using Moonforge.Platform;
using Moonforge.Session;
using Moonforge.Shop;
using Moonforge.Views;
using Moonforge.Workers;

namespace Moonforge.Collections;

/// <summary>Takes things out of a box.</summary>
public sealed partial class GachaBoxManager
{
    /// <summary>How likely each thing is to come with the next pull, by its name, from 0 to 1. What isn't there can't come.</summary>
    public Dictionary<string, double> GetNextPullOdds(GachaBoxConfig? box, bool nonCommonPull = false)
    {
        if (box == null || GetGachaBox(box.name) is not { } model)
            return [];
        var shares = new GachaBoxPool(box, model).GetShares(nonCommonPull);
        var sum = (double)shares.Sum(entry => entry.share);
        return shares.ToDictionary(entry => entry.item.name!, entry => entry.share / sum);
    }

    /// <summary>
    /// Pulls so often, or as often as there is something left, and grants what comes. How often it was; 0 when it was refused.
    /// Whether the box is open to the player is for the caller to ask.
    /// </summary>
    /// <param name="nonCommonPull">Nothing common comes as long as there is something better.</param>
    public int PullGachaBox(GachaBoxConfig? boxConfig, int requestedPulls, bool isFree = false, bool nonCommonPull = false)
    {
        if (boxConfig == null)
            return Refuse("box config is null.");
        if (boxConfig.boxItems is not { Count: > 0 })
            return Refuse("no box items are defined.");
        if (requestedPulls < 1)
            return Refuse("requested pulls is <= 0.");
        if (GetGachaBox(boxConfig.name) is not { } model)
            return Refuse($"box model is null in {boxConfig.gameMode} mode.");
        if (!isFree && GetTotalCostForPullAmount(boxConfig, requestedPulls)?.Check() == false)
            return RefuseCosts();

        var pool = new GachaBoxPool(boxConfig, model);
        var pulls = Math.Min(requestedPulls, pool.left);
        if (pulls < requestedPulls)
            Log.Info($"{GetType().Name}: requested {requestedPulls} pulls, but only {pulls} pulls left. Capping.", this);
        // Fewer can cost more than a large amount at its lower price.
        var cost = isFree || pulls == 0 ? null : GetTotalCostForPullAmount(boxConfig, pulls);
        if (cost?.Check() == false)
            return RefuseCosts();

        var rewards = Pull(boxConfig, model, pool, pulls, cost, nonCommonPull);
        gachaBoxPulledCallbacks.Raise();
        Reveal(boxConfig, rewards);
        return pulls;
    }

    /// <summary>Grants what was pulled, by the names of the things, and lists it.</summary>
    public List<IReward>? ProcessPullRewards(
        GachaBoxConfig? gachaBoxConfig, GachaBoxModel? gachaBox, OrderedDictionary<string, List<IGachaBoxReward>>? pulledItems)
    {
        if (gachaBoxConfig == null || gachaBox == null || pulledItems == null)
        {
            var missing = gachaBoxConfig == null ? "gachaBoxConfig is" : gachaBox == null ? "gachaBox is" : "pulledItems are";
            Log.Warning($"Cannot process pull reward; {missing} not set", this);
            return null;
        }
        var granted = new List<IReward>();
        foreach (var (name, rewards) in pulledItems)
        {
            if (gachaBoxConfig.GetBoxItemConfig(name) == null)
                Log.Info($"{GetType().Name}: Unable to reward box item {name}, gacha box item config not found.", this);
            else if (rewards is { Count: > 0 })
                granted.AddRange(Grant(gachaBox, name, rewards));
        }
        return granted;
    }

    /// <summary>Grants a thing so many times, and takes as many out of the box.</summary>
    public void GrantPullReward(GachaBoxModel? gachaBox, string? keyName, IReward? reward, int amount)
    {
        if (gachaBox == null || string.IsNullOrEmpty(keyName) || reward == null)
        {
            var missing = gachaBox == null ? "boxModel" : string.IsNullOrEmpty(keyName) ? "keyName" : "reward";
            Log.Warning($"Cannot grant pull reward; {missing} is not set", this);
            return;
        }
        reward.Apply(amount, displayMessage: false, null, 0);
        gachaBox.UpdateGachaBoxItemPullCount(keyName, amount);
    }

    public EconomyAnalyticsEvent? GetBasicEconomyAnalyticEvent(GachaBoxConfig? box)
    {
        if (box == null)
            return null;
        var place = string.IsNullOrEmpty(box.shopCategory) ? "EventLootBox" : "ShopItem-" + box.shopCategory;
        var mode = box.gameMode == GameMode.None ? GameManager.instance.gameMode : box.gameMode;
        var schedule = GameManager.instance.gameMode == GameMode.UserEvent ? UserEventManager.instance.activatedSchedule : null;
        return new()
        {
            type = $"{box.analyticName} - {place} - {mode}LootBox",
            summary = $"{(schedule == null ? "" : schedule.name + " - ")}{box.name}; {box.gameMode}",
            context = box.analyticName,
        };
    }

    /// <summary>Draws, pays, grants and saves. What the player got.</summary>
    private List<IReward> Pull(
        GachaBoxConfig box, GachaBoxModel model, GachaBoxPool pool, int pulls, ResourceCost? cost, bool nonCommonPull)
    {
        var transaction = GetBasicEconomyAnalyticEvent(box)!;
        var pulledItems = Draw(pool, pulls, nonCommonPull);
        transaction.summary += $"; {pulls}; {box.GetTotalBoxPulls() - pool.left}; {box.GetTotalBoxPulls()}; {nonCommonPull}";
        cost?.TryDeduct();
        var rewards = ProcessPullRewards(box, model, pulledItems)!;
        m_gachaBoxesToOmitWhenSyncingForWorkerXPCompletion.Clear();
        if (GetPullsLeft(box.name) > 0)
            PurchasableItemConfigHelper.SetLastPurchaseTimer(box, TimeManager.instance.GetServerTime());
        // Who can have no more of anything hasn't emptied a box by looking at it.
        else if (model.GetTotalPullAmount() > 0 && CompleteGachaBox(box, model) is { } completionReward)
            rewards.Add(completionReward);
        SessionManager.instance.SaveUser();
        AnalyticsHelper.TrackEvent(transaction);
        return rewards;
    }

    private OrderedDictionary<string, List<IGachaBoxReward>> Draw(GachaBoxPool pool, int pulls, bool nonCommonPull)
    {
        var pulledItems = new OrderedDictionary<string, List<IGachaBoxReward>>();
        for (var i = 0; i < pulls; i++)
        {
            var item = pool.Draw(nonCommonPull);
            if (!pulledItems.TryGetValue(item.name!, out var rewards))
                pulledItems[item.name!] = rewards = [];
            if (item.reward != null)
                rewards.Add(item.reward);
            else
                Log.Warning($"Cannot grant reward; {item.name} reward is not set", this);
        }
        return pulledItems;
    }

    private List<IReward> Grant(GachaBoxModel gachaBox, string name, List<IGachaBoxReward> rewards)
    {
        if (rewards[0] is not WorkerCardReward)
        {
            GrantPullReward(gachaBox, name, rewards[0], rewards.Count);
            // What is only known now tells of all that came.
            return rewards[0] is BaseIndeterminateReward ? [rewards[0]] : [.. rewards];
        }
        foreach (var reward in rewards)
            GrantPullReward(gachaBox, name, reward, 1);
        return [.. rewards];
    }

    /// <summary>The box is empty: the player gets what there is for it, once until it is refilled.</summary>
    private IGachaBoxReward? CompleteGachaBox(GachaBoxConfig box, GachaBoxModel model)
    {
        if (box.completionItem?.reward is not { } reward || model.completed)
        {
            var reason = model.completed ? "box is already completed" : "completion item is null";
            Log.Info($"{GetType().Name}: Unable to reward completion item for {box.name}, {reason}.", this);
            return null;
        }
        reward.Apply(1, displayMessage: false, null, 0);
        MarkCompleted(box, model);
        return reward;
    }

    private void MarkCompleted(GachaBoxConfig box, GachaBoxModel model)
    {
        model.completed = true;
        m_gachaBoxesToOmitWhenSyncingForWorkerXPCompletion.Add(box.name!);
        UpdateGachaBoxPurchaseCounters(box);
    }

    private static void Reveal(GachaBoxConfig box, List<IReward> rewards)
    {
        if (RewardHelper.GetAppliedRewards(rewards) is { } applied && box.GetPrefab() is { } chest)
        {
            DialogHelper.DisplayRewardConfirmDialog(new()
            {
                titleText = LocalizationManager.instance.GetPrefixedText("GachaBoxName_", box.name),
                rewards = applied,
                chestPrefab = chest,
            });
        }
    }

    private int RefuseCosts()
    {
        Log.Warning($"{GetType().Name}: Unable to cover pull costs.", this);
        return 0;
    }

    private int Refuse(string reason)
    {
        Log.Warning($"{GetType().Name}: Unable to pull gacha box, {reason}", this);
        return 0;
    }
}
