/*
 * Grants what comes out of rolling one named table. Apply rolls and grants through LootManager,
 * keeps the results in m_rewards and only then calls base.Apply. The outcome isn't known
 * beforehand, so the icon and texts describe the table and the number of rolls instead.
 */
using Halvix;
using Moonforge.Content;
using Moonforge.Core;
using Moonforge.Engine.Assets;

namespace Moonforge.Economy;

/// <summary>Rolls of one loot table.</summary>
public class LootTableReward : BaseIndeterminateReward, ILimitedReward
{
    [NameOf<LootTableConfig>]
    [TextKey("LootTableName_")]
    [SpriteKey("LootTableIcon_")]
    public string? name;

    /// <summary>Rolls for each application.</summary>
    public int count = 1;

    public bool combine;

    public bool sort = true;

    public override void Apply(int applicationCount, bool displayMessage, SceneObject? dooberOriginTransform, int modifierIndex)
    {
        // Cleared first, so an application that stops early doesn't leave the rewards of the one
        // before.
        m_rewards = [];
        if (!IsSet(count >= 1, nameof(count)))
            return;
        if (GetLootTableConfig() is not { } table)
        {
            Log.Warning($"Cannot apply {GetType().Name}; loot table config is null");
            return;
        }
        // 2 applications with a count of 3 make 6 rolls, and their rewards are granted here,
        // before base.Apply.
        m_rewards = LootManager.instance.RollForRewards(table, applicationCount * count, apply: true, combine, sort, modifierIndex);
        base.Apply(applicationCount, displayMessage, dooberOriginTransform, modifierIndex);
    }

    public override Sprite? GetIcon() => SpriteManager.instance.LoadPrefixedSprite("LootTableIcon_", name);

    public override string LocalizeAmount(int applicationCount) => StringUtil.FormatInt(applicationCount * count);

    public override string LocalizeName() => LocalizationManager.instance.GetPrefixedText("LootTableName_", name);

    public override Dictionary<string, string> GetLocalizationReplacements(int applicationCount) => new()
    {
        ["name"] = LocalizeName(),
        ["amount"] = LocalizeAmount(applicationCount),
    };

    public int GetLimit() => int.MaxValue;

    public int GetCurrentCount() => 0;

    /// <summary>
    /// The number of applications doesn't matter: one entry that can still win is enough.
    /// </summary>
    public bool IsWithinLimit(int applicationCount) => LootManager.instance.IsLootTableValid(GetLootTableConfig());

    protected virtual LootTableConfig? GetLootTableConfig() =>
        IsSet(!string.IsNullOrEmpty(name), nameof(name)) ? LootManager.instance.GetLootTableConfig(name) : null;
}
