using Halvix;
using Moonforge.Core;
using Moonforge.LiveOps;
using Moonforge.Platform;
using Moonforge.Session;

namespace Moonforge.Ads;

/// <summary>
/// The game's only way to the platform that shows films and offers. It counts and reports what was seen, and tells the
/// others how it ended.
/// </summary>
public sealed partial class AdPlatformManager : BaseManager<AdPlatformManager>, IAdListener
{
    private const string WATCHED_ADS = "WatchedAds";
    private const string NO_ADS_EXPERIMENT_NAME = "NoAds";

    /// <summary>The way to the platform; the program sets it before the scene starts.</summary>
    public static IAdPlatform? platform { get; set; }

    public AdPlatformConfig? config { get; private set; }

    public bool initialized { get; private set; }

    /// <summary>The platform was started.</summary>
    public bool adAgentInitialized { get; private set; }

    public IEnumerator<Wait> PreInitialize()
    {
        config = ConfigManager.instance.GetConfig<AdPlatformConfig>();
        if (IsConfigMissing(config, "ad platform"))
            yield break;
        InitializeAdAgent();
        yield return Wait.NextFrame;
    }

    public IEnumerator<Wait> Initialize()
    {
        if (IsAlreadyInitialized(initialized))
            yield break;
        initialized = true;
        yield return Wait.NextFrame;
    }

    public void InitializeAdAgent()
    {
        if (adAgentInitialized || platform == null)
            return;
        var environment = EnvironmentManager.instance.GetConfigValue("supersonic")?[SystemInfoHelper.platform.ToString()];
        var segment = ExperimentManager.instance.IsExperimentActiveForUser(NO_ADS_EXPERIMENT_NAME) ? "SkipAdsSubscription" : null;
        // Not the device's id, which opens the player's account.
        platform.Start(environment?["appKey"]?.ToString() ?? "", PlayFabManager.instance.playFabId ?? "", segment);
        adAgentInitialized = true;
    }

    public int GetWatchedAds() => UserManager.instance.GetCounter(WATCHED_ADS);

    public void SetWatchedAds(int value) => UserManager.instance.SetCounter(WATCHED_ADS, value);

    public void IncrementWatchedAds() => SetWatchedAds(GetWatchedAds() + 1);

    protected override void OnEnabled() => platform?.listener = this;

    protected override void OnDisabled()
    {
        if (platform?.listener == this)
            platform.listener = null;
    }

    protected override void OnUpdate() => TryEndRewardVideo();

    private static void Attribute(string? eventName)
    {
        if (!string.IsNullOrEmpty(eventName))
            PivoraManager.instance.AddAnalyticsEvent(eventName, null);
    }

    /// <summary>Tells the makers; the player needn't know.</summary>
    private static void ReportError(string message, string eventName, string? error)
    {
        if (error == null)
            return;
        LogManager.instance.SendLog(message, Environment.StackTrace, LogType.Error, new()
        {
            ["Event"] = eventName,
            ["ErrorMessage"] = error,
        });
    }
}
