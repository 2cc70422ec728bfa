using Moonforge.Economy;
using Moonforge.LiveOps;
using Moonforge.Platform;
using Moonforge.Prestige;
using Moonforge.Rules;
using Moonforge.Session;

namespace Moonforge.Trophies;

/// <summary>Pays what was reached.</summary>
public sealed partial class TrophyManager
{
    /// <summary>Pays a tier, the next one in turn. Quests are paid by the crater, which also shows what they bring.</summary>
    public bool TryClaimTrophy(
        ITrophyConfig? trophyConfig, int tier, SceneObject? dooberOriginTransform = null, bool showRewards = false)
    {
        if (trophyConfig == null || !CanClaim(trophyConfig, tier))
            return false;
        var economyEvent = BuildEconomyEvent(trophyConfig, tier);
        var rewards = trophyConfig.GetTrophyType() == TrophyType.QUEST
            ? ClaimQuest(trophyConfig, tier)
            : ApplyTrophyTierRewards(trophyConfig, tier, dooberOriginTransform, showRewards);
        if (rewards is { Count: > 0 })
            TrackClaim(trophyConfig, economyEvent, rewards);
        // The reward may complete another trophy: look at all of them in the next frame.
        m_intervalTimer = UPDATE_INTERVAL;
        SessionManager.instance.SaveUser();
        return rewards is { Count: > 0 };
    }

    public bool TryClaimNextTrophyTier(ITrophyConfig? trophyConfig) => trophyConfig != null
        && TryClaimTrophy(trophyConfig, GetClaimedTier(trophyConfig.GetName(), trophyConfig.GetTrophyType()) + 1);

    public void ClaimAllTrophies()
    {
        foreach (var trophyConfig in trophyConfigsByName.Values.ToList())
            ClaimAll(trophyConfig);
    }

    /// <summary>Grants what a tier pays. One that pays nothing stays unpaid.</summary>
    public List<IReward>? ApplyTrophyTierRewards(
        ITrophyConfig? trophyConfig, int tier, SceneObject? dooberOriginTransform = null, bool showRewards = false)
    {
        if (trophyConfig == null)
        {
            Log.Warning("Failed to collect trophy rewards; trophyConfig is not set", this);
            return null;
        }
        if (trophyConfig.GetRewards(tier) is not { Count: > 0 } rewards)
        {
            Log.Warning($"Failed to collect trophy rewards; trophy has no rewards: {trophyConfig.GetName()}", this);
            return null;
        }
        var applied = new List<IReward>();
        foreach (var reward in rewards.Where(reward => reward != null))
        {
            reward.Apply(1, showRewards, dooberOriginTransform, 0);
            applied.AddRange(RewardHelper.GetAppliedRewards(reward) ?? []);
        }
        SetClaimedTier(trophyConfig.GetName(), trophyConfig.GetTrophyType(), tier);
        return applied.Count == 0 ? null : applied;
    }

    /// <summary>Marks a tier as paid. With a quest that makes room for the next.</summary>
    public void SetClaimedTier(string trophyName, string? trophyType, int tier)
    {
        if (string.IsNullOrEmpty(trophyType) || GetTrophy(trophyName, trophyType, createIfEmpty: true) is not { } trophy)
            return;
        IncrementClaimedTrophyCount(trophyType, tier - trophy.claimedTier);
        trophy.claimedTier = tier;
        if (trophyType == TrophyType.QUEST)
        {
            if (GetTrophyConfig(trophyName) is BaseQuestTrophyConfig { recurring: true })
                ResetTrophy(trophyName, trophyType, removeModel: true, archive: true);
            StatisticManager.instance.ModifyStatistic(StatisticName.TOTAL_QUESTS_COMPLETED, 1);
            UpdateCurrentlyDisplayedQuests();
        }
        trophiesUpdatedEvent.Raise(trophyType);
        trophyTierClaimedEvent.RaiseEach(handler => handler(trophyName, trophyType, tier));
    }

    /// <summary>What a claim changes, for analytics. Make it before the claim.</summary>
    public EconomyAnalyticsEvent? BuildEconomyEvent(ITrophyConfig? trophyConfig, int tier)
    {
        const string FAILURE = "Failed to build economy event for trophy collection; ";
        if (trophyConfig == null)
        {
            Log.Warning(FAILURE + "trophyConfig is not set for ", this);
            return null;
        }
        var summary = FormattableString.Invariant($"{trophyConfig.GetName()} {tier}");
        switch (trophyConfig.GetTrophyType())
        {
            case null or "":
                Log.Warning($"{FAILURE}trophyType is not set for {trophyConfig.GetName()}", this);
                return null;
            case TrophyType.TROPHY:
                return new() { type = "Trophy", context = "TrophyDialog", summary = summary };
            case TrophyType.DAILY:
                return new() { type = "Daily", context = "DailyTrophyDialog", summary = summary };
            case TrophyType.USER_EVENT_ACHIEVEMENT:
                return new() { type = "EventAchievement", context = UserEventManager.instance.GetActivatedScheduleName(), summary = summary };
            case TrophyType.QUEST when trophyConfig is BaseQuestTrophyConfig quest:
                quest.GetIdAndDescription(out var id, out var description);
                return new() { type = "TaskReward", context = id, summary = description };
            case var unhandled:
                Log.Warning($"{FAILURE}unhandled trophy type {unhandled}", this);
                return new();
        }
    }

    private bool CanClaim(ITrophyConfig trophyConfig, int tier)
    {
        var (trophyName, trophyType) = (trophyConfig.GetName(), trophyConfig.GetTrophyType());
        // The button can be pressed again while its dialog closes.
        if (trophyType == TrophyType.QUEST)
            return HasUnclaimedRewards(trophyName, trophyType);
        if (tier > trophyConfig.GetMaxTier())
            Log.Warning("Cannot claim trophy; tier exceeded max", this);
        else if (tier != GetClaimedTier(trophyName, trophyType) + 1)
            Log.Warning("Cannot claim trophy; tier skipped one or more tiers.", this);
        else
            return true;
        SessionManager.instance.SaveUser();
        return false;
    }

    private List<IReward>? ClaimQuest(ITrophyConfig trophyConfig, int tier)
    {
        SetClaimedTier(trophyConfig.GetName(), TrophyType.QUEST, tier);
        return PrestigeManager.instance.GrantQuestCompletedRewards(trophyConfig.GetName());
    }

    private static void TrackClaim(ITrophyConfig trophyConfig, EconomyAnalyticsEvent? economyEvent, List<IReward> rewards)
    {
        if (economyEvent != null)
        {
            AnalyticsHelper.TrackEvent(economyEvent);
            PlayFabManager.instance.WritePlayerEvent("player_claimed_trophy_reward", new()
            {
                ["TrophyName"] = economyEvent.summary ?? "",
                ["TrophyRewards"] = rewards,
            });
        }
        if (trophyConfig is BaseQuestTrophyConfig quest)
            AnalyticsHelper.TrackQuestEvent("TaskCollected", quest);
    }

    private void ClaimAll(ITrophyConfig trophyConfig, Action? onClaimed = null)
    {
        while (HasUnclaimedRewards(trophyConfig.GetName(), trophyConfig.GetTrophyType()) && TryClaimNextTrophyTier(trophyConfig))
            onClaimed?.Invoke();
    }
}
