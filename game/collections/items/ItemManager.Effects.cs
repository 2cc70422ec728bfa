using Moonforge.Rules;

namespace Moonforge.Collections;

/// <summary>What items do while the player has them, as often as there are copies.</summary>
public sealed partial class ItemManager
{
    /// <summary>What is applied now, by the item's name.</summary>
    public Dictionary<string, List<IEffectApplicator>> effectApplicatorsByItemName { get; } = [];

    /// <summary>How many copies do something; 0 is all of them.</summary>
    public int GetItemApplicationLimit(ItemConfig? itemConfig) =>
        itemConfig?.applicationLimit >= 1 ? itemConfig.applicationLimit : GetItemLimit(itemConfig);

    public void ApplyItemEffects(string itemName, bool forceApply = false) => ApplyItemEffects(GetItemConfig(itemName), forceApply);

    public void ApplyItemEffects(ItemConfig? itemConfig, bool forceApply = false)
    {
        if (itemConfig?.effects == null || (itemConfig.forceApplyOnly && !forceApply))
            return;
        var count = GetItemCount(itemConfig, includeSubscriptions: true);
        if (GetItemApplicationLimit(itemConfig) is > 0 and var cap)
            count = Math.Min(count, cap);
        if (count <= 0)
            return;
        // Applied twice, the first effects could never be removed.
        if (effectApplicatorsByItemName.ContainsKey(itemConfig.name!))
        {
            Log.Warning($"Exception adding {itemConfig.name} item effect: it is applied already.", this);
            return;
        }
        effectApplicatorsByItemName[itemConfig.name!] = EffectManager.instance.ApplyEffects(
            itemConfig.effects, "Item-" + itemConfig.name, count, overwriteExistingEffect: false);
    }

    public void RemoveItemEffects(string itemName)
    {
        if (effectApplicatorsByItemName.Remove(itemName, out var applicators))
            EffectManager.instance.RemoveEffects(applicators);
    }

    /// <summary>Applies an item's effects anew, for as many copies as there are by now.</summary>
    public void RefreshItemEffects(string itemName) => RefreshItemEffects(GetItemConfig(itemName));

    public void RemoveAllItemEffects() => effectApplicatorsByItemName.Keys.ToList().ForEach(RemoveItemEffects);

    private void RefreshItemEffects(ItemConfig? itemConfig)
    {
        if (itemConfig == null)
            return;
        RemoveItemEffects(itemConfig.name!);
        ApplyItemEffects(itemConfig);
    }
}
