using Halvix;
using Moonforge.Board;
using Moonforge.Content;
using Moonforge.Core;
using Moonforge.Economy;
using Moonforge.Platform;
using Moonforge.Production;
using Moonforge.Rules;
using Moonforge.Session;
using Moonforge.Shop;
using Moonforge.Tutorials;
using Moonforge.Views;
using Moonforge.Workers;

namespace Moonforge.Prestige;

/// <summary>The way out of a crater: what it brings, what stays behind, and the new start.</summary>
public sealed partial class PrestigeManager
{
    private const string LAST_PRESTIGE = "lastPrestige";

    /// <summary>The town is about to move on.</summary>
    public static event Action? onPrestigeEvent;

    /// <summary>The player is asked whether to move on.</summary>
    public static event Action<PrestigeConfirmDialog>? onDisplayPrestigeConfirmDialogEvent;

    /// <summary>The player looks at what the ice asks for.</summary>
    public static event Action<BarrierDialog>? onBarrierDialogEvent;

    /// <summary>A prestige, a change of cycle, a level's reset or the end of the soft wall is under way.</summary>
    public bool resetting { get; private set; }

    /// <summary>
    /// A save has failed, and an alert offers the next try: whoever closed or covered it would leave the player behind the
    /// loading picture.
    /// </summary>
    private static bool isGameStopped => !SessionManager.instance.initialized;

    /// <summary>The player asks to move on.</summary>
    public void DecidePrestige()
    {
        if (!CanPrestige())
        {
            Log.Warning("Prestige model is not ready for level up", this);
            return;
        }
        if (ViewManager.instance.activeDialog is InvestmentInfoDialog workshop)
            workshop.Close();
        if (!IsLastLevel())
            AskWhetherToMoveOn();
        else if (GameManager.instance.gameMode == GameMode.UserEvent)
            TellEventIsComplete();
    }

    public void OnPrestigeDialogAcceptButtonClick() => Prestige(1, showRewards: true);

    public void OnBarrierDialog(BarrierDialog dialog) => onBarrierDialogEvent.Raise(dialog);

    public void OnDisplayPrestigeConfirmDialog(PrestigeConfirmDialog dialog) => onDisplayPrestigeConfirmDialogEvent.Raise(dialog);

    /// <summary>Moves on by so many levels; with 0 the same level begins anew.</summary>
    public void Prestige(int levelDelta, bool showRewards)
    {
        if (!IsEnabled())
            Log.Warning($"Cannot prestige; feature is disable in {nameof(PrestigeConfig)}", this);
        else
            BeginReset(PrestigeInternal(levelDelta, showRewards, deactivateSoftWall: false));
    }

    private IEnumerator<Wait> PrestigeInternal(int levelDelta, bool showRewards, bool deactivateSoftWall)
    {
        yield return StartSteps(BreakIce());
        if (isGameStopped)
            yield break;
        PivoraCommonPropsHelper.RefreshCommonPropsInPlayerPrefs();
        // All at once: whoever leaves the game meanwhile comes back to the old crater or to the new one, not to a mixture.
        UserManager.instance.SetTimer(LAST_PRESTIGE, TimeManager.instance.GetServerTime());
        IdleManager.instance.MarkAsPostPrestige();
        var rewards = levelDelta >= 1 ? GrantOnPrestigeRewards() : null;
        if (deactivateSoftWall)
            SettleLeaderboard();
        LevelUp(levelDelta);
        ClearBoard();
        RemoveQuests(deactivateSoftWall);
        ResetCycles();
        StatisticManager.instance.ResetPrestigeStatistics();
        ShopManager.instance.ResetDynamicBundles();
        SessionManager.instance.SaveUserImmediately();
        if (showRewards && rewards is { Count: > 0 })
            yield return StartSteps(ShowRewards(rewards));
        // The place on the leaderboard may have brought something to look at.
        if (deactivateSoftWall && ViewManager.instance.activeDialog != null)
            yield return Wait.Until(() => ViewManager.instance.activeDialog == null);
        m_hasMovedOn = levelDelta != 0;
        onPrestigeEvent.Raise();
        AudioManager.instance.PlayEffect("Transition");
        yield return StartSteps(SaveAndRestart());
    }

    private void AskWhetherToMoveOn()
    {
        var dialog = DialogHelper.DisplayPrestigeConfirmDialog(new ConfirmDialog.Options
        {
            acceptButtonText = LocalizationManager.instance.GetPrefixedText("ConfirmButton_", "Prestige"),
            acceptButtonCallback = OnPrestigeDialogAcceptButtonClick,
        });
        if (dialog != null)
            OnDisplayPrestigeConfirmDialog(dialog);
    }

