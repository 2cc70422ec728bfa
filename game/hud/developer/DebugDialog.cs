using System.Globalization;
using Moonforge.Core;
using Moonforge.Economy;
using Moonforge.Engine.Text;
using Moonforge.Prestige;
using Moonforge.Production;
using Moonforge.Session;
using Moonforge.Tutorials;
using Moonforge.Views;
using Moonforge.Workers;

namespace Moonforge.Hud;

/// <summary>
/// For developers only: moves time, gives resources, trains people and changes the crater. What needs a new start happens
/// when the dialog closes.
/// </summary>
public sealed partial class DebugDialog : BaseDialog
{
    private static readonly (string button, string resource, int amount)[] BUTTONNAMES_RESOURCE =
    [
        ("DebugAddResource_Premium", ResourceName.PREMIUM, 1000),
        ("DebugAddResource_Points", ResourceName.POINTS, 1000),
        ("DebugAddResource_PointsIntMax", ResourceName.POINTS, int.MaxValue),
        ("DebugAddResource_Workers", ResourceName.WORKERS, 1000),
        ("DebugAddResource_CraftingToken", ResourceName.CRAFTING_TOKEN, 5000),
        ("DebugAddResource_CraftingToken_Big", ResourceName.CRAFTING_TOKEN, int.MaxValue),
        ("DebugAddResource_CityCoin", ResourceName.CITY_COIN, 10000),
        ("DebugAddResource_LeaderboardToken", ResourceName.LEADERBOARD_TOKEN, 1),
    ];

    private static readonly (string button, int seconds)[] BUTTONNAMES_TIME =
    [
        ("DebugAddTime_Hour", 3600),
        ("DebugAddTime_Day", 86400),
        ("DebugAddTime_Week", 604800),
        ("DebugSubTime_Hour", -3600),
        ("DebugSubTime_Day", -86400),
        ("DebugSubTime_Week", -604800),
    ];

    public DebugButtonCellLayout? resourceDebugButtonCellLayout;
    public DebugButtonCellLayout? timeDebugButtonCellLayout;
    public DebugButtonCellLayout? userDebugButtonCellLayout;
    public Label? workerNameText;
    public Label? workerLevelText;
    public Label? prestigeLevelText;
    public Label? playfabIDText;
    public Label? buildInfoText;
    public Label? productionPerSecondText;

    private List<string> m_workerNames = [];
    private int m_currentWorker;
    private bool m_requireSoftRestart;
    private int m_timeTravelSecondsOnClose;
    private int m_prestigeLevelOnClose;

    private string? currentWorkerName => m_workerNames.ElementAtOrDefault(m_currentWorker);

    public void Populate()
    {
        if (!EnvironmentManager.instance.developmentMode)
        {
            Close(skipTween: true);
            return;
        }
        Fill(timeDebugButtonCellLayout, BUTTONNAMES_TIME.Select(entry => (entry.button, (Action)(() => AddTime(entry.seconds)))));
        Fill(resourceDebugButtonCellLayout, BUTTONNAMES_RESOURCE.Select(
            entry => (entry.button, (Action)(() => ResourceManager.instance.ModifyResourceAmount(entry.resource, entry.amount)))));
        Fill(userDebugButtonCellLayout, UserActions.Select(entry => (entry.Key, entry.Value)));
        m_prestigeLevelOnClose = PrestigeManager.instance.GetTotalPrestigeLevel();
        ModifyPrestigeDelta(0);
        m_workerNames = [.. WorkerManager.instance.workerConfigsByName.Keys];
        PickWorker(0);
        playfabIDText?.Text = PlayFabManager.instance.playFabId ?? "";
        buildInfoText?.Text = "v" + BuildManifest.GetInfoText();
        if (IdleManager.instance.CalculateProductionPerSecond()?.TryGetValue(ResourceName.POINTS, out var production) == true)
            productionPerSecondText?.Text = "Production per second: " + production.ToString(CultureInfo.InvariantCulture);
    }

    /// <summary>Time moves when this and all other dialogs are gone.</summary>
    public void AddTime(int seconds)
    {
        m_timeTravelSecondsOnClose += seconds;
        ViewManager.instance.CloseAllDialogs();
    }

    public void OnNextWorker() => PickWorker(m_currentWorker + 1);

    public void OnPreviousWorker() => PickWorker(m_currentWorker + m_workerNames.Count - 1);

    public void OnIncrementWorkerLevel() => ModifyWorkerLevel(currentWorkerName, 1);

    public void OnDecrementWorkerLevel() => ModifyWorkerLevel(currentWorkerName, -1);

    public void OnIncrementPrestigeLevel() => ModifyPrestigeDelta(1);

    public void OnDecrementPrestigeLevel() => ModifyPrestigeDelta(-1);

