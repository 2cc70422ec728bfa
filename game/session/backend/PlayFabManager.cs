/*
 * Sends requests to the cloud backend one of a kind at a time, and keeps their state and errors.
 * PreInitialize has to load the configuration and the environment before Initialize reads them;
 * until then Send refuses whatever needs initialization. The other parts of the class pass Send a
 * RequestState, the call to make and what to do with its result. Send repeats the call as the
 * configuration allows, and Fail stores the error that the caller reads once the routine has
 * ended. Reset returns the manager to the state before Initialize.
 */
using Halvix;
using Moonforge.Core;
using Moonforge.Engine.Values;
using Newtonsoft.Json.Linq;

namespace Moonforge.Session;

/// <summary>
/// The game's client of the cloud backend. A request is a routine to wait for; what it brought, or why it failed, can
/// be read here afterwards.
/// </summary>
public sealed partial class PlayFabManager : BaseManager<PlayFabManager>
{
    /// <summary>
    /// Filled by AddRequest and walked by CancelRequests; a state made without AddRequest would
    /// stay pending after a cancel.
    /// </summary>
    private readonly List<RequestState> m_requests = [];

    public PlayFabManager()
    {
        const string LOGIN_PENDING = "Login request is already pending.";
        // Both logins report errors under one name, but each has its own state, so one doesn't
        // block the other in Send.
        m_customLogin = AddRequest("Login", LOGIN_PENDING);
        m_pivoraLogin = AddRequest("Login", LOGIN_PENDING);
        // The empty name makes Fail keep the error without logging it.
        m_linkCustomId = AddRequest("", "LinkCustomId request is already pending.");
        m_linkPivora = AddRequest("LinkPivora", "LinkPivora request is already pending.");
        m_unlinkCustomId = AddRequest("UnlinkCustomId", "UnlinkCustomId request is already pending.");
        m_unlinkPivora = AddRequest("UnlinkPivora", "UnlinkPivora request is already pending.");
        m_getTitleData = AddRequest("GetTitleData", "Get title data request is already pending.");
        m_getServerTime = AddRequest("GetServerTime", "Get server time request is already pending.");
        m_getUserData = AddRequest("GetUserData", "Get user data request is already pending.");
        m_updateUserData = AddRequest("UpdateUserData", "Update user data request is already pending.");
        m_provisionPurchase = AddRequest("ProvisionPurchase", "Provision purchase request is already pending.");
        m_getLeaderboard = AddRequest("GetLeaderboard", "");
        m_getLeaderboardAroundPlayer = AddRequest("GetLeaderboardAroundPlayer", "");
        m_updatePlayerStatistics = AddRequest("UpdatePlayerStatistics", "Update player statistics request is already pending.");
        m_updateDisplayName = AddRequest("UpdateUserTitleDisplayName", "Update user title display name is already pending.");
    }

    /// <summary>The way to the backend; the program sets it before the scene starts.</summary>
    public static IPlayFabClient? client { get; set; }

    /// <summary>
    /// Null until PreInitialize has found it. Without it a request gets one attempt and no error is
    /// retryable.
    /// </summary>
    public PlayFabConfig? config { get; private set; }

    public JToken? environment { get; private set; }

    public bool initialized { get; private set; }

    public string titleId { get; private set; } = "";

    /// <summary>
    /// False until Initialize, so IsEnabled is false in the editor up to then.
    /// </summary>
    public bool enableInEditor { get; private set; }

    public IEnumerator<Wait> PreInitialize()
    {
        config = ConfigManager.instance.GetConfig<PlayFabConfig>();
        environment = EnvironmentManager.instance.GetConfigValue("playfab");
        if (environment == null)
            Log.Error("Failed to load playfab environment config.", this);
        // Either one missing ends the preparation here, before the frame's wait.
        if (config == null || environment == null)
        {
            StopSteps();
            yield break;
        }
        yield return Wait.NextFrame;
    }

    public IEnumerator<Wait> Initialize()
    {
        if (IsAlreadyInitialized(initialized))
            yield break;
        // An absent environment or entry gives an empty title and a backend that is off in the
        // editor, not an exception.
        titleId = environment?["titleId"]?.Value<string>() ?? "";
        enableInEditor = environment?["enableInEditor"]?.Value<bool>() ?? false;
        isExistingAnonUserDetected = false;
        // Set after the values above, because from here on Send lets requests through.
        initialized = true;
        yield return Wait.NextFrame;
    }

    /// <summary>Forgets the login and all requests; their answers reach nobody any more.</summary>
    public void Reset()
    {
        // Comes first, so that steps under way are stopped before the state they could write to is
        // cleared. The configuration and the environment stay, and Initialize can read them again.
        CancelRequests();
        initialized = false;
        authContext = AuthContext.None;
        customId = playFabId = null;
        newlyCreated = isExistingAnonUserDetected = false;
        accountInfo = null;
        titleData = null;
        userData = null;
        serverTime = 0;
        dataVersion = 0;
        client?.Logout();
    }

