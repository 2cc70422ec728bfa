using System.Globalization;
using Halvix;
using Moonforge.Core;
using Moonforge.Session;
using Newtonsoft.Json.Linq;

namespace Moonforge.Platform;

/// <summary>Who the player is at the publisher. Its platform is waited for at the start, and tells of changes.</summary>
public sealed partial class PivoraManager : BaseManager<PivoraManager>
{
    private const float DEFAULT_TIMEOUT_PERIOD = 10;
    private const string PUSH_AVAILABLE = "available";

    private JToken? m_environment;
    private double m_timeOutStartTime;

    /// <summary>The way to the platform; the program sets it before the scene starts.</summary>
    public static IPivoraPlatform? platform { get; set; }

    public static event Action? GameAuthChangedListeners;

    public static event Action? PanelOpeningListeners;

    public static event Action? PanelClosedListeners;

    /// <summary>The values that the platform keeps for the game may be others now.</summary>
    public static event Action? ResourcesUpdatedEvent;

    public PivoraConfig? config { get; private set; }

    public bool initialized { get; private set; }

    public bool isGuest { get; private set; }

    /// <summary>0 for a guest.</summary>
    public long userId { get; private set; }

    public string? authToken { get; private set; }

    public string? username { get; private set; }

    /// <summary>The game's number at the publisher.</summary>
    public long gameId => m_environment?["gameID"]?.Value<long>() ?? 0;

    /// <summary>Seconds that the start waits for the platform.</summary>
    public float timeoutPeriod => m_environment?["timeoutPeriod"]?.Value<float>() is { } period and > 0 ? period : DEFAULT_TIMEOUT_PERIOD;

    private bool timedOut => Clock.RealTime > m_timeOutStartTime + timeoutPeriod;

    public IEnumerator<Wait> PreInitialize()
    {
        config = ConfigManager.instance.GetConfig<PivoraConfig>(suppressError: true);
        m_environment = EnvironmentManager.instance.GetConfigValue("pivora");
        if (m_environment == null)
        {
            Log.Error("Failed to load pivora environment config.", this);
            StopSteps();
            yield break;
        }
        yield return Wait.NextFrame;
    }

    /// <summary>Waits until the platform knows the player, or for as long as the environment allows.</summary>
    public IEnumerator<Wait> Initialize()
    {
        if (IsAlreadyInitialized(initialized))
            yield break;
        m_timeOutStartTime = Clock.RealTime;
        Log.Info($"gameId: {gameId}", this);
        if (platform != null)
        {
            platform.eventReceived -= OnEvent;
            platform.eventReceived += OnEvent;
            platform.analytics.SetCommonPropsCallback(PivoraCommonPropsHelper.GetCommonProps);
            platform.Start();
        }
        yield return StartSteps(CheckPushService());
        while (!IsIdentityKnown() && !timedOut)
            yield return Wait.NextFrame;
        if (platform is { isReady: true })
            OnPlatformReady();
        else
            Log.Error($"Pivora API connection timed out after waiting for {timeoutPeriod} seconds.", this);
        initialized = true;
    }

    public void Reset()
    {
        StopSteps();
        initialized = false;
        isGuest = false;
        userId = 0;
        authToken = username = null;
    }

    public bool IsReady() => initialized && platform?.isReady == true;

    public void Pause()
    {
        if (initialized)
            platform?.OnPause();
    }

    public void Resume()
    {
        if (initialized)
            platform?.OnResume();
    }

    /// <summary>Opens the panel in which the player signs in.</summary>
    public void ShowRegistrationBox() => platform?.OpenAccountPanel();

    /// <summary>The publisher's page on privacy, or null if it has none.</summary>
    public string? GetPrivacyUrl() => config?.privacyUrl;

    public string? GetTermsOfUseUrl() => config?.termsOfUseUrl;

    public string GetSessionId() => initialized && platform != null ? platform.sessionId : "n/a";

    protected override void OnDestroyed()
    {
        if (platform != null)
            platform.eventReceived -= OnEvent;
    }

    /// <summary>A signed-in account is only known once it can prove itself.</summary>
    private static bool IsIdentityKnown() =>
        platform is { isReady: true } && (platform.isGuest || !string.IsNullOrEmpty(platform.authToken));

    /// <summary>Whether messages from outside can come here. A device that doesn't answer holds nobody up.</summary>
    private IEnumerator<Wait> CheckPushService()
    {
        if (SessionManager.pushService is not { } service)
            yield break;
        var check = service.CheckDependencies();
        yield return Wait.Until(() => check.IsCompleted || timedOut);
        var status = check.IsCompletedSuccessfully ? check.Result : check.Status.ToString();
        if (status != PUSH_AVAILABLE)
            Log.Error($"Could not resolve all dependencies of the push platform: {status}", this);
    }

    private void OnPlatformReady()
    {
        ReadIdentity();
        if (!IsIdentityKnown())
            Log.Error("Pivora error retrieving authToken", this);
        var reporter = CrashlyticsManager.instance;
        reporter.SetKeyValue("pivoraId", userId.ToString(CultureInfo.InvariantCulture));
        reporter.SetKeyValue("pivoraIsGuest", isGuest.ToString());
        reporter.SetKeyValue("qSessionId", platform!.sessionId);
        reporter.SetUserName(username ?? "");
    }

    private void ReadIdentity()
    {
        isGuest = platform!.isGuest;
        userId = platform.userId;
        authToken = platform.authToken;
        username = platform.userName;
    }

    private void OnEvent(string eventName)
    {
        Log.Info("OnEvent " + eventName, this);
        switch (eventName)
        {
            case PivoraEventName.GAME_AUTH_TOKEN_CHANGED when initialized:
                ReadIdentity();
                TryGrantLoginBonusItem();
                ApplyLoginBonusInboxRewards();
                GameAuthChangedListeners.Raise();
                break;
            case PivoraEventName.OPENING_PANEL:
                PanelOpeningListeners.Raise();
                break;
            case PivoraEventName.CLOSED_PANEL:
                PanelClosedListeners.Raise();
                break;
            case PivoraEventName.RESOURCES_UPDATED:
                ResourcesUpdatedEvent.Raise();
                break;
            case PivoraEventName.SERVICE_UNAVAILABLE:
                Log.Error(eventName, this);
                break;
        }
    }
}
