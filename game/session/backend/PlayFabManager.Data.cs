using System.Globalization;
using Moonforge.Platform;
using Newtonsoft.Json.Linq;

namespace Moonforge.Session;

/// <summary>The player's texts, the settings that all players share, and the backend's clock.</summary>
public sealed partial class PlayFabManager
{
    /// <summary>Keys that one write may touch, written and removed ones together.</summary>
    public const int UPDATE_USER_DATA_KEY_LIMIT = 10;

    private const string PLAYER_FIRST_LOGIN_TIMESTAMP = "playerFirstLoginTimestamp";
    private const string PLAYER_HAS_SENT_D7_ADJUST_EVENT = "playerHasSentD7AdjustEvent";
    private const int SEVEN_DAYS = 604_800;

    private readonly RequestState m_getTitleData;
    private readonly RequestState m_getServerTime;
    private readonly RequestState m_getUserData;
    private readonly RequestState m_updateUserData;

    public Dictionary<string, string>? titleData { get; private set; }

    public Dictionary<string, string>? userData { get; private set; }

    /// <summary>Rises with every write.</summary>
    public uint dataVersion { get; private set; }

    /// <summary>Unix seconds at the backend; 0 while they aren't known.</summary>
    public int serverTime { get; private set; }

    public PlayFabError? getTitleDataError => m_getTitleData.error;

    public PlayFabError? getServerTimeError => m_getServerTime.error;

    public PlayFabError? getUserDataError => m_getUserData.error;

    public PlayFabError? updateUserDataError => m_updateUserData.error;

    public bool isGetTitleDataRequestPending => m_getTitleData.isPending;

    public bool isGetServerTimeRequestPending => m_getServerTime.isPending;

    public bool isUpdateUserDataRequestPending => m_updateUserData.isPending;

    public IEnumerator<Wait> GetTitleData()
    {
        Trace("GetTitleData");
        return Send(m_getTitleData, backend => backend.GetTitleData(), data => titleData = data, needsInitialize: false);
    }

    public IEnumerator<Wait> GetUserData()
    {
        Trace("GetUserData");
        return Send(m_getUserData, backend => backend.GetUserData(), result =>
        {
            Trace($"Loaded from cloud. {result.DataVersion}");
            userData = result.Data;
            dataVersion = result.DataVersion;
        });
    }

    public IEnumerator<Wait> UpdateUserData(IReadOnlyDictionary<string, string>? data, IReadOnlyList<string>? keysToRemove)
    {
        Trace("UpdateUserData");
        return Send(m_updateUserData, backend => backend.UpdateUserData(data, keysToRemove), version => dataVersion = version);
    }

    public IEnumerator<Wait> GetServerTime()
    {
        if (initialized && !m_getServerTime.isPending)
            serverTime = 0;
        return Send(m_getServerTime, _ => RunScript<int>("getServerTime", null, ReadServerTime), OnGetServerTimeResult);
    }

    /// <summary>An answer without a time is an error like any other.</summary>
    private static object? ReadServerTime(JObject? result) =>
        double.TryParse(result?["serverTime"]?.ToString(), CultureInfo.InvariantCulture, out var time) && time is >= 1 and <= int.MaxValue
            ? (int)time
            : null;

    /// <summary>Tells the attribution service once of a player who is still there after a week.</summary>
    private void OnGetServerTimeResult(int time)
    {
        serverTime = time;
        if (newlyCreated)
        {
            PlayerPrefsHelper.SetInt(PLAYER_FIRST_LOGIN_TIMESTAMP, time, saveImmediately: true);
            return;
        }
        var firstLogin = PlayerPrefsHelper.GetInt(PLAYER_FIRST_LOGIN_TIMESTAMP);
        if (firstLogin <= 0 || time - firstLogin <= SEVEN_DAYS || PlayerPrefsHelper.GetBool(PLAYER_HAS_SENT_D7_ADJUST_EVENT))
            return;
        AnalyticsHelper.TrackCPEEvent("ADJUST_PLAYER_RETAINS_D7");
        PlayerPrefsHelper.SetBool(PLAYER_HAS_SENT_D7_ADJUST_EVENT, true, saveImmediately: true);
    }
}
