using Moonforge.Economy;
using Moonforge.Engine.Assets;

namespace Moonforge.Workers;

/// <summary>Rolls of a loot table that look like worker cards.</summary>
public class WorkerCardLootTableReward : LootTableReward
{
    public WorkerRarity rarity = WorkerRarity.Common;

    /// <summary>The name of a sprite; none is that of the rarity.</summary>
    public string? iconName;

    public override Sprite? GetIcon() => WorkerCardRewardUtil.LoadLootIcon(rarity, iconName);

    protected override void DisplayMessage() { }
}
