using Moonforge.Core;
using Moonforge.Purchases;
using Moonforge.Session;

namespace Moonforge.Collections;

/// <summary>How many of an item the player has. What a subscription lends isn't written down.</summary>
public sealed partial class ItemManager
{
    /// <summary>How many the player last saw in the inventory.</summary>
    public const string SEEN_COUNTER_PREFIX = "item_seen_";

    public delegate void ItemCountModifiedDelegate(string itemName, int count);

    public static event ItemCountModifiedDelegate? itemCountModifiedCallbacks;

    /// <summary>The counts by name. What isn't there, nobody has.</summary>
    public Dictionary<string, int>? GetItems(GameMode gameMode) =>
        UserManager.instance.GetUser(gameMode) is { } user ? user.items ??= [] : null;

    public int GetItemCount(string itemName, bool includeSubscriptions) => GetItemCount(GetItemConfig(itemName), includeSubscriptions);

    public int GetItemCount(ItemConfig? itemConfig, bool includeSubscriptions)
    {
        if (itemConfig == null)
            return 0;
        var lent = includeSubscriptions ? SubscriptionManager.instance.GetActiveSubscriptionItemCount(itemConfig.name!) : 0;
        return lent + (GetItems(itemConfig.gameMode)?.GetValueOrDefault(itemConfig.name!) ?? 0);
    }

    public bool HasItem(string itemName) => GetItemCount(itemName, includeSubscriptions: true) > 0;

    /// <summary>0 is no limit.</summary>
    public int GetItemLimit(string itemName) => GetItemLimit(GetItemConfig(itemName));

    public int GetItemLimit(ItemConfig? itemConfig) => itemConfig?.limit ?? 0;

    /// <summary>Gives so many, or takes them away. What would exceed the limit is refused as a whole.</summary>
    public void AddItem(string itemName, int count, SceneObject? dooberOriginTransform = null)
    {
        var config = GetItemConfig(itemName);
        var sum = (long)GetItemCount(config, includeSubscriptions: false) + count;
        if (config == null)
            Log.Error($"Unable to add item {itemName}, item config not found.", this);
        else if (config.limit != 0 && config.limit < sum)
            Log.Error("New count exceeds item limit.", this);
        else
            SetItemCount(config, (int)Math.Min(sum, int.MaxValue));
    }

    public void SetItemCount(string itemName, int count) => SetItemCount(GetItemConfig(itemName), count);

    public void SetItemCount(ItemConfig? itemConfig, int count)
    {
        if (itemConfig == null || GetItems(itemConfig.gameMode) is not { } items)
            return;
        if (count > 0)
            items[itemConfig.name!] = count;
        else
            items.Remove(itemConfig.name!);
        // Also when the last one goes: a subscription may still lend one.
        RefreshItemEffects(itemConfig);
        itemCountModifiedCallbacks.RaiseEach(handler => handler(itemConfig.name!, count));
    }

    /// <summary>There are more of it than the player has seen.</summary>
    public bool IsItemMarkedNew(ItemConfig? itemConfig) => itemConfig != null
        && UserManager.instance.GetCounter(GetSeenKey(itemConfig), itemConfig.gameMode) < GetItemCount(itemConfig, includeSubscriptions: true);

    public void MarkItemAsOld(ItemConfig itemConfig) =>
        UserManager.instance.SetCounter(GetSeenKey(itemConfig), GetItemCount(itemConfig, includeSubscriptions: true), itemConfig.gameMode);

    public bool IsAnyItemMarkedNew(List<ItemType>? filterTypes = null) =>
        GetAvailableItemConfigs(filterTypes)?.Exists(IsItemMarkedNew) == true;

    private static string GetSeenKey(ItemConfig itemConfig) => SEEN_COUNTER_PREFIX + itemConfig.name;
}
