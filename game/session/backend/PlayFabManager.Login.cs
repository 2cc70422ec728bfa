using Moonforge.Platform;

namespace Moonforge.Session;

/// <summary>Who the player is: the logins, and the links between the device's account and the publisher's.</summary>
public sealed partial class PlayFabManager
{
    private readonly RequestState m_customLogin;
    private readonly RequestState m_pivoraLogin;
    private readonly RequestState m_linkCustomId;
    private readonly RequestState m_linkPivora;
    private readonly RequestState m_unlinkCustomId;
    private readonly RequestState m_unlinkPivora;

    public AuthContext authContext { get; private set; }

    /// <summary>The device's id of the last login with it. It opens the account, so it never goes into a log.</summary>
    public string? customId { get; private set; }

    public string? playFabId { get; private set; }

    /// <summary>The last login created the account.</summary>
    public bool newlyCreated { get; set; }

    public AccountInfo? accountInfo { get; private set; }

    /// <summary>The country of the player's last login, as a code; none when it isn't known.</summary>
    public string? getPlayerCountry { get; private set; }

    /// <summary>The device has an account of its own whose state may have to be carried over.</summary>
    public bool isExistingAnonUserDetected { get; private set; }

    /// <summary>The player's texts came along from the device's account, and this one has still to be given them.</summary>
    public bool isUserDataConverted { get; private set; }

    /// <summary>Why the last login failed.</summary>
    public PlayFabError? loginError { get; private set; }

    public PlayFabError? linkPivoraError => m_linkPivora.error;

    public bool isLinkPivoraRequestPending => m_linkPivora.isPending;

    public IEnumerator<Wait> LoginWithCustomId(string customId, bool createAccount)
    {
        Trace("LoginWithCustomId");
        if (initialized && !m_customLogin.isPending)
            this.customId = customId;
        yield return StartSteps(Send(
            m_customLogin,
            backend => backend.LoginWithCustomID(titleId, customId, createAccount),
            result => OnLoginResult(result, AuthContext.CustomId)));
        loginError = m_customLogin.error;
    }

    public IEnumerator<Wait> LoginWithPivora(string pivoraId, string authTicket, bool createAccount)
    {
        Trace("LoginWithPivora " + pivoraId);
        yield return StartSteps(Send(
            m_pivoraLogin,
            backend =>
            {
                isExistingAnonUserDetected = !createAccount;
                return backend.LoginWithPivora(titleId, pivoraId, authTicket, createAccount);
            },
            result => OnLoginResult(result, AuthContext.Pivora)));
        loginError = m_pivoraLogin.error;
    }

    public IEnumerator<Wait> LinkCustomId(string customId, Action? successCallback, Action<PlayFabError>? errorCallback) => Link(
        m_linkCustomId, backend => backend.LinkCustomID(customId), AuthContext.CustomId, successCallback, errorCallback);

    /// <summary>Makes the account that is logged in the publisher account's.</summary>
    public IEnumerator<Wait> LinkPivora(
        string pivoraId, string authTicket, Action? successCallback, Action<PlayFabError>? errorCallback)
    {
        Trace("LinkPivora " + pivoraId);
        return Link(
            m_linkPivora, backend => backend.LinkPivora(pivoraId, authTicket), AuthContext.Pivora, successCallback, errorCallback);
    }

    public IEnumerator<Wait> UnlinkCustomId(string customId)
    {
        Trace("UnlinkCustomId");
        return Send(m_unlinkCustomId, backend => backend.UnlinkCustomID(customId), _ =>
        {
            Trace("Unlinked");
            this.customId = null;
        });
    }

    public IEnumerator<Wait> UnlinkPivora() =>
        Send(m_unlinkPivora, backend => backend.UnlinkPivora(), _ => Trace("Unlinked"));

    private IEnumerator<Wait> Link(
        RequestState request, Func<IPlayFabClient, BackendCall<bool>> send, AuthContext context,
        Action? successCallback, Action<PlayFabError>? errorCallback)
    {
        var wasSent = initialized && !request.isPending;
        yield return StartSteps(Send(request, send, _ =>
        {
            Trace("Linked");
            authContext = context;
        }));
        if (!wasSent)
            yield break;
        if (request.error != null)
            errorCallback?.Invoke(request.error);
        else
            successCallback?.Invoke();
    }

    private void OnLoginResult(LoginResult result, AuthContext context)
    {
        Trace("LoggedIn " + result.PlayFabId);
        authContext = context;
        playFabId = result.PlayFabId;
        newlyCreated = result.NewlyCreated;
        accountInfo = result.AccountInfo;
        titleData = result.TitleData;
        dataVersion = result.UserData.DataVersion;
        // An empty publisher account takes over what the device's account held.
        isUserDataConverted = isExistingAnonUserDetected && result.UserData.Data.Count == 0 && userData is { Count: > 0 };
        if (!isUserDataConverted)
            userData = result.UserData.Data;
        isExistingAnonUserDetected = false;
        CrashlyticsManager.instance.SetUserIdentifier(playFabId);
        CrashlyticsManager.instance.SetKeyValue("playFabId", playFabId);
        if (isUserDataConverted)
            WritePlayerEvent("player_converted_anon_data");
        getPlayerCountry = result.CountryCode ?? getPlayerCountry;
    }
}
