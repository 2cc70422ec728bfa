using Moonforge.Core;
using Moonforge.Engine.Values;
using Moonforge.LiveOps;
using Moonforge.Workers;

namespace Moonforge.Economy;

/// <summary>Grants, merges, expands and words lists of rewards. Entries that are null are passed over.</summary>
public static partial class RewardHelper
{
    public static Color GetRarityColor(RewardRarity rarity) =>
        GetConfig()?.rarityColors?.GetValueOrDefault(rarity) is { Length: > 0 } text && Color.TryParse(text, out var color)
            ? color
            : Color.Clear;

    /// <summary>The configured list of a name. Callers don't change it.</summary>
    public static List<IReward>? GetRewardsFromRewardSet(string? rewardSetName)
    {
        if (string.IsNullOrEmpty(rewardSetName))
            return null;
        var failure = $"Failed to get reward set with name {rewardSetName}; ";
        if (GetConfig() is not { } config)
            Log.Warning($"{failure}{nameof(RewardsConfig)} config is not set in game mode {GameManager.instance.gameMode}");
        else if (config.rewardSets is not { Count: > 0 })
            Log.Warning(failure + "rewardSets is not set");
        else if (config.rewardSets.GetValueOrDefault(rewardSetName) is not { Count: > 0 } rewards)
            Log.Warning(failure + "missing data");
        else
            return rewards;
        return null;
    }

    /// <summary>The rewards of a kind in list order; null when there is none.</summary>
    public static List<T>? GetRewards<T>(IReadOnlyList<IReward>? rewards)
        where T : class =>
        RecordUtil.FindAll<T>(rewards);

    public static T? GetReward<T>(IReadOnlyList<IReward>? rewards)
        where T : class =>
        RecordUtil.Find<T>(rewards);

    public static bool HasReward<T>(IReadOnlyList<IReward>? rewards)
        where T : class =>
        GetRewards<T>(rewards) != null;

    public static ResourceReward? GetResourceReward(IReadOnlyList<IReward>? rewards, string? resourceName) =>
        string.IsNullOrEmpty(resourceName) ? null : GetRewards<ResourceReward>(rewards)?.Find(reward => reward.resourceName == resourceName);

    public static Dictionary<string, double>? GetResourceRewardAmounts(IReadOnlyList<IReward>? rewards)
    {
        Dictionary<string, double>? amounts = null;
        foreach (var reward in GetRewards<ResourceReward>(rewards) ?? [])
        {
            if (reward.amount > 0)
                amounts = ResourceManager.AccumulateResources(amounts, reward.resourceName, reward.amount);
        }
        return amounts;
    }

    public static void ApplyRewards(
        IReadOnlyList<IReward>? rewards, int applicationCount = 1, bool displayMessages = false,
        SceneObject? dooberOriginTransform = null, int modifierIndex = 0)
    {
        if (rewards == null)
            Log.Warning("Cannot apply rewards; rewards are not set");
        foreach (var reward in rewards ?? [])
            reward?.Apply(applicationCount, displayMessages, dooberOriginTransform, modifierIndex);
    }

    /// <summary>The smallest cap of them all.</summary>
    public static int GetRewardLimits(IReadOnlyList<IReward>? rewards) =>
        GetRewards<ILimitedReward>(rewards)?.Min(reward => reward.GetLimit()) ?? int.MaxValue;

    public static bool WithinRewardLimits(IReadOnlyList<IReward>? rewards, int applicationCount = 1) =>
        GetRewards<ILimitedReward>(rewards)?.TrueForAll(reward => reward.IsWithinLimit(applicationCount)) ?? true;

    /// <summary>Merges like rewards into new ones, which follow those that can't be merged.</summary>
    public static List<IReward>? CombineRewards(IReadOnlyList<IReward>? rewards, bool sort = false)
    {
        if (rewards == null)
            return null;
        var result = new List<IReward>();
        var combined = new OrderedDictionary<string, IReward>();
        foreach (var reward in rewards)
        {
            if (reward is not ICombinableReward combinable)
                result.Add(reward);
            else if (combined.TryAdd(combinable.GetCombinableKey(), reward))
                continue;
            else if (combinable.TryCombine(combined[combinable.GetCombinableKey()], out var sum))
                combined[combinable.GetCombinableKey()] = sum;
            else
                Log.Warning("Failed to combine rewards even though keys were identical.");
        }
        result.AddRange(combined.Values);
        return sort ? SortRewards(result) : result;
    }

    /// <summary>Puts the rewards of each kind into their own order. The kinds, which know none, follow as they first appear.</summary>
    public static List<IReward> SortRewards(List<IReward> rewards) =>
        [.. rewards.GroupBy(reward => reward?.GetType()).SelectMany(kind => kind.Order())];

    public static string LocalizeRewards(IReadOnlyList<IReward>? rewards) => Join(rewards, reward => reward.Localize(1));

    public static string SummarizeRewards(IReadOnlyList<IReward>? rewards) => Join(rewards, reward => reward.Summarize());

    public static bool HasWorkerRewardWithRarity(IReadOnlyList<IReward>? rewards, WorkerRarity rarity) =>
        GetRewards<IWorkerCardReward>(rewards)?.Exists(reward =>
            !string.IsNullOrEmpty(reward.GetWorkerName())
            && WorkerManager.instance.GetWorkerRarity(reward.GetWorkerName()!) == rarity) == true;

    public static List<IReward>? GetAppliedRewards(IReward? reward) => GetAppliedRewards(reward == null ? null : [reward]);

    /// <summary>What was really granted: rewards whose outcome was open are replaced by it, behind the others.</summary>
    public static List<IReward>? GetAppliedRewards(IReadOnlyList<IReward>? rewards)
    {
        var work = rewards?.Where(reward => reward != null).ToList();
        if (work is not { Count: > 0 })
            return null;
        var applied = new List<IReward>();
        for (var i = 0; i < work.Count; i++)
        {
            if (work[i] is not BaseIndeterminateReward indeterminate)
                applied.Add(work[i]);
            else if (indeterminate.GetAppliedRewards() is { } outcome)
                work.AddRange(outcome);
            else
                Log.Warning($"Failed to get applied rewards; {indeterminate.GetType().Name} failed to set applied rewards");
        }
        return applied;
    }

    /// <summary>What a loot table can give, for a look at it beforehand.</summary>
    public static List<IReward> GetRewardsFromLootTable(LootTableConfig? lootTableConfig) =>
        [.. (lootTableConfig?.lootOdds ?? []).Select(entry => entry?.loot?.GetReward()).OfType<IReward>()];

    private static RewardsConfig? GetConfig()
    {
        var ofEvent = GameManager.instance.gameMode == GameMode.UserEvent
            ? UserEventManager.instance.activatedTemplate?.GetRewardsConfig()
            : null;
        return ofEvent ?? ConfigManager.instance.GetConfig<RewardsConfig>();
    }

    private static string Join(IReadOnlyList<IReward>? rewards, Func<IReward, string> describe) =>
        string.Join(", ", (rewards ?? []).Where(reward => reward != null).Select(describe).Where(text => !string.IsNullOrEmpty(text)));
}
