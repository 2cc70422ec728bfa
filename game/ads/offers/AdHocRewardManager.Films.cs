using Moonforge.Content;
using Moonforge.Economy;
using Moonforge.Platform;
using Moonforge.Views;

namespace Moonforge.Ads;

/// <summary>The films behind the offers.</summary>
public sealed partial class AdHocRewardManager
{
    /// <summary>
    /// Shows an offer's film, and tells what it paid or why it didn't. Who has the film pass is paid at once. False when there
    /// is no film now.
    /// </summary>
    /// <param name="context">What analytics call the place; none when the reward is recorded elsewhere.</param>
    public bool TryWatchAdHocVideoForReward(
        IVideoOfferConfig? offerConfig, Action<List<IReward>>? successCallback, Action<string>? failureCallback, string? context = null)
    {
        if (offerConfig == null)
        {
            Log.Error($"Failed to process {nameof(AdHocRewardManager)}.{nameof(TryWatchAdHocVideoForReward)}; offerConfig is not set", this);
            return false;
        }
        var videos = RewardVideoManager.instance;
        var video = videos.GetRewardVideoConfig(offerConfig.GetRewardVideoName());
        if (FilmPass.isActive && video != null)
        {
            videos.GrantVideoRewards(video.name);
            successCallback.Raise(video.rewards ?? []);
            return true;
        }
        var transaction = context == null ? null : new EconomyAnalyticsEvent { type = "AdReward", context = context };
        var isShown = videos.TryDisplayRewardVideo(offerConfig.GetRewardVideoName(), OnVideoOver, offerConfig.GetPlacementName());
        if (!isShown)
            OnVideoOver("", false);
        return isShown;

        void OnVideoOver(string videoName, bool success)
        {
            if (!success)
            {
                TellOfNoReward();
                failureCallback.Raise($"Failed to complete the reward video offer: {offerConfig.GetName()}");
                return;
            }
            successCallback.Raise(video!.rewards ?? []);
            if (transaction != null)
                AnalyticsHelper.TrackEvent(transaction);
        }
    }

    private static void TellOfNoReward() => ViewManager.instance.EnqueueToaster(new()
    {
        title = LocalizationManager.instance.GetText("ToasterTitle_no_film"),
        description = LocalizationManager.instance.GetText("ToasterMessage_no_film"),
        sprite = SpriteManager.instance.LoadSprite("MagicLantern"),
    });
}
