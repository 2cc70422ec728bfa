using Moonforge.Core;

namespace Moonforge.LiveOps;

/// <summary>The player's messages. None is sent yet.</summary>
public sealed class InboxManager : BaseManager<InboxManager>
{
    private readonly List<InboxItemModel> m_adminInbox = [];

    /// <summary>Messages from the makers changed since they were saved.</summary>
    public bool isAdminInboxDirty { get; set; }

    public string? SerializeAdminInbox() => JsonUtil.SerializeObject(m_adminInbox);
}
