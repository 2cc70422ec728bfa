using Moonforge.Collections;
using Moonforge.Content;
using Moonforge.Core;
using Moonforge.Economy;
using Moonforge.Platform;
using Moonforge.Prestige;
using Moonforge.Session;
using Moonforge.Tutorials;
using Moonforge.Views;

namespace Moonforge.Production;

/// <summary>The player is back: what the town made meanwhile is credited and saved at once.</summary>
public sealed partial class IdleManager
{
    /// <summary>A present for the time away that still has to be given.</summary>
    public Dictionary<string, double>? offlineAdBonusResources { get; set; }

    public void ProcessOffline()
    {
        var now = TimeManager.instance.GetServerTime();
        if (now <= 0)
            return;
        var start = GetLastIdleTime(now);
        var period = CapOfflineTime(now - start);
        var gains = AccelerateProductionByTime(start, period, letBonusExpire: true, applyTimeWarp: true, applyOfflinePenalty: true);
        if (!IsWorthAWelcome(gains, period) || !TryDisplayWelcomeBackDialog(gains!, period))
            OnProcessOfflineComplete();
        SetLastIdleTime(now);
        ModifyGameTimeStatistic(period);
    }

    /// <summary>The player has seen what came in.</summary>
    public void OnProcessOfflineComplete()
    {
        AnalyticsHelper.TrackEvent("swrve.welcome_dialog_closed", null);
        var calendar = ExpeditionManager.instance;
        if (calendar.IsEnabled() && calendar.ShouldShowPopup())
        {
            // Who leaves it open for days still finds only one, with all its gifts taken.
            if (ViewManager.instance.HasDialog<ExpeditionDialog>())
                calendar.ClaimTodaysRewards();
            else
                DialogHelper.DisplayExpeditionDialog(hideCurrentDialog: true);
        }
        // Presents wait until nothing is open, the calendar included.
        TryDisplayInterstitialDialog();
    }

    public void ProcessOfflineAdBonus()
    {
        if (offlineAdBonusResources is { Count: > 0 } bonus)
        {
            var resources = ResourceManager.instance;
            resources.ModifyResourceAmounts(bonus);
            var text = LocalizationManager.instance.GetText("welcome_back_ad_bonus_applied", new Dictionary<string, string>
            {
                ["points"] = resources.LocalizeResources(bonus, ", "),
            });
            DialogHelper.DisplayNarratorAlertDialog(text, CommonNarrator.DORVAN_HAPPY, OnProcessOfflineComplete);
        }
        offlineAdBonusResources = null;
    }

    /// <summary>Whether so much came in that a dialog should tell of it.</summary>
    internal bool IsWorthAWelcome(Dictionary<string, double>? gains, int period) =>
        gains is { Count: > 0 } && period >= GetOfflineDialogCooldown() && !HasCycleEnded();

    /// <summary>A cycle that ended meanwhile takes the earnings with it in a moment: nothing to boast of.</summary>
    private static bool HasCycleEnded()
    {
        var prestige = PrestigeManager.instance;
        return prestige.ActiveLevelHasCycles()
            && prestige.GetCycleStartTimestamp(prestige.GetPrestigeCycle()) > 0
            && prestige.GetCurrentCycleTimeRemaining() <= 0;
    }

    /// <summary>Until the introduction is finished, time away earns nothing.</summary>
    private void CreditTimeAway()
    {
        ExpeditionManager.instance.CountToday();
        if (TutorialManager.instance.IsIntroductionFTUEFinished())
        {
            ProcessOffline();
            SessionManager.instance.SaveUserImmediately();
        }
        else if (TimeManager.instance.GetServerTime() is > 0 and var now)
            SetLastIdleTime(now);
    }
}
