using Moonforge.Content;
using Moonforge.Economy;
using Moonforge.Engine.Assets;

namespace Moonforge.Workers;

/// <summary>Rolls of several loot tables that look like worker cards.</summary>
public class WorkerCardLootTablesReward : LootTablesReward
{
    public WorkerRarity rarity = WorkerRarity.Common;

    /// <summary>The name of a sprite; none is that of the rarity.</summary>
    public string? iconName;

    /// <summary>The texts behind the placeholders of the description.</summary>
    public Dictionary<string, string>? replacementKeys;

    public override Sprite? GetIcon() => WorkerCardRewardUtil.LoadLootIcon(rarity, iconName);

    public override Dictionary<string, string> GetLocalizationReplacements(int applicationCount) => (replacementKeys ?? [])
        .Where(entry => entry.Key != "" && !string.IsNullOrEmpty(entry.Value))
        .ToDictionary(entry => entry.Key, entry => LocalizationManager.instance.GetText(entry.Value));

    protected override void DisplayMessage() { }
}
