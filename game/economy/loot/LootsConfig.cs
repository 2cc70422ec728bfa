/*
 * Holds the loot settings that LootManager reads: the named tables to roll, and rewards looked up
 * by pack name, investment type or prestige level. Each lookup method logs a warning and returns
 * null when its data is missing, so callers must accept null. What it finds is the stored object
 * itself, not a copy, so a change to it would show in later lookups.
 */
using Moonforge.Core;
using Moonforge.Engine.Templates;
using Moonforge.Prestige;
using Moonforge.Production;

namespace Moonforge.Economy;

/// <summary>Everything that chance gives, and the rewards of milestones.</summary>
public class LootsConfig
{
    /// <summary>Rolled in the place of a table that has nothing left to give.</summary>
    [NameOf<LootTableConfig>]
    public string? lootTableNameFallback;

    public List<LootTableConfig>? lootTables;

    public Dictionary<InvestmentType, IReward>? investmentPurchaseReward;

    /// <summary>By prestige level; each holds until the next.</summary>
    public SortedDictionary<int, IReward>? prestigeMilestones;

    public IReward? softWallMilestones;

    /// <summary>Template of the chest that shows the prestige rewards.</summary>
    [TemplateName]
    public string? prestigeChestName;

    public SortedDictionary<int, List<IReward>>? onPrestigeRewards;

    public Dictionary<string, PackRewards>? packRewards;

    public PackRewards? GetPackRewardsWithName(string? name)
    {
        if (string.IsNullOrEmpty(name))
        {
            Log.Warning($"Failed to get {nameof(PackRewards)}; name is not set");
            return null;
        }
        var pack = packRewards?.GetValueOrDefault(name);
        if (pack == null)
            Log.Warning($"Failed to get {nameof(PackRewards)}; data is not set for {name}");
        return pack;
    }

    public IReward? GetInvestmentPurchaseReward(InvestmentType investmentType)
    {
        if (investmentPurchaseReward == null)
            return Fail<IReward>("investmentPurchaseReward is not set");
        // A missing key and a null value both come back as null and lead to the same warning.
        return investmentPurchaseReward.GetValueOrDefault(investmentType)
            ?? Fail<IReward>($"missing data for investment type {investmentType}");
    }

    public IReward? GetPrestigeMilestoneReward(int prestigeLevel)
    {
        // A soft wall level gets its own reward in place of a milestone, even when
        // prestigeMilestones has an entry for that level.
        if (PrestigeManager.instance.GetLevelConfig(prestigeLevel)?.isSoftWall == true)
            return softWallMilestones ?? Fail<IReward>("missing data for soft wall level");
        if (prestigeMilestones == null)
            return Fail<IReward>("prestigeMilestones is not set");
        // With milestones at 1, 10 and 25, level 12 gets the reward of 10, while level 0 finds
        // none and is logged. An entry with a null value is passed over for the one below it.
        return GetLast(prestigeMilestones, prestigeLevel)
            ?? Fail<IReward>($"missing data for prestige level {prestigeLevel}");
    }

    public List<IReward>? GetOnPrestigeDerivedReward(int prestigeLevel)
    {
        if (onPrestigeRewards == null)
            return Fail<List<IReward>>("onPrestigeRewards is not set");
        // Follows the same rule as the milestones, but a level holds a list, and soft walls play
        // no part.
        return GetLast(onPrestigeRewards, prestigeLevel)
            ?? Fail<List<IReward>>($"missing data for prestige level {prestigeLevel}");
    }

    /// <summary>The entry of the greatest level that isn't above the given one.</summary>
    private static T? GetLast<T>(SortedDictionary<int, T> byLevel, int prestigeLevel)
        where T : class =>
        byLevel.TakeWhile(entry => entry.Key <= prestigeLevel).LastOrDefault(entry => entry.Value != null).Value;

    /// <summary>
    /// Returns null as T, so that a lookup can log and give up within one expression.
    /// </summary>
    private static T? Fail<T>(string reason)
        where T : class
    {
        var wanted = typeof(T) == typeof(IReward) ? nameof(IReward) : $"list of {nameof(IReward)}";
        Log.Warning($"Failed to get {wanted}; {reason}");
        return null;
    }
}
