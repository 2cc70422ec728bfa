using Halvix;
using Moonforge.Core;
using Moonforge.Economy;
using Moonforge.Session;
using Moonforge.Trophies;
using Moonforge.Views;

namespace Moonforge.LiveOps;

/// <summary>What an event still owes once it is over: the reward for the player's place, and what comes home.</summary>
public sealed partial class UserEventManager
{
    private const string HAS_UNCLAIMED_USER_EVENT_REWARDS_FLAG = "HasUnclaimedUserEventRewards_";

    /// <summary>Seconds.</summary>
    private const int GET_EVENT_LEADERBOARD_TIMEOUT = 30;

    private Routine? m_claim;

    /// <summary>The leaderboard whose answer the claim waits for.</summary>
    private string m_gettingPositionForLeaderboard = "";

    /// <summary>Pays for the last event that ended and is still owed. What can't be paid now is tried at the next return.</summary>
    public void TryClaimLastExpiredEventRewards()
    {
        m_claim?.Stop();
        m_claim = StartSteps(ClaimLastExpiredEventRewards());
    }

    private static bool HasTierRewards(UserEventTemplateConfig? template) =>
        template?.GetLeaderboardConfig() != null && template.GetProgressionLeaderboardConfig()?.hasTierRewards == true;

    /// <summary>A restart or another event may have come in between.</summary>
    private bool IsInMainGame() => initialized && GameManager.IsReady() && GameManager.instance.gameMode == GameMode.Default;

    /// <summary>While its player was away, others may have come and gone.</summary>
    private UserEventScheduleConfig? GetLastUnpaidScheduleConfig() => GetExpiredScheduleConfigs()
        .Where(schedule => UserManager.instance.GetFlag(HAS_UNCLAIMED_USER_EVENT_REWARDS_FLAG + schedule.name)
            && HasTierRewards(GetTemplateOf(schedule)))
        .MinBy(schedule => schedule.GetTimeSinceEnded());

    private IEnumerator<Wait> ClaimLastExpiredEventRewards()
    {
        while (!initialized || !GameManager.IsReady() || IsPlayerBusy())
            yield return Wait.Seconds(UPDATE_INTERVAL);
        if (!IsInMainGame() || GetLastExpiredScheduleConfig() is not { } last)
            yield break;
        UserManager.instance.SetFlag(HAS_SEEN_EVENT_INTERSTITIAL_FLAG + last.name, false);
        if (GetLastUnpaidScheduleConfig() is not { } schedule)
            yield break;
        // Not as a routine of its own, which would outlive this one.
        using var asking = AskForPosition(schedule);
        while (asking.MoveNext())
            yield return asking.Current;
        if (IsInMainGame() && m_gettingPositionForLeaderboard == ""
            && LeaderboardManager.instance.GetLeaderboardModel(schedule.GetProgressionLeaderboardName()) is { } leaderboard)
        {
            Pay(schedule, leaderboard.currentUserEntry);
        }
    }

    /// <summary>Asks for the player's place in a run that is over, and waits for the answer as long as one may.</summary>
    private IEnumerator<Wait> AskForPosition(UserEventScheduleConfig schedule)
    {
        var template = GetTemplateOf(schedule)!;
        var settings = template.GetLeaderboardConfig()!;
        var leaderboards = LeaderboardManager.instance;
        var name = m_gettingPositionForLeaderboard = schedule.GetProgressionLeaderboardName();
        var loadingDialog = DialogHelper.DisplayLoadingDialog();
        LeaderboardManager.getAroundPlayerLeaderboardSuccessEvent += OnGetAroundPlayerLeaderboardSuccess;
        // The main game may keep its leaderboards elsewhere.
        leaderboards.SetUseShortLeaderboardOverride(name, settings.useShortLeaderboard);
        try
        {
            if (settings.getAfterUpdateWaitPeriod > 0)
                yield return Wait.Seconds(settings.getAfterUpdateWaitPeriod);
            leaderboards.QueueGetAroundPlayerLeaderboard(
                name, Math.Max(1, template.GetProgressionLeaderboardConfig()!.aroundPlayerResultsCount));
            for (var i = 0; i < GET_EVENT_LEADERBOARD_TIMEOUT && m_gettingPositionForLeaderboard != ""; i++)
                yield return Wait.Seconds(1);
        }
        finally
        {
            LeaderboardManager.getAroundPlayerLeaderboardSuccessEvent -= OnGetAroundPlayerLeaderboardSuccess;
            leaderboards.ClearUseShortLeaderboardOverride(name);
            // Also when a restart ends this: the player can't close it.
            if (loadingDialog.Exists())
                loadingDialog.Close(skipTween: true);
        }
    }

    private void OnGetAroundPlayerLeaderboardSuccess(string leaderboardName)
    {
        if (leaderboardName == m_gettingPositionForLeaderboard)
            m_gettingPositionForLeaderboard = "";
    }

    /// <summary>All within one frame, so that no save can hold a part of it.</summary>
    private void Pay(UserEventScheduleConfig schedule, LeaderboardEntryModel? entry)
    {
        var result = new UserEventCompleteDialog.Options { schedule = schedule };
        if (entry != null && schedule.GetProgressionLeaderboardConfig() is { } leaderboard)
        {
            result.leaderboardPosition = entry.position;
            result.leaderboardTier = leaderboard.GetTier(entry.position);
            result.leaderboardReward = leaderboard.GetTierConfig(result.leaderboardTier)?.reward;
            result.leaderboardReward?.Apply(1, displayMessage: true, null, 0);
            result.rewards.AddRange(RewardHelper.GetAppliedRewards(result.leaderboardReward) ?? []);
        }
        ConvertResources(schedule, result);
        UserManager.instance.SetFlag(HAS_UNCLAIMED_USER_EVENT_REWARDS_FLAG + schedule.name, false);
        SessionManager.instance.SaveUserImmediately();
        DialogHelper.DisplayUserEventCompleteDialog(result);
    }

    private void ConvertResources(UserEventScheduleConfig schedule, UserEventCompleteDialog.Options result)
    {
        foreach (var (name, rate) in schedule.resourceConversionRates ?? [])
        {
            var amount = GetEventUserModel(schedule.name)?.resources?.GetValueOrDefault(name) ?? 0;
            var converted = NumberPrecisionUtil.Floor(NumberPrecisionUtil.Multiply(amount, rate));
            if (amount > 0)
                result.convertedResources.Add(new(name, amount, converted));
            if (converted <= 0)
                continue;
            var reward = new ResourceReward { resourceName = name, amount = converted, gameMode = GameMode.Default };
            reward.Apply(1, displayMessage: false, null, 0);
            result.rewards.Add(reward);
        }
    }
}
