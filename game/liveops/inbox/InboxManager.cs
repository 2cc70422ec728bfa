using Moonforge.Core;
using Moonforge.Economy;
using Moonforge.Session;

namespace Moonforge.LiveOps;

/// <summary>
/// The player's messages with their gifts. Those of the main game and of each event lie in their saved games; those of the
/// makers are stored by themselves, and stay there when they are claimed.
/// </summary>
public sealed partial class InboxManager : BaseManager<InboxManager>
{
    public const string ADMIN_INBOX_KEY = "adminInbox";

    private static readonly List<InboxType> defaultInboxTypes = [InboxType.Admin, InboxType.Default];
    private static readonly List<InboxType> userEventInboxTypes = [InboxType.Admin, InboxType.Default, InboxType.UserEvent];

    private InboxModel? m_adminInbox;

    public static event Action<InboxItemModel, InboxType>? inboxItemAddedEvent;

    public static event Action<InboxItemModel, InboxType>? inboxItemRemovedEvent;

    public static event Action<InboxItemModel, InboxType>? inboxItemClaimedEvent;

    public bool initialized { get; private set; }

    /// <summary>Messages from the makers changed since they were saved.</summary>
    public bool isAdminInboxDirty { get; set; }

    public IEnumerator<Wait> Initialize()
    {
        if (IsAlreadyInitialized(initialized))
            yield break;
        initialized = true;
        StartSteps(PruneInbox());
        yield return Wait.NextFrame;
    }

    /// <summary>Takes the makers' messages from what came with the login; what was there before is forgotten.</summary>
    public void LoadAdminInbox()
    {
        if (PlayFabManager.instance.userData == null)
            Log.Warning("Unable to initialize inbox, playfabUserData is null.", this);
        m_adminInbox = JsonUtil.DeserializeObject<InboxModel>(PlayFabManager.instance.userData?.GetValueOrDefault(ADMIN_INBOX_KEY));
        isAdminInboxDirty = false;
    }

    /// <summary>None when there is no such inbox.</summary>
    public string? SerializeAdminInbox() => m_adminInbox == null ? null : JsonUtil.SerializeObject(m_adminInbox);

    /// <summary>Where messages are looked for.</summary>
    public List<InboxType> GetInboxTypes() =>
        GameManager.instance.gameMode == GameMode.UserEvent ? userEventInboxTypes : defaultInboxTypes;

    public List<InboxItemModel>? GetInbox(InboxType inboxType, bool createIfEmpty = false)
    {
        switch (inboxType)
        {
            case InboxType.Admin:
                return m_adminInbox == null || !createIfEmpty ? m_adminInbox?.inboxItems : m_adminInbox.inboxItems ??= [];
            case InboxType.Default:
                return GetInbox(UserManager.instance.GetUser(GameMode.Default), createIfEmpty);
            case InboxType.UserEvent:
                return GetInbox(UserManager.instance.GetUser(GameMode.UserEvent), createIfEmpty);
        }
        Log.Warning($"Cannot get inbox; unsupported inbox type {inboxType}.", this);
        return null;
    }

    /// <summary>None when the item is in no inbox.</summary>
    public InboxType GetInboxType(InboxItemModel? inboxItem)
    {
        if (inboxItem != null)
            return GetInboxTypes().Find(type => GetInbox(type)?.Contains(inboxItem) == true);
        Log.Warning("Cannot get inbox type; inboxItem is null.", this);
        return InboxType.None;
    }

    public void AddInboxItem(InboxItemModel? inboxItem, InboxType inboxType)
    {
        if (inboxItem == null)
        {
            Log.Warning("Cannot add inbox item; inboxItem is null.", this);
            return;
        }
        if (GetInbox(inboxType, createIfEmpty: true) is not { } inbox)
        {
            Log.Warning("Cannot add inbox item; inbox is null.", this);
            // A gift for an inbox that isn't there must not be lost.
            if (inboxType != InboxType.Default)
                AddInboxItem(inboxItem, InboxType.Default);
            return;
        }
        inbox.Add(inboxItem);
        inboxItemAddedEvent.Raise(inboxItem, inboxType);
        SessionManager.instance.SaveUser();
    }

    public void RemoveInboxItem(InboxItemModel? inboxItem)
    {
        if (inboxItem == null)
        {
            Log.Warning("Cannot remove inbox item; inboxItem is null.", this);
            return;
        }
        var inboxType = GetInboxType(inboxItem);
        if (inboxType == InboxType.None)
        {
            Log.Warning("Cannot remove inbox item; inbox is null.", this);
            return;
        }
        GetInbox(inboxType)!.Remove(inboxItem);
        inboxItemRemovedEvent.Raise(inboxItem, inboxType);
        SessionManager.instance.SaveUser();
    }

    /// <summary>
    /// Whether a message belongs on the list of the game that is played: what its gift brings goes into that game's purse,
    /// and an event's is gone with the event.
    /// </summary>
    public bool IsListed(InboxItemModel inboxItem, InboxType inboxType)
    {
        var isEvent = GameManager.instance.gameMode == GameMode.UserEvent;
        return inboxType switch
        {
            InboxType.Admin => inboxItem.HasTag(InboxTag.GRANT_TO_EVENT) == isEvent,
            InboxType.Default => !isEvent,
            InboxType.UserEvent => isEvent,
            _ => false,
        };
    }

    /// <summary>The messages of the game that is played; null when there is none.</summary>
    public List<InboxItemModel>? GetUnclaimedInboxItems() => GetUnclaimedInboxItemsByType()?.Values.SelectMany(items => items).ToList();

    public OrderedDictionary<InboxType, List<InboxItemModel>>? GetUnclaimedInboxItemsByType()
    {
        var itemsByType = new OrderedDictionary<InboxType, List<InboxItemModel>>();
        foreach (var inboxType in GetInboxTypes())
        {
            var items = GetInbox(inboxType)?.FindAll(item => item != null && !item.IsClaimed() && IsListed(item, inboxType));
            if (items is { Count: > 0 })
                itemsByType[inboxType] = items;
        }
        return itemsByType.Count == 0 ? null : itemsByType;
    }

    public bool HasUnclaimedInboxItems() => GetUnclaimedInboxItemsByType() != null;

    public bool HasUnclaimedInboxItemsWithTag(string tag) => GetUnclaimedInboxItems()?.Exists(item => item.HasTag(tag)) == true;

    /// <summary>The messages with the same gift.</summary>
    public List<InboxItemModel>? GetUnclaimedInboxItemsWithReward(IReward? reward)
    {
        var items = reward == null
            ? null
            : GetUnclaimedInboxItems()?.FindAll(item => item.reward?.GetType() == reward.GetType() && item.reward.CompareTo(reward) == 0);
        return items is { Count: > 0 } ? items : null;
    }

    private static List<InboxItemModel>? GetInbox(UserModel? user, bool createIfEmpty) =>
        user == null || !createIfEmpty ? user?.inboxItems : user.inboxItems ??= [];
}
