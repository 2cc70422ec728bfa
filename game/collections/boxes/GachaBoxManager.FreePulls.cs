using Halvix;
using Moonforge.Ads;
using Moonforge.Core;
using Moonforge.Platform;

namespace Moonforge.Collections;

/// <summary>Now and then a pull for who watches a film, and something better than common with it.</summary>
public sealed partial class GachaBoxManager
{
    public const int FREE_PULL_AMOUNT = 1;
    public const string AD_VIDEO_NAME = "FreeGachaPullVideoReward";

    public bool HasFreePullAd(GachaBoxConfig? box) => box?.gachaBoxPullAdsCooldown > 0;

    /// <summary>Seconds until the next one; 0 or less when it waits already.</summary>
    public int GetFreePullAdsCooldown(string? name)
    {
        if (GetGachaBoxConfig(name) is not { } box || GetGachaBox(name) is not { } model)
            return int.MaxValue;
        model.lastFreePullAdViewedTimestamp = TimeHelper.CorrectStart(model.lastFreePullAdViewedTimestamp);
        return Math.Max(0, box.gachaBoxPullAdsCooldown) - TimeHelper.GetTimeElapsedSinceEvent(model.lastFreePullAdViewedTimestamp);
    }

    public bool CanTriggerFreePullAd(GachaBoxConfig? box) => HasFreePullAd(box) && GetFreePullAdsCooldown(box!.name) < 1
        && RewardVideoManager.instance.CanDisplayRewardVideo(AD_VIDEO_NAME)
        && GetSingleCostForPullAmount(box, 1) is { } cost && (box.adPullIsFree || cost.Check());

    /// <summary>
    /// Shows the film, or spares those who have paid for that. True when the pull has happened already. Whether it is time for
    /// one is for the caller to ask.
    /// </summary>
    public bool TriggerFreePullAdFlow(GachaBoxConfig? box)
    {
        if (box == null)
        {
            Log.Warning($"{GetType().Name}: Unable to trigger free pull ad flow, gacha box config is null.", this);
            return false;
        }
        if (FilmPass.isActive)
        {
            RewardVideoManager.instance.GrantVideoRewards(AD_VIDEO_NAME);
            ProcessFreePullAdBonus(box);
            return true;
        }
        var transaction = new EconomyAnalyticsEvent { type = "AdReward", context = "FreeGachaPull" };
        RewardVideoManager.instance.TryDisplayRewardVideo(AD_VIDEO_NAME, OnVideoOver, "Gacha_free_pull_ad");
        return false;

        void OnVideoOver(string videoName, bool succeeded)
        {
            if (!succeeded)
                return;
            ProcessFreePullAdBonus(box);
            AnalyticsHelper.TrackEvent(transaction);
        }
    }

    public void ProcessFreePullAdBonus(GachaBoxConfig? box)
    {
        if (box == null || GetGachaBox(box.name) is not { } model)
        {
            Log.Warning($"{GetType().Name}: Unable to process free pull ad bonus, {(box == null ? "gacha box config" : "box model")} is null.", this);
            return;
        }
        model.lastFreePullAdViewedTimestamp = TimeManager.instance.GetServerTime();
        PullGachaBox(box, FREE_PULL_AMOUNT, box.adPullIsFree, nonCommonPull: true);
    }
}
