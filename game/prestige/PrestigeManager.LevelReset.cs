using Moonforge.Content;
using Moonforge.Core;
using Moonforge.Session;
using Moonforge.Trophies;
using Moonforge.Views;

namespace Moonforge.Prestige;

/// <summary>Lets players begin a level anew that an update has changed, and gives them its quests.</summary>
public sealed partial class PrestigeManager
{
    private const string HAS_RESET_LEVEL = "HasResetLevel";

    /// <summary>Offers the reset until it has run to its end, once for every player.</summary>
    public void TryResetLevel()
    {
        if (activeLevelConfig == null || UserManager.instance.GetFlag(HAS_RESET_LEVEL, GameMode.Default))
            return;
        if (!activeLevelConfig.resetLevel)
        {
            UserManager.instance.SetFlag(HAS_RESET_LEVEL, true, GameMode.Default);
            return;
        }
        StartSteps(ResetOnceRead(DialogHelper.DisplayConfirmDialog(new ConfirmDialog.Options
        {
            titleText = LocalizationManager.instance.GetText("ResetLevelDialog_Title"),
            messageText = LocalizationManager.instance.GetText("ResetLevelDialog_Description"),
            acceptButtonVisible = false,
            closeButtonVisible = true,
            forceClose = true,
        })));
    }

    public void ResetLevel() => StartSteps(ResetLevelCR());

    /// <summary>Takes the first open quest as done, and claims it. False when none is open.</summary>
    public bool ClaimNextQuest()
    {
        var trophies = TrophyManager.instance;
        if (GetCurrentlyDisplayedQuests().FirstOrDefault() is not { } name
            || trophies.GetTrophyConfig(name) is not { } quest
            || trophies.GetTrophy(name, TrophyType.QUEST, createIfEmpty: true) is not { } model)
        {
            return false;
        }
        model.achievedTier = quest.GetMaxTier();
        model.claimedTier = model.achievedTier - 1;
        trophies.TryClaimTrophy(quest, model.achievedTier);
        return true;
    }

    /// <summary>However the player puts the news away. When a restart does, the next start has them again.</summary>
    private IEnumerator<Wait> ResetOnceRead(BaseDialog? news)
    {
        yield return Wait.Until(() => news is not { isClosed: false });
        if (GameManager.IsReady())
            ResetLevel();
    }

    private IEnumerator<Wait> ResetLevelCR()
    {
        yield return Wait.NextFrame;
        // Another reset is over before the restart that it asks for.
        while (resetting || !GameManager.IsReady())
            yield return Wait.NextFrame;
        yield return StartSteps(RunReset(BeginLevelAnew()));
        for (var missing = GetActivePrestigeLevelQuestCompletionTarget() - GetQuestsCompleted(); missing > 0; missing--)
            yield return StartSteps(CompleteNextQuest());
        UserManager.instance.SetFlag(HAS_RESET_LEVEL, true, GameMode.Default);
        SessionManager.instance.SaveUser();
        Log.Info($"Player progress for Prestige Level {activeLevelConfig?.prestige} has been reset", this);
    }

    private IEnumerator<Wait> BeginLevelAnew()
    {
        ClearBoard();
        RemoveQuests(deactivateSoftWall: false);
        ViewManager.instance.CloseAllDialogs();
        ViewManager.instance.DismissAllInteractiveDoobers();
        SessionManager.instance.SaveUserImmediately();
        yield return GameManager.instance.StartSteps(GameManager.instance.SoftRestart());
    }

    /// <summary>Claims a quest for the player, who looks at its rewards before the next one.</summary>
    private IEnumerator<Wait> CompleteNextQuest()
    {
        if (!ClaimNextQuest())
            Log.Warning("Cannot find quest to complete.", this);
        while (ViewManager.instance.IsActiveDialog<RewardsConfirmDialog>())
            yield return Wait.NextFrame;
    }
}
