using Moonforge.Core;
using Moonforge.LiveOps;

namespace Moonforge.Session;

/// <summary>What one save writes to the backend and removes there, within the number of keys that a write may touch.</summary>
internal sealed class CloudSave
{
    private const string KEPT_KEY = "user_unsaved_";
    private const string VERSION = "_version";

    private readonly string? m_account = PlayFabManager.instance.playFabId;

    /// <summary>That of the account, once it has what is still on its way there.</summary>
    private readonly uint m_dataVersion =
        PlayFabManager.instance.dataVersion + (PlayFabManager.instance.isUpdateUserDataRequestPending ? 1u : 0);

    public CloudSave(UserModel user)
    {
        var inbox = InboxManager.instance;
        var events = UserEventManager.instance;
        data[SessionManager.USER_KEY] = UserModel.Serialize(user);
        if (inbox.isAdminInboxDirty && inbox.SerializeAdminInbox() is { } adminInbox)
            data[InboxManager.ADMIN_INBOX_KEY] = adminInbox;
        inbox.isAdminInboxDirty = false;
        foreach (var (scheduleName, text) in events.GetChangedEventStates().Take(PlayFabManager.UPDATE_USER_DATA_KEY_LIMIT - data.Count))
            data[scheduleName] = text;
        // Those that don't fit are found again at the next start.
        var keysToPrune = events.eventNamesToPrune.Take(PlayFabManager.UPDATE_USER_DATA_KEY_LIMIT - data.Count).ToList();
        events.eventNamesToPrune.Clear();
        if (keysToPrune.Count > 0)
            keysToRemove = keysToPrune;
    }

    private CloudSave(Dictionary<string, string> data, uint dataVersion) => (this.data, m_dataVersion) = (data, dataVersion);

    public Dictionary<string, string> data { get; } = [];

    public List<string>? keysToRemove { get; }

    /// <summary>What <see cref="Keep"/> has left for the account that is logged in; null when that is nothing.</summary>
    public static CloudSave? ReadKept()
    {
        var key = KEPT_KEY + PlayFabManager.instance.playFabId;
        var data = JsonUtil.DeserializeObject<Dictionary<string, string>>(PlayerPrefsHelper.GetString(key));
        return data == null ? null : new(data, (uint)PlayerPrefsHelper.GetInt(key + VERSION));
    }

    /// <summary>Should it outlast the program, the account's new version tells that it is too old.</summary>
    public static void ForgetKept()
    {
        var key = KEPT_KEY + PlayFabManager.instance.playFabId;
        if (string.IsNullOrEmpty(PlayerPrefsHelper.GetString(key)))
            return;
        PlayerPrefsHelper.DeleteKey(key + VERSION);
        PlayerPrefsHelper.DeleteKey(key);
    }

    /// <summary>Leaves it on the device for the next start, should the program end before the backend has it.</summary>
    public void Keep()
    {
        if (string.IsNullOrEmpty(m_account))
            return;
        PlayerPrefsHelper.SetInt(KEPT_KEY + m_account + VERSION, (int)m_dataVersion);
        PlayerPrefsHelper.SetString(KEPT_KEY + m_account, JsonUtil.SerializeObject(data), saveImmediately: true);
    }

    /// <summary>The events' states count as written.</summary>
    public void MarkSaved()
    {
        foreach (var (key, text) in data)
            UserEventManager.instance.MarkSaved(key, text);
        ForgetKept();
    }

    /// <summary>
    /// After a new login, what never reached the backend goes on in place of the older texts there, unless the account has
    /// been written to since.
    /// </summary>
    public void Outlast(PlayFabManager backend)
    {
        if (backend.dataVersion > m_dataVersion)
            data.Clear();
        foreach (var (key, text) in data)
            backend.userData?[key] = text;
    }

    /// <summary>The inbox has to be written again.</summary>
    public void MarkFailed() => InboxManager.instance.isAdminInboxDirty |= data.ContainsKey(InboxManager.ADMIN_INBOX_KEY);
}