    public void OnAutoamteUpToCurrentLevel()
    {
        for (var level = 1; level <= PrestigeManager.instance.GetTotalPrestigeLevel(); level++)
            PrestigeManager.instance.AutomatePrestigeLevel(level);
        m_requireSoftRestart = true;
    }

    /// <summary>Trains everybody to the end and lets them run their workshops.</summary>
    public void OnUnlockAllWorkers()
    {
        foreach (var workerName in m_workerNames)
        {
            WorkerManager.instance.SetWorkerLevel(workerName, WorkerManager.instance.GetMaxLevel());
            var investmentName = WorkerManager.instance.GetAssignedInvestmentName(workerName);
            if (investmentName == null || PrestigeManager.instance.GetActiveInvestmentAutomationConfig(investmentName) is not { } automation)
                continue;
            ResourceManager.instance.ModifyResourceAmount(ResourceName.POINTS, automation.unlockCost);
            InvestmentManager.instance.UnlockAutomation(investmentName);
            m_requireSoftRestart = true;
        }
        PickWorker(m_currentWorker);
    }

    /// <summary>Does as many quests as the crater still wants.</summary>
    public void OnMakePrestigeReadyClicked()
    {
        var prestige = PrestigeManager.instance;
        for (var missing = prestige.GetActivePrestigeLevelQuestCompletionTarget() - prestige.GetQuestsCompleted(); missing > 0; missing--)
        {
            prestige.SkipNextQuestRewardsDisplay();
            if (!prestige.ClaimNextQuest())
                Log.Warning("Cannot find dummy quest to complete.", this);
        }
    }

    protected override void OnClosed()
    {
        var levelDelta = m_prestigeLevelOnClose == 0 ? 0 : m_prestigeLevelOnClose - PrestigeManager.instance.GetTotalPrestigeLevel();
        if (levelDelta != 0 || m_requireSoftRestart)
            Restart(levelDelta);
        if (m_timeTravelSecondsOnClose != 0)
            TimeManager.instance.TimeTravel(m_timeTravelSecondsOnClose);
        base.OnClosed();
    }

    private void Restart(int levelDelta)
    {
        var tutorials = TutorialManager.instance;
        if (tutorials.GetTutorialConfig(TutorialName.FTUEIntroduction) is { } introduction)
            tutorials.SetTutorialFlag(introduction, true);
        if (m_prestigeLevelOnClose > 2 && tutorials.GetTutorialConfig(TutorialName.FTUEAutomation) is { } automation)
            tutorials.SetTutorialFlag(automation, true);
        if (m_prestigeLevelOnClose > 3)
            tutorials.SkipFTUE();
        if (levelDelta != 0)
        {
            PrestigeManager.instance.Prestige(levelDelta, showRewards: true);
        }
        else
        {
            SessionManager.instance.SaveUserImmediately();
            GameManager.instance.StartSteps(GameManager.instance.SoftRestart());
        }
        ViewManager.instance.UnloadActiveScreen();
    }

    private void ModifyPrestigeDelta(int delta)
    {
        m_prestigeLevelOnClose = Math.Clamp(m_prestigeLevelOnClose + delta, 1, Math.Max(1, PrestigeManager.instance.GetMaxLevels()));
        prestigeLevelText?.Text = m_prestigeLevelOnClose.ToString();
    }

    private void PickWorker(int index)
    {
        m_currentWorker = index % Math.Max(1, m_workerNames.Count);
        workerNameText?.Text = currentWorkerName ?? "";
        workerLevelText?.Text = WorkerManager.instance.GetWorkerLevel(currentWorkerName).ToString();
    }

    /// <summary>Whoever knows too little now gives up the workshop.</summary>
    private void ModifyWorkerLevel(string? workerName, int delta)
    {
        if (string.IsNullOrEmpty(workerName))
            return;
        var workers = WorkerManager.instance;
        var level = Math.Clamp(workers.GetWorkerLevel(workerName) + delta, 0, workers.GetMaxLevel());
        if (level == workers.GetWorkerLevel(workerName))
            return;
        workers.SetWorkerLevel(workerName, level);
        PickWorker(m_currentWorker);
        var investments = InvestmentManager.instance;
        if (workers.GetAssignedInvestmentName(workerName) is not { } investmentName
            || !investments.IsAutomationUnlocked(investmentName) || investments.AreWorkerAutomationRequirementMet(investmentName))
        {
            return;
        }
        investments.GetInvestment(investmentName)!.automated = false;
        m_requireSoftRestart = true;
    }

    private static void Fill(DebugButtonCellLayout? layout, IEnumerable<(string name, Action callback)> buttons) =>
        layout?.PopulateCells(
            [.. buttons.Select(button => new DebugButtonCell.CellData { name = button.name, callback = button.callback })], sort: true);
}