    /// <summary>Gives up what is under way.</summary>
    public void CancelRequests()
    {
        StopSteps();
        // A routine that is dropped halfway without being disposed never reaches the finally in
        // Send. Its state would stay pending and block its kind, so it is cleared here.
        m_requests.ForEach(request => request.Reset());
    }

    /// <summary>Whether there is a backend to talk to; without one the game keeps its state on the device.</summary>
    public bool IsEnabled() => !PlatformUtil.isEditor || enableInEditor;

    /// <summary>
    /// A missing client counts as logged out, since null == true is false.
    /// </summary>
    public bool IsClientLoggedIn() => initialized && client?.isLoggedIn == true;

    private RequestState AddRequest(string apiName, string pendingMessage)
    {
        var request = new RequestState(apiName, pendingMessage);
        m_requests.Add(request);
        return request;
    }

    /// <summary>
    /// Sends a request, again as long as its error allows it, and hands the result on. A second one of a kind that is
    /// under way is refused.
    /// </summary>
    private IEnumerator<Wait> Send<T>(
        RequestState request, Func<IPlayFabClient, BackendCall<T>> send, Action<T> onResult, bool needsInitialize = true)
    {
        // As this is an iterator, the tests run when the routine is first advanced, not when Send
        // is called. Callers that must send before Initialize pass false for needsInitialize.
        if (needsInitialize && !initialized)
        {
            Log.Warning($"{nameof(PlayFabManager)} is not initialized yet.", this);
            yield break;
        }
        // A refused call leaves the state untouched, so attempt and error still belong to the
        // request under way.
        if (request.isPending)
        {
            Log.Error(request.pendingMessage, this);
            yield break;
        }
        request.isPending = true;
        request.attempt = 0;
        // The finally frees the kind after success, after the last failure and when onResult
        // throws.
        try
        {
            // The body runs before the limit is tested, so a limit of 0 still sends once. With a
            // limit of 3, a retryable error is tried as attempts 1, 2 and 3; an error that isn't
            // retryable ends the loop after the first.
            do
            {
                request.attempt++;
                // Cleared for each attempt, because a remaining error is what keeps the loop
                // going.
                request.error = null;
                // The request stays pending during this wait, so another of its kind is refused
                // between attempts as well.
                if (request.attempt > 1)
                    yield return Wait.RealSeconds(GetRetryAttemptWaitPeriod(request.attempt));
                var call = send(client!);
                while (!call.isDone)
                    yield return Wait.NextFrame;
                if (call.succeeded)
                    onResult(call.result);
                else
                    Fail(request, call.error!);
            }
            while (request.error != null && request.attempt < GetMaxAttempts() && IsErrorRetryable(request.error));
        }
        finally
        {
            request.isPending = false;
        }
    }

    /// <summary>
    /// Runs for each failed attempt, so one request may be logged several times; the error kept is
    /// that of the latest.
    /// </summary>
    private void Fail(RequestState request, PlayFabError error)
    {
        if (request.apiName != "")
            LogError(error, request.apiName, request.attempt);
        request.error = error;
    }

    private int GetMaxAttempts() => config?.maxAttempts ?? 0;

    /// <summary>
    /// The first retry is attempt 2 and takes index 0; attempts beyond the list reuse its last
    /// entry. With periods 1, 2 and 5, attempts 2, 3, 4 and 5 wait 1, 2, 5 and 5 seconds. A missing
    /// or empty list means no wait.
    /// </summary>
    private float GetRetryAttemptWaitPeriod(int attempt)
    {
        if (config?.retryAttemptWaitPeriods is not { Count: > 0 } periods)
            return 0;
        return periods[(attempt - 2).Clamp(0, periods.Count - 1)];
    }

    /// <summary>
    /// Compares numeric codes; without a list no error is retried.
    /// </summary>
    private bool IsErrorRetryable(PlayFabError error) => config?.retryableErrorCodes?.Contains((int)error.Error) == true;

    /// <summary>
    /// Reports a failure twice: as a local warning, and through LogManager with the same details as
    /// texts plus the stack at this point.
    /// </summary>
    private void LogError(PlayFabError error, string apiName, int attempt)
    {
        Log.Warning($"PlayFabError Code:{(int)error.Error} Name:{error.Error} Message:{error.ErrorMessage}"
            + $" HttpCode:{error.HttpCode} HttpStatus:{error.HttpStatus} Attempt:{attempt}", this);
        LogManager.instance.SendLog("PlayFabError", Environment.StackTrace, LogType.Error, new()
        {
            ["API"] = apiName,
            ["Attempt"] = attempt.ToString(),
            ["ErrorCode"] = ((int)error.Error).ToString(),
            ["ErrorName"] = error.Error.ToString(),
            ["ErrorMessage"] = error.ErrorMessage,
            ["HttpCode"] = error.HttpCode.ToString(),
            ["HttpStatus"] = error.HttpStatus,
        });
    }

    /// <summary>Traces the flow; the authoring editor has its own means.</summary>
    private void Trace(string message)
    {
        if (!PlatformUtil.isEditor)
            Log.Info(message, this);
    }
}
