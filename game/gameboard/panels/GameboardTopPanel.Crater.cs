using Halvix;
using Moonforge.Content;
using Moonforge.Core;
using Moonforge.Engine.Animation;
using Moonforge.Engine.Drawing;
using Moonforge.Engine.Text;
using Moonforge.Hud;
using Moonforge.Platform;
using Moonforge.Trophies;
using Moonforge.Views;

namespace Moonforge.Board;

/// <summary>The crater: its jobs, a lamp for each that is paid, and what lies behind the ice. The last one has orbits instead.</summary>
public sealed partial class GameboardTopPanel
{
    private const string LAURELS = "LeaderboardToken";

    public TrophyCellLayout? questTrophyCellLayout;
    public SceneObject? questCompleteTag;
    public Label? questCompleteText;
    public MilestoneProgressionMarkCellLayout? prestigeMilestoneMarksPanel;
    public SceneObject? questProgressFrame;
    public SceneObject? nextSeasonIconContainer;
    public Image? nextSeasonIcon;
    public Animator? nextSeasonAnimator;
    public SceneObject? softWallStatsContainer;
    public IconAndAmountBehaviour? softWallResourceContainer;
    public Image? cycleIcon;
    public ProgressBarBehaviour? cycleTimerProgressBar;
    public Label? cycleTimerText;
    public Label? levelText;
    public Label? productionBonusText;

    /// <summary>Where the guide points when the ice can be broken.</summary>
    public SceneObject? prestigeTutorialPointerTarget;

    /// <summary>Shows the jobs at hand. New ones are made anew, the others only say how far they are.</summary>
    public void RefreshQuests(bool forceRepopulateTrophyCells)
    {
        if (!questTrophyCellLayout.Exists() || prestige.GetCurrentlyDisplayedQuests() is not { } names)
            return;
        var trophies = TrophyManager.instance;
        var quests = names.Select(name => trophies.GetTrophyConfig(name)).OfType<ITrophyConfig>().Take(trophies.GetQuestCellLimit()).ToList();
        var shown = questTrophyCellLayout.GetCellIds();
        var appearing = quests.FindAll(quest => !shown.Contains(quest.GetName()));
        foreach (var quest in appearing)
            AnalyticsHelper.TrackQuestEvent("TaskAppears", quest as BaseQuestTrophyConfig);
        if (forceRepopulateTrophyCells || appearing.Count > 0)
            questTrophyCellLayout.PopulateCells(quests, sort: true);
        else
            questTrophyCellLayout.RefreshCells();
        var isReady = quests.Count == 0 && options is { allowPrestigeButton: true } && prestige.CanPrestige();
        questCompleteTag?.SetActive(isReady);
        questCompleteText?.Text = LocalizationManager.instance.GetText("QuestPanel_AllQuestsComplete");
        nextSeasonAnimator?.Play(isReady ? "Ready" : "Idle");
        prestigeMilestoneMarksPanel?.RefreshCells();
    }

    /// <summary>All jobs are done, and the way leads on.</summary>
    public void OnPrestigeLevelUpClick() => prestige.DecidePrestige();

    public void DisplayLeaderboardDialog() => DialogHelper.DisplayProgressionLeaderboardDialog();

    private void PopulateCrater()
    {
        var hasCycles = prestige.ActiveLevelHasCycles();
        softWallStatsContainer?.SetActive(hasCycles);
        questProgressFrame?.SetActive(!hasCycles);
        nextSeasonIconContainer?.SetActive(!hasCycles);
        SetActive(prestigeMilestoneMarksPanel, !hasCycles, suppressDebugLog: true);
        SetActive(cycleIcon, hasCycles, suppressDebugLog: true);
        SetActive(seasonPlaqueImage, !hasCycles, suppressDebugLog: true);
        seasonNumberText?.Text = (hasCycles ? prestige.GetPrestigeCycle() : prestige.GetTotalPrestigeLevel()).ToString();
        seasonPlaqueImage?.Sprite = prestige.activeLevelConfig?.GetPlaqueSprite() ?? seasonPlaqueImage.Sprite;
        if (hasCycles)
        {
            cycleIcon?.Sprite = prestige.GetCurrentCycleConfig()?.GetIcon() ?? cycleIcon.Sprite;
            levelText?.Text = LocalizationManager.instance.GetText("Cycle");
            productionBonusText?.Text = StringUtil.Abbreviate(prestige.GetTotalProductionMultiplier(), 3, true) + "x";
            RefreshCycleTimer();
            return;
        }
        var season = prestige.GetLevelSeason(prestige.GetTotalPrestigeLevel() + 1);
        nextSeasonIcon?.Sprite = SpriteManager.instance.LoadPrefixedSprite("HUDSeason_", season.ToString());
        prestigeMilestoneMarksPanel?.PopulateCells(
            [.. Enumerable.Range(0, Math.Max(0, prestige.GetActivePrestigeLevelQuestCompletionTarget()))
                .Select(index => new MilestoneProgressionMarkCell.CellData { index = index })],
            sort: true);
    }

    private void RefreshCycleTimer()
    {
        if (!prestige.ActiveLevelHasCycles())
            return;
        const int HOUR = 3600;
        var seconds = prestige.GetCurrentCycleTimeRemaining();
        cycleTimerProgressBar?.maxValue = prestige.GetCurrentCycleConfig()?.cyclePeriod ?? 0;
        cycleTimerProgressBar?.currentValue = seconds;
        cycleTimerText?.Text = seconds >= HOUR ? TimeUtil.FormatCalendarRemaining(seconds, 2) : TimeUtil.FormatClockRemaining(seconds);
    }
}
