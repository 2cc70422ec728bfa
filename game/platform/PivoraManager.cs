using Moonforge.Core;
using Newtonsoft.Json.Linq;

namespace Moonforge.Platform;

/// <summary>Who the player is at the publisher, and the way to its platform.</summary>
public sealed class PivoraManager : BaseManager<PivoraManager>
{
    private const float DEFAULT_TIMEOUT_PERIOD = 10;

    private JToken? m_environment;

    /// <summary>The way to the platform; the program sets it before the scene starts.</summary>
    public static IPivoraPlatform? platform { get; set; }

    public static event Action? GameAuthChangedListeners;

    public static event Action? PanelClosedListeners;

    /// <summary>The values that the platform keeps for the game may be others now.</summary>
    public static event Action? ResourcesUpdatedEvent;

    public bool initialized { get; private set; }

    public bool isGuest { get; private set; }

    /// <summary>0 for a guest.</summary>
    public long userId { get; private set; }

    public string? authToken { get; private set; }

    public string? username { get; private set; }

    /// <summary>The game's number at the publisher.</summary>
    public long gameId => m_environment?["gameID"]?.Value<long>() ?? 0;

    /// <summary>What the attribution service calls a player's first purchase with money, and so on; null where nobody asks for it.</summary>
    public string? adjustFirstIAP => GetAttributionName("firstIAPEventToken");

    public string? adjustFirstOfferwall => GetAttributionName("firstOfferwallEventToken");

    public string? adjustOfferwall => GetAttributionName("offerwall");

    public string? adjustRewardVideo => GetAttributionName("rewardvideo");

    public string? adjustWatched5Ads => GetAttributionName("watched5AdsEventToken");

    public IEnumerator<Wait> PreInitialize()
    {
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
        if (platform != null)
        {
            platform.eventReceived -= OnEvent;
            platform.eventReceived += OnEvent;
            platform.Start();
        }
        var timeout = m_environment?["timeoutPeriod"]?.Value<float>() is { } period and > 0 ? period : DEFAULT_TIMEOUT_PERIOD;
        var start = Clock.RealTime;
        while (!IsIdentityKnown() && Clock.RealTime - start <= timeout)
            yield return Wait.NextFrame;
        if (IsIdentityKnown())
            ReadIdentity();
        else
            Log.Error("The publisher platform is not ready.", this);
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

    public void SetPushToken(string token) => platform?.SetPushToken(token);

    /// <summary>Opens the panel in which the player signs in.</summary>
    public void ShowRegistrationBox() => platform?.OpenAccountPanel();

    public void AddAnalyticsEvent(string collection, IReadOnlyDictionary<string, object?>? data)
    {
        if (initialized)
            platform?.AddEvent(collection, data);
    }

    public void SubmitStat(string name, long value)
    {
        if (initialized)
            platform?.SubmitStat(name, value);
    }

    public void SetUserProp(string? propName, object? propValue)
    {
        if (!string.IsNullOrEmpty(propName) && propValue != null)
            platform?.UpdateUser(propName, propValue.ToString()!);
    }

    /// <summary>A value that the platform keeps for the game.</summary>
    public string? GetResourceAsString(string resourceId, string attributeId, string? defValue) =>
        platform?.GetResource(resourceId, attributeId) ?? defValue;

    /// <summary>The publisher's page on privacy, or null if it has none.</summary>
    public string? GetPrivacyUrl() => m_environment?["privacyUrl"]?.Value<string>();

    public string GetSessionId() => initialized && platform != null ? platform.sessionId : "n/a";

    protected override void OnDestroyed()
    {
        if (platform != null)
            platform.eventReceived -= OnEvent;
    }

    /// <summary>A signed-in account is only known once it can prove itself.</summary>
    private static bool IsIdentityKnown() =>
        platform is { isReady: true } && (platform.isGuest || !string.IsNullOrEmpty(platform.authToken));

    private string? GetAttributionName(string key) =>
        m_environment?["adjust"]?[key]?.Value<string>() is { } token ? "adjust." + token : null;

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
        if (eventName == PivoraEventName.GAME_AUTH_TOKEN_CHANGED)
        {
            ReadIdentity();
            GameAuthChangedListeners.Raise();
        }
        else if (eventName == PivoraEventName.CLOSED_PANEL)
        {
            PanelClosedListeners.Raise();
        }
        else if (eventName == PivoraEventName.RESOURCES_UPDATED)
        {
            ResourcesUpdatedEvent.Raise();
        }
    }
}
