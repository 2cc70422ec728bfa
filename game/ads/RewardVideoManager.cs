using Moonforge.Core;
using Moonforge.Economy;
using Moonforge.Rules;
using Moonforge.Session;

namespace Moonforge.Ads;

/// <summary>Shows films by their names and pays for them. Whoever offers one is told when it is over.</summary>
public sealed class RewardVideoManager : ResettableManager<RewardVideoManager>
{
    public const string AD_INVESTMENT_BONUS = "AdInvestmentBonus";
    public const string GLOBAL_REWARD_VIDEO_SEEN_KEY = "AnyRewardVideoSeen";

    private readonly Dictionary<string, RewardVideoConfig> rewardVideoConfigsByName = [];
    private RewardVideoConfig? m_rewardVideoInProgress;
    private Action<string, bool>? m_rewardVideoViewCompleteCallback;

    public RewardVideosConfig? config { get; private set; }

    public override IEnumerator<Wait> PreInitialize()
    {
        rewardVideoConfigsByName.Clear();
        config = ConfigManager.instance.GetConfigForCurrentGameMode(template => template.GetRewardVideosConfig(), config, this);
        if (config == null)
        {
            Log.Warning("Unable to load reward videos config.", this);
            StopSteps();
            yield break;
        }
        foreach (var video in config.rewardVideos ?? [])
            rewardVideoConfigsByName[video.name ?? ""] = video;
        yield return Wait.NextFrame;
    }

    public List<IPrerequisite>? GetPrerequisites() => config?.prereqs;

    public RewardVideoConfig? GetRewardVideoConfig(string? rewardVideoName) =>
        string.IsNullOrEmpty(rewardVideoName) ? null : rewardVideoConfigsByName.GetValueOrDefault(rewardVideoName);

    /// <summary>Whether the player may see a film, be there one or not.</summary>
    public bool IsRewardVideoOpen(string? rewardVideoName) => initialized && GameManager.IsReady()
        && PrerequisiteHelper.CheckPrerequisites(GetPrerequisites())
        && GetRewardVideoConfig(rewardVideoName) is { } video && PrerequisiteHelper.CheckPrerequisites(video.prereqs);

    public bool CanDisplayRewardVideo(string? rewardVideoName) =>
        IsRewardVideoOpen(rewardVideoName) && AdPlatformManager.instance.IsRewardVideoAvailable();

    /// <summary>
    /// Shows a film; false when there is none now. The callback gets its name, and whether it was seen to its end: then its
    /// rewards are paid already.
    /// </summary>
    public bool TryDisplayRewardVideo(string? rewardVideoName, Action<string, bool>? completeCallback, string? placementName = null)
    {
        if (m_rewardVideoInProgress != null)
        {
            Log.Warning($"Unable to display reward video; already playing {m_rewardVideoInProgress.name}", this);
            return false;
        }
        if (string.IsNullOrEmpty(rewardVideoName))
        {
            Log.Warning("Unable to display reward video; reward video name is null.", this);
            return false;
        }
        if (!CanDisplayRewardVideo(rewardVideoName))
            return false;
        m_rewardVideoInProgress = GetRewardVideoConfig(rewardVideoName);
        m_rewardVideoViewCompleteCallback = completeCallback;
        AdPlatformManager.instance.PlayRewardVideo(rewardVideoName, rewardVideoName, rewardVideoName, placementName);
        return true;
    }

    /// <summary>Pays for a film that needn't be seen.</summary>
    public void GrantVideoRewards(string? rewardVideoName) => Grant(GetRewardVideoConfig(rewardVideoName));

    /// <summary>What a film pays, as text; null when it pays nothing.</summary>
    public string? LocalizeRewardVideoRewardAmount(string? rewardVideoName) =>
        GetRewardVideoConfig(rewardVideoName)?.rewards?.FirstOrDefault()?.LocalizeAmount(1);

    public void RewardVideoViewComplete(string rewardVideoName, bool success)
    {
        if (success && m_rewardVideoInProgress is { } video && video.name == rewardVideoName)
        {
            foreach (var prereq in video.prereqs ?? [])
                Count(prereq);
            Grant(video);
            UserManager.instance.SetTimer(GLOBAL_REWARD_VIDEO_SEEN_KEY, TimeManager.instance.GetServerTime());
        }
        m_rewardVideoViewCompleteCallback.Raise(rewardVideoName, success);
        m_rewardVideoInProgress = null;
        m_rewardVideoViewCompleteCallback = null;
    }

    protected override void OnCreated() => AdPlatformManager.rewardVideoViewCompleteEvent += RewardVideoViewComplete;

    protected override void OnDestroyed() => AdPlatformManager.rewardVideoViewCompleteEvent -= RewardVideoViewComplete;

    private static void Grant(RewardVideoConfig? video)
    {
        if (video?.rewards != null)
            RewardHelper.ApplyRewards(video.rewards, displayMessages: true);
    }

    private static void Count(IPrerequisite prereq)
    {
        var user = UserManager.instance;
        if (prereq is SessionCounterPrerequisite session)
            SessionManager.instance.IncrementSessionCounter(session.key);
        if (prereq is not IntervalCounterPrerequisite { key: { } key } interval)
            return;
        if (interval.IsExpired())
        {
            user.SetTimer(key, TimeManager.instance.GetServerTime());
            user.SetCounter(key, 0);
        }
        user.IncrementCounter(key);
    }
}
