using Moonforge.Core;
using Moonforge.LiveOps;
using Moonforge.Platform;
using Moonforge.Purchases;
using Moonforge.Rules;

namespace Moonforge.Collections;

/// <summary>Knows the items, how many of each the player has, and applies what they do. Callers queue the save.</summary>
public sealed partial class ItemManager : ResettableManager<ItemManager>
{
    /// <summary>In the order in which each name was first added.</summary>
    public OrderedDictionary<string, ItemConfig> itemConfigsByName { get; } = [];

    public List<ItemConfig> itemConfigs { get; private set; } = [];

    public override IEnumerator<Wait> PreInitialize()
    {
        itemConfigsByName.Clear();
        itemConfigs = [];
        if (ConfigManager.instance.GetConfig<ItemsConfig>() is not { } config)
            yield break;
        yield return Wait.NextFrame;
        AddItemConfigs(config);
        if (GameManager.instance.gameMode == GameMode.UserEvent)
            AddItemConfigs(UserEventManager.instance.activatedTemplate?.GetItemsConfig());
        itemConfigs = [.. itemConfigsByName.Values];
        yield return Wait.NextFrame;
    }

    public override IEnumerator<Wait> Initialize()
    {
        if (IsAlreadyInitialized(initialized))
            yield break;
        foreach (var config in GetAvailableItemConfigs() ?? [])
            RefreshItemEffects(config);
        initialized = true;
        PivoraManager.instance.GreetSignedInPlayer();
        yield return Wait.NextFrame;
    }

    protected override void OnReset() => RemoveAllItemEffects();

    public List<ItemConfig> GetItemConfigs() => itemConfigs;

    public ItemConfig? GetItemConfig(string? itemName)
    {
        var config = itemConfigsByName.GetValueOrDefault(itemName ?? "");
        if (config == null)
            Log.Warning($"Cannot find item config for {itemName}.", this);
        return config;
    }

    /// <summary>Those whose conditions are met, of some types or of any; null when there is none.</summary>
    public List<ItemConfig>? GetAvailableItemConfigs(List<ItemType>? filterTypes = null) =>
        itemConfigs.FindAll(config => filterTypes?.Contains(config.type) != false && PrerequisiteHelper.CheckPrerequisites(config.prereqs))
            is { Count: > 0 } available ? available : null;

    protected override void OnCreated() => SubscriptionManager.subscriptionModifiedEvent += OnSubscriptionModified;

    protected override void OnDestroyed() => SubscriptionManager.subscriptionModifiedEvent -= OnSubscriptionModified;

    /// <summary>An item of a running event takes the place of the one that has its name.</summary>
    private void AddItemConfigs(ItemsConfig? config)
    {
        foreach (var item in config?.items ?? [])
        {
            if (item?.name != null)
                itemConfigsByName[item.name] = item;
        }
    }

    private void OnSubscriptionModified(SubscriptionConfig subscription)
    {
        foreach (var itemName in subscription.items?.Keys.ToList() ?? [])
            RefreshItemEffects(itemName);
    }
}
