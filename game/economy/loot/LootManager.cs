/*
 * Turns loot tables into rewards. PreInitialize loads the configuration for the current game mode
 * and has IndexTables file its tables by name, which must happen before a roll by name can find
 * one. A roll drops the entries the player no longer needs, draws one of the rest by weight, asks
 * its loot for a reward and grants it when told to. The overloads by name look up the table and
 * hand over to those that take one, and several rolls repeat the single roll. Pack, investment and
 * prestige rewards are passed through from LootsConfig without a roll here.
 */
using Moonforge.Content;
using Moonforge.Core;
using Moonforge.Production;

namespace Moonforge.Economy;

/// <summary>Rolls the loot tables of the mode that is played.</summary>
public sealed partial class LootManager : ResettableManager<LootManager>
{
    private readonly Dictionary<string, LootTableConfig> lootTableConfigsByName = [];

    public LootsConfig? config { get; private set; }

    public override IEnumerator<Wait> PreInitialize()
    {
        if (LoadConfig() is { } loaded)
            IndexTables(loaded);
        else
            config = null;
        yield return Wait.NextFrame;
    }

    public override IEnumerator<Wait> Initialize()
    {
        // The tables are loaded in PreInitialize; this step only sets the flag, and a second call
        // ends here with a warning.
        if (initialized)
        {
            Log.Warning("already initialized", this);
            yield break;
        }
        initialized = true;
        yield return Wait.NextFrame;
    }

    /// <summary>
    /// Loads on demand while config is null, but doesn't fill the index of names; IndexTables does
    /// that.
    /// </summary>
    public LootsConfig? GetConfig() => config ??= LoadConfig();

    public LootTableConfig? GetLootTableConfig(string? lootTableName)
    {
        // An empty name is warned about, while an unknown one returns null without a message, so
        // callers must handle null.
        if (!string.IsNullOrEmpty(lootTableName))
            return lootTableConfigsByName.GetValueOrDefault(lootTableName);
        Log.Warning("Failed to get loot rule; lootTableName is not set", this);
        return null;
    }

    /// <summary>Whether a table still has something to give.</summary>
    public bool IsLootTableValid(LootTableConfig? lootTableConfig) =>
        lootTableConfig?.lootOdds?.Exists(entry => entry?.IsValid() == true) == true;

    public bool IsLootTableValid(string? lootTableName) => IsLootTableValid(GetLootTableConfig(lootTableName));

    /// <summary>The table without the entries that are used up; null when none is left.</summary>
    public LootTableConfig? GetValidLootTableConfig(LootTableConfig? lootTableConfig)
    {
        // FindAll makes a new list, so the configured table keeps its used-up entries; the entry
        // objects themselves are shared with it.
        var entries = lootTableConfig?.lootOdds?.FindAll(entry => entry?.IsValid() == true);
        return entries is { Count: > 0 } ? new LootTableConfig { name = lootTableConfig!.name, lootOdds = entries } : null;
    }

    /// <summary>One roll, granted when asked.</summary>
    public IReward? RollForReward(LootTableConfig? lootTableConfig, bool apply = true, int modifierIndex = 0)
    {
        if (lootTableConfig == null)
        {
            Log.Warning("Cannot roll for reward; loot table config is null.", this);
            return null;
        }
        // Tried in order: what is left of the table, then the configured fallback, then the table
        // as it stands with its used-up entries, so that a spent table without a fallback can
        // still pay out.
        var table = GetValidLootTableConfig(lootTableConfig) ?? GetLootTableConfig(config?.lootTableNameFallback) ?? lootTableConfig;
        var winner = Draw(table, modifierIndex, out var roll);
        if (winner?.loot == null)
        {
            Log.Error(FormattableString.Invariant($"Failed to roll for loot from table {lootTableConfig.name} with a roll of {roll}"), this);
            return null;
        }
        var reward = winner.loot.GetReward();
        if (apply)
            reward?.Apply(1, displayMessage: false, null, 0);
        return reward;
    }

    public IReward? RollForReward(string lootTableName, bool apply = true, int modifierIndex = 0)
    {
        if (GetLootTableConfig(lootTableName) is { } table)
            return RollForReward(table, apply, modifierIndex);
        Log.Warning($"Cannot roll for reward; loot table \"{lootTableName}\" is null.", this);
        return null;
    }

    /// <summary>Rolls one table after another until one gives something.</summary>
    public IReward? RollForReward(IReadOnlyList<string>? lootTableNames, bool apply = true, int modifierIndex = 0)
    {
        if (lootTableNames == null)
            Log.Warning("Cannot roll for reward; loot table names is null.", this);
        // The sequence is lazy, so rolling stops at the first reward. Turning it into a list first
        // would roll, and with apply grant, every table.
        return (lootTableNames ?? []).Select(name => RollForReward(name, apply, modifierIndex)).FirstOrDefault(reward => reward != null);
    }

