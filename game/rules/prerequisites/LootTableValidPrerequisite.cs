/*
 * Finds the table's config by name and compares the loot manager's verdict on it with valid. An
 * unset or unknown name logs a warning and fails, even when valid is false.
 */
using Moonforge.Core;
using Moonforge.Economy;

namespace Moonforge.Rules;

/// <summary>Asks whether a loot table still has something to give.</summary>
public class LootTableValidPrerequisite : BasePrerequisite
{
    [NameOf<LootTableConfig>]
    public string? name;

    public bool valid = true;

    public override bool Check()
    {
        if (!IsSet(name, nameof(name)))
            return false;
        if (LootManager.instance.GetLootTableConfig(name) is { } table)
            return LootManager.instance.IsLootTableValid(table) == valid;
        Log.Warning($"Cannot check {GetType().Name}; loot table config not found \"{name}\"");
        return false;
    }
}