    /// <summary>What the level that is left gives, as it was really granted.</summary>
    private List<IReward>? GrantOnPrestigeRewards()
    {
        var level = GetTotalPrestigeLevel();
        if (LootManager.instance.GetOnPrestigeReward(level) is not { } rewards)
            return null;
        var transaction = new EconomyAnalyticsEvent { type = "OnPrestigeTriggered", context = $"Prestige level {level} completed" };
        RewardHelper.ApplyRewards(rewards);
        var applied = RewardHelper.GetAppliedRewards(rewards);
        if (applied != null)
            AnalyticsHelper.TrackEvent(transaction);
        return applied;
    }

    private void LevelUp(int levelDelta)
    {
        if (GetPrestigeModel() is not { } model)
            return;
        model.LevelUp(levelDelta);
        var record = StatisticManager.instance.GetStatisticCareerValue(StatisticName.TOTAL_PRESTIGE_LEVEL);
        if (model.prestigeLevel > record)
            StatisticManager.instance.ModifyStatistic(StatisticName.TOTAL_PRESTIGE_LEVEL, model.prestigeLevel - record);
        RefreshActiveLevel();
        AnalyticsHelper.TrackEvent(new PlayerLevelUpEvent(model.prestigeLevel));
    }

    /// <summary>Lumen and buildings are gone. A tap goes on buying as much as the player is used to.</summary>
    private void ClearBoard()
    {
        var investments = InvestmentManager.instance;
        var buyAmountIndex = investments.GetBuyAmountIndexCounter();
        ResourceManager.instance.ResetResourceCounts(config?.resourcesToReset);
        investments.ResetInvestments();
        investments.SetBuyAmountIndexCounter(buyAmountIndex);
    }

    /// <summary>Lasts until the player has seen the rewards, and whoever came with them.</summary>
    private static IEnumerator<Wait> ShowRewards(List<IReward> rewards)
    {
        var dialog = DialogHelper.DisplayRewardConfirmDialog(new RewardsConfirmDialog.Options
        {
            rewards = rewards,
            chestPrefab = LootManager.instance.GetPrestigeChestPrefab(),
        });
        while (ViewManager.instance.activeDialog != null && (dialog.Exists() || WorkerManager.instance.hasUnseenWorkerUnlocksOrUpgrades))
            yield return Wait.EndOfFrame;
    }

    /// <summary>Runs what begins the level or another one anew, but never two such things at once.</summary>
    private void BeginReset(IEnumerator<Wait> steps)
    {
        if (resetting)
            Log.Warning("Reset already in progress", this);
        else
            StartSteps(RunReset(steps));
    }

    private IEnumerator<Wait> RunReset(IEnumerator<Wait> steps)
    {
        resetting = true;
        try
        {
            yield return StartSteps(steps);
        }
        finally
        {
            resetting = false;
        }
    }

    /// <summary>
    /// Runs steps once the player has nothing else to look at. Whoever has gone to a market instead loses nothing there: the
    /// steps are due again at home.
    /// </summary>
    private IEnumerator<Wait> WaitForPlayer(IEnumerator<Wait> steps)
    {
        var gameMode = GameManager.instance.gameMode;
        while (!initialized || !GameManager.IsReady() || IdleManager.instance.isPlayerAway || ViewManager.instance.activeDialog != null)
            yield return Wait.Seconds(1);
        if (GameManager.instance.gameMode == gameMode)
            yield return StartSteps(steps);
    }

    private IEnumerator<Wait> SaveAndRestart()
    {
        if (isGameStopped)
            yield break;
        ViewManager.instance.CloseAllDialogs();
        ViewManager.instance.DismissAllInteractiveDoobers();
        yield return GameManager.instance.StartSteps(GameManager.instance.PreRestart());
        yield return SessionManager.instance.StartSteps(SessionManager.instance.WaitForSaveComplete());
        SessionManager.instance.SaveUserImmediately(Restart, forceSave: true);
    }

    /// <summary>Between two levels there is time to fetch newer content.</summary>
    private void Restart()
    {
        var game = GameManager.instance;
        var updatesContent = game.gameMode == GameMode.Default
            && AssetBundleManager.instance.IsNewDLCVersionAvailable()
            && IsHardRestartEnabled();
        game.StartSteps(updatesContent ? game.HardRestart(updateDLC: true) : game.SoftRestart());
    }

    private static void TellEventIsComplete() => DialogHelper.DisplayNarratorAlertDialog(
        LocalizationManager.instance.GetText("AlertMessage_EventComplete_All_Event", new Dictionary<string, string>
        {
            ["resource"] = LocalizationManager.instance.GetResourceName(ResourceName.LEADERBOARD_TOKEN),
        }),
        CommonNarrator.PROSPECTOR_NEUTRAL);
}