    /// <summary>Several rolls. What is granted shows as what it really gave.</summary>
    public List<IReward> RollForRewards(
        LootTableConfig? lootTableConfig, int count, bool apply = true, bool combine = false, bool sort = false, int modifierIndex = 0)
    {
        var rewards = new List<IReward>();
        if (lootTableConfig == null)
        {
            Log.Warning("Cannot roll for rewards; loot table config is null.", this);
            return rewards;
        }
        for (var i = 0; i < count; i++)
        {
            // Each roll is granted before the next one starts, so a limit reached in between can
            // drop an entry from later rolls. Without apply nothing is granted and the rewards are
            // returned as drawn.
            if (RollForReward(lootTableConfig, apply, modifierIndex) is { } reward)
                rewards.AddRange(apply ? RewardHelper.GetAppliedRewards(reward) ?? [] : [reward]);
        }
        return Arrange(rewards, combine, sort);
    }

    public List<IReward>? RollForRewards(
        string lootTableName, int count, bool apply = true, bool combine = false, bool sort = false, int modifierIndex = 0)
    {
        if (GetLootTableConfig(lootTableName) is { } table)
            return RollForRewards(table, count, apply, combine, sort, modifierIndex);
        Log.Warning($"Cannot roll for rewards; loot table \"{lootTableName}\" is null.", this);
        return null;
    }

    public PackRewards? GetPackRewardsWithName(string packLootTablesRewardsName) =>
        GetConfig()?.GetPackRewardsWithName(packLootTablesRewardsName);

    public IReward? GetInvestmentPurchaseMilestoneReward(InvestmentType investmentType) =>
        GetConfig()?.GetInvestmentPurchaseReward(investmentType);

    public IReward? GetPrestigeMilestoneReward(int prestigeLevel) => GetConfig()?.GetPrestigeMilestoneReward(prestigeLevel);

    public List<IReward>? GetOnPrestigeReward(int prestigeLevel) => GetConfig()?.GetOnPrestigeDerivedReward(prestigeLevel);

    public SceneObject? GetPrestigeChestPrefab() =>
        GetConfig() is { } loots ? PrefabManager.instance.GetPrefab(loots.prestigeChestName) : null;

    /// <summary>Takes a configuration with its tables; the first table of a name counts.</summary>
    internal void IndexTables(LootsConfig loots)
    {
        config = loots;
        // Emptied first, or tables of the configuration loaded before would stay reachable and
        // block new ones of the same name.
        lootTableConfigsByName.Clear();
        for (var i = 0; i < (loots.lootTables?.Count ?? 0); i++)
        {
            if (loots.lootTables![i] is not { } table)
                continue;
            if (string.IsNullOrEmpty(table.name))
                Log.Error("Cannot add loot table config; lootTablaeName is not set", this);
            else if (!lootTableConfigsByName.TryAdd(table.name, table))
                Log.Error($"Cannot add loot table config; duplicated entry for {table.name} at index {i} in config lootTablaeName", this);
        }
    }

    internal static List<IReward> Arrange(List<IReward> rewards, bool combine, bool sort)
    {
        // CombineRewards receives the sort flag too, so no separate sorting follows; with neither
        // flag the same list comes back.
        if (combine)
            return RewardHelper.CombineRewards(rewards, sort)!;
        return sort ? RewardHelper.SortRewards(rewards) : rewards;
    }

    /// <summary>The entry that a random point between 0 and the sum of the weights falls on.</summary>
    private static LootOddsConfig? Draw(LootTableConfig table, int modifierIndex, out float roll)
    {
        // Null entries and weights of 0 or less add nothing to the total and are skipped below.
        // With weights 1 and 3 and a roll of 2, the first sum of 1 doesn't exceed the roll and the
        // second, 4, does, so the second entry wins.
        var total = 0f;
        foreach (var entry in table.lootOdds ?? [])
            total += Math.Max(0, entry?.GetOdds(modifierIndex) ?? 0);
        roll = (float)(total * RandomSource.Next());
        var sum = 0f;
        LootOddsConfig? last = null;
        foreach (var entry in table.lootOdds ?? [])
        {
            if (entry == null || entry.GetOdds(modifierIndex) <= 0)
                continue;
            sum += entry.GetOdds(modifierIndex);
            // Remembers the latest weighted entry, so a roll that rounds up to the total still has
            // a winner; null is left only when no entry has a positive weight.
            last = entry;
            if (sum > roll)
                break;
        }
        return last;
    }

    /// <summary>An event without tables of its own keeps those of the main game.</summary>
    private LootsConfig? LoadConfig() => ConfigManager.instance.GetConfigForCurrentGameMode(
        template => template.GetLootsConfig() ?? ConfigManager.instance.GetConfig<LootsConfig>(), null, this);
}
