using Moonforge.Content;
using Moonforge.Core;
using Moonforge.Platform;
using Moonforge.Session;

namespace Moonforge.Ads;

/// <summary>Films that pay. Whether one was seen to its end may be known only some frames after it has closed.</summary>
public sealed partial class AdPlatformManager
{
    private const int FRAMES_UNTIL_REWARD = 20;
    private const int WATCHED_ADS_MILESTONE = 5;

    private string? m_rewardVideoName;
    private string? m_rewardVideoRewardTracking;
    private string? m_rewardVideoContextTracking;
    private bool m_isRewarded;
    private bool m_invokeWaitForRewards;

    /// <summary>A film is over, or couldn't be shown: its name, and whether it was seen to its end.</summary>
    public static event Action<string, bool>? rewardVideoViewCompleteEvent;

    public bool isShowingFilm => m_rewardVideoName != null;

    public bool IsRewardVideoAvailable() => platform?.isRewardedVideoAvailable == true;

    /// <summary>Shows a film. The event above tells how it ended.</summary>
    public void PlayRewardVideo(string rewardVideoName, string? rewardContext, string? trackingContext, string? placementName = null)
    {
        if (!string.IsNullOrEmpty(m_rewardVideoName))
        {
            Log.Warning("Trying to play reward video when one is already playing.", this);
            return;
        }
        m_rewardVideoName = rewardVideoName;
        m_rewardVideoRewardTracking = rewardContext;
        m_rewardVideoContextTracking = trackingContext;
        platform?.ShowRewardedVideo(placementName);
    }

    void IAdListener.OnRewardedVideoOpened()
    {
        TrackAd("ad_start", "RewardedVideo", m_rewardVideoContextTracking, isOptional: true);
        AddVideoBreadcrumb("RewardVideoViewStart");
        Attribute(PivoraManager.instance.adjustRewardVideo);
        AudioManager.instance.MuteMusic(true);
        AudioManager.instance.MuteEffects(true);
    }

    void IAdListener.OnRewardedVideoRewarded()
    {
        AddVideoBreadcrumb("RewardVideoViewRewarded");
        m_isRewarded = true;
    }

    void IAdListener.OnRewardedVideoClosed()
    {
        AddVideoBreadcrumb("RewardVideoViewClosed");
        // One that failed has ended already, and the next may have begun.
        m_invokeWaitForRewards = isShowingFilm;
    }

    void IAdListener.OnRewardedVideoShowFailed(string? error)
    {
        EndRewardVideo("RewardVideoViewFailed", success: false);
        ReportError("SuperSonicRewardVideo", "RewardedVideoShowFailEvent", error);
    }

    private void TryEndRewardVideo()
    {
        if (!m_invokeWaitForRewards)
            return;
        m_invokeWaitForRewards = false;
        StartSteps(WaitForRewards());
    }

    private IEnumerator<Wait> WaitForRewards()
    {
        for (var frame = 0; frame < FRAMES_UNTIL_REWARD && !m_isRewarded; frame++)
            yield return Wait.EndOfFrame;
        // Between two sessions nobody would get the reward.
        while (!UserManager.instance.HasUser())
            yield return Wait.NextFrame;
        if (m_isRewarded)
            RecordRewardVideo();
        EndRewardVideo("RewardVideoViewComplete:" + m_isRewarded, m_isRewarded);
        m_isRewarded = false;
    }

    private void RecordRewardVideo()
    {
        var fields = TrackAd("ad_end", "RewardedVideo", m_rewardVideoContextTracking, reward: m_rewardVideoRewardTracking);
        IncrementWatchedAds();
        if (GetWatchedAds() == WATCHED_ADS_MILESTONE)
            Attribute(PivoraManager.instance.adjustWatched5Ads);
        PlayFabManager.instance.WritePlayerEvent("player_viewed_ad", fields.ToDictionary(field => field.Key, field => field.Value ?? ""));
    }

    private void EndRewardVideo(string breadcrumb, bool success)
    {
        rewardVideoViewCompleteEvent.Raise(m_rewardVideoName ?? "", success);
        AddVideoBreadcrumb(breadcrumb);
        m_rewardVideoName = m_rewardVideoRewardTracking = m_rewardVideoContextTracking = null;
        AudioManager.instance.MuteMusic(PlayerPrefsManager.instance.muteMusic);
        AudioManager.instance.MuteEffects(PlayerPrefsManager.instance.muteEffects);
    }

    private void AddVideoBreadcrumb(string step) =>
        LogManager.instance.AddBreadcrumb($"{nameof(AdPlatformManager)}:{step}:{m_rewardVideoName}");

    private static Dictionary<string, object?> TrackAd(
        string tableName, string type, string? context, bool? isOptional = null, string? reward = null)
    {
        var fields = new Dictionary<string, object?> { ["ad_type"] = type, ["context_of_offer"] = context };
        if (isOptional != null)
            fields["is_optional"] = isOptional;
        if (reward != null)
            fields["reward"] = reward;
        AnalyticsHelper.TrackEvent(tableName, fields);
        return fields;
    }
}
