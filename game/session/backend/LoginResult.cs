namespace Moonforge.Session;

/// <summary>Who the player is to the backend, and what it holds of them.</summary>
public sealed record LoginResult(
    string PlayFabId,
    bool NewlyCreated,
    AccountInfo AccountInfo,
    Dictionary<string, string> TitleData,
    UserDataResult UserData,
    string? CountryCode = null);
