using Moonforge.Economy;
using Moonforge.Session;
using Moonforge.Trophies;
using Moonforge.Views;

namespace Moonforge.Prestige;

/// <summary>Holds the player at the end of the road until there is more of it.</summary>
public sealed partial class PrestigeManager
{
    private const int GET_SOFT_WALL_LEADERBOARD_TIMEOUT = 30;

    public bool IsSoftWallActive() => GetPrestigeModel()?.softWallActive == true;

    public void SetSoftWallActive(bool active)
    {
        if (GetPrestigeModel() is { } model)
            model.softWallActive = active;
    }

    /// <summary>The level goes on, so it begins anew as one that can be left.</summary>
    public void DeactivateSoftWall() => BeginReset(WaitForPlayer(DeactivateSoftWallInternal()));

    private IEnumerator<Wait> DeactivateSoftWallInternal()
    {
        ViewManager.instance.GetGameboardPanel()?.HideHUD();
        var leaderboard = ProgressionLeaderboardManager.instance;
        if (leaderboard.config?.hasTierRewards == true)
        {
            yield return StartSteps(WaitForPosition());
            if (leaderboard.isWaitingForLatestPosition)
            {
                // The wall stands until the next start, or the place would never be paid.
                yield return SessionManager.instance.StartSteps(SessionManager.instance.DisplayRestartAlert("ConnectionError"));
                yield break;
            }
        }
        yield return StartSteps(Announce("SoftWallDeactivated"));
        yield return StartSteps(PrestigeInternal(0, showRewards: false, deactivateSoftWall: true));
    }

    private static IEnumerator<Wait> WaitForPosition()
    {
        var leaderboard = ProgressionLeaderboardManager.instance;
        DialogHelper.DisplayLoadingDialog();
        leaderboard.GetLeaderboardPosition(LeaderboardManager.instance.GetAfterUpdateWaitPeriod());
        for (var waited = 0; leaderboard.isWaitingForLatestPosition && waited < GET_SOFT_WALL_LEADERBOARD_TIMEOUT; waited++)
            yield return Wait.Seconds(1);
        ViewManager.instance.CloseAllDialogs();
    }

    /// <summary>Pays the player's place on the leaderboard, and takes its tokens back.</summary>
    private static void SettleLeaderboard()
    {
        const string TOKEN = ResourceName.LEADERBOARD_TOKEN;
        var leaderboard = ProgressionLeaderboardManager.instance;
        if (leaderboard.config?.hasTierRewards == true)
            leaderboard.GetTierConfig(leaderboard.GetCurrentTier())?.reward?.Apply(1, displayMessage: true, null, 0);
        if (ResourceManager.instance.GetResourceAmount(TOKEN) is > 0 and var tokens)
            ResourceManager.instance.ModifyResourceAmount(TOKEN, -tokens);
    }

    /// <summary>Tells the player of a change, and ends as soon as that is read: a moment later he could be on his way to a market.</summary>
    private static IEnumerator<Wait> Announce(string alertKey)
    {
        var alert = DialogHelper.DisplayAlertDialog(alertKey);
        yield return Wait.Until(() => alert is not { isClosed: false });
    }
}
