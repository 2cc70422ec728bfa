using Moonforge.Trophies;

namespace Moonforge.Session;

/// <summary>What the game asks of its cloud backend.</summary>
public interface IPlayFabClient
{
    bool isLoggedIn { get; }

    /// <summary>Forgets the login.</summary>
    void Logout();

    BackendCall<LoginResult> LoginWithCustomID(string titleId, string customId, bool createAccount);

    BackendCall<LoginResult> LoginWithPivora(string titleId, string pivoraId, string authTicket, bool createAccount);

    BackendCall<bool> LinkCustomID(string customId);

    BackendCall<bool> LinkPivora(string pivoraId, string authTicket);

    BackendCall<bool> UnlinkCustomID(string customId);

    BackendCall<bool> UnlinkPivora();

    BackendCall<Dictionary<string, string>> GetTitleData();

    BackendCall<UserDataResult> GetUserData();

    /// <summary>Writes and removes keys; gives the new version of the player's data.</summary>
    BackendCall<uint> UpdateUserData(IReadOnlyDictionary<string, string>? data, IReadOnlyList<string>? keysToRemove);

    /// <summary>Checks the store's proof of a purchase. One whose rewards the player's saved data holds is refused.</summary>
    BackendCall<bool> ProvisionPurchase(string purchaseData, string validationCode);

    BackendCall<CloudScriptResult> ExecuteCloudScript(string functionName, IReadOnlyDictionary<string, object>? functionParameter);

    BackendCall<List<CloudScriptLeaderboardEntry>> GetLeaderboard(string statisticName, int startPosition, int maxResultsCount);

    BackendCall<List<CloudScriptLeaderboardEntry>> GetLeaderboardAroundPlayer(string statisticName, int maxResultsCount);

    BackendCall<bool> UpdatePlayerStatistics(IReadOnlyDictionary<string, int> statistics);

    /// <summary>Gives the name as it was stored.</summary>
    BackendCall<string> UpdateUserTitleDisplayName(string displayName);

    BackendCall<bool> WritePlayerEvent(string eventName, DateTime timestamp, IReadOnlyDictionary<string, object> body);

    BackendCall<bool> RegisterForPushNotification(string deviceToken, string confirmationMessage);
}
