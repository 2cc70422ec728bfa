using Moonforge.Core;
using Moonforge.Economy;
using Moonforge.LiveOps;
using Moonforge.Prestige;
using Moonforge.Production;
using Moonforge.Trophies;
using Moonforge.Tutorials;
using Moonforge.Views;
using Moonforge.Workers;

namespace Moonforge.Gallery;

/// <summary>Takes the running game to a crater where everything works.</summary>
internal static class SampleTowns
{
    private const int Level = 40;

    /// <summary>The game restarts on the way there.</summary>
    public static void MoveTo(int crater)
    {
        // The story on the way waits for taps.
        var tutorials = TutorialManager.instance;
        tutorials.SetTutorialFlag(tutorials.GetTutorialConfig(TutorialName.FTUECatComicStep)!, true);
        var prestige = PrestigeManager.instance;
        prestige.Prestige(crater - prestige.GetTotalPrestigeLevel(), showRewards: false);
    }

    /// <summary>Moves the clock on to the next event and goes there, from a crater far enough along the road.</summary>
    public static void EnterEvent()
    {
        var events = UserEventManager.instance;
        var run = events.GetNextEventScheduledToEnd()!;
        TimeManager.instance.TimeTravel(Math.Max(0, run.GetTimeLeftToStart() + 1));
        GameManager.instance.StartSteps(GameManager.instance.SwitchModeToUserEvent(run.name!));
    }

    /// <summary>Does and collects all jobs of the crater, so that its ice can be broken.</summary>
    public static void FinishJobs()
    {
        var (prestige, trophies) = (PrestigeManager.instance, TrophyManager.instance);
        while (!prestige.CanPrestige() && prestige.GetCurrentlyDisplayedQuests() is [var name, ..])
        {
            trophies.SetAchievedTier(name, TrophyType.QUEST, 1);
            prestige.SkipNextQuestRewardsDisplay();
            trophies.TryClaimNextTrophyTier(trophies.GetTrophyConfig(name));
        }
    }

    /// <summary>Buys all buildings with those who run them.</summary>
    public static void Furnish()
    {
        var investments = InvestmentManager.instance;
        // New buildings would move it.
        var board = ViewManager.instance.GetGameboardPanel()!.scrollRect!;
        board.Enabled = false;
        SetPoints(double.MaxValue);
        foreach (var investment in investments.enabledInvestmentConfigs!.Where(investment => investment.type != InvestmentType.Decorative))
        {
            investments.PurchaseInvestment(investment.name, Level - investments.GetInvestmentLevel(investment.name));
            foreach (var worker in investment.workers ?? [])
                WorkerManager.instance.SetWorkerLevel(worker, WorkerManager.instance.GetLevelCap());
            investments.UnlockAutomation(investment.name);
        }
        SetPoints(1_842_000);
        ViewManager.instance.CloseAllDialogs();
        board.Enabled = true;
    }

    public static void SetPoints(double amount)
    {
        var resources = ResourceManager.instance;
        resources.ModifyResourceAmount("Points", -resources.GetResourceAmount("Points"));
        resources.ModifyResourceAmount("Points", amount);
    }
}
