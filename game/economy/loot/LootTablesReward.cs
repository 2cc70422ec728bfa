/*
 * Grants rolls from several tables as a single reward. Apply goes through rolls, lets LootManager
 * roll and grant for each table, gathers the results in m_rewards and then calls base.Apply. A
 * table that can't be found is logged and passed over, and the others are still rolled.
 */
using Moonforge.Core;

namespace Moonforge.Economy;

/// <summary>Rolls of several loot tables.</summary>
public class LootTablesReward : BaseIndeterminateReward, ILimitedReward
{
    /// <summary>How often each table is rolled for each application.</summary>
    [NameOf<LootTableConfig>]
    public Dictionary<string, int>? rolls;

    public bool combine;

    public bool sort = true;

    public override void Apply(int applicationCount, bool displayMessage, SceneObject? dooberOriginTransform, int modifierIndex)
    {
        m_rewards = [];
        if (!IsSet(rolls != null, nameof(rolls)))
            return;
        foreach (var (lootTableName, count) in rolls!)
        {
            if (GetLootTableConfig(lootTableName) is { } table)
                m_rewards.AddRange(LootManager.instance.RollForRewards(table, count * applicationCount, modifierIndex: modifierIndex));
            else
                Log.Warning($"Cannot apply {GetType().Name}; loot table config is null");
        }
        // Combining and sorting wait until the end, so that rewards from different tables are
        // arranged together.
        m_rewards = LootManager.Arrange(m_rewards, combine, sort);
        base.Apply(applicationCount, displayMessage, dooberOriginTransform, modifierIndex);
    }

    public int GetLimit() => int.MaxValue;

    public int GetCurrentCount() => 0;

    /// <summary>
    /// Every table must have something left; a single spent one puts the whole reward outside its
    /// limit.
    /// </summary>
    public bool IsWithinLimit(int applicationCount) =>
        rolls != null && rolls.Keys.All(lootTableName => LootManager.instance.IsLootTableValid(GetLootTableConfig(lootTableName)));

    protected virtual LootTableConfig? GetLootTableConfig(string lootTableName)
    {
        if (!string.IsNullOrEmpty(lootTableName))
            return LootManager.instance.GetLootTableConfig(lootTableName);
        Log.Warning($"Cannot apply {GetType().Name}; \"{nameof(rolls)}\" field contains a null or empty key.");
        return null;
    }
}
