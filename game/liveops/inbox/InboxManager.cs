using Moonforge.Core;
using Moonforge.Session;

namespace Moonforge.LiveOps;

/// <summary>The player's messages. As yet it only keeps those of the makers.</summary>
public sealed class InboxManager : BaseManager<InboxManager>
{
    public const string ADMIN_INBOX_KEY = "adminInbox";

    private InboxModel? m_adminInbox;

    /// <summary>Messages from the makers changed since they were saved.</summary>
    public bool isAdminInboxDirty { get; set; }

    /// <summary>Takes the makers' messages from what came with the login; what was there before is forgotten.</summary>
    public void LoadAdminInbox()
    {
        m_adminInbox = JsonUtil.DeserializeObject<InboxModel>(PlayFabManager.instance.userData?.GetValueOrDefault(ADMIN_INBOX_KEY));
        isAdminInboxDirty = false;
    }

    /// <summary>None when there is no such inbox.</summary>
    public string? SerializeAdminInbox() => m_adminInbox == null ? null : JsonUtil.SerializeObject(m_adminInbox);
}
