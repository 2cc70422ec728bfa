using Halvix;
using Moonforge.Content;
using Moonforge.Core;
using Moonforge.Economy;
using Moonforge.Engine.Animation;
using Moonforge.Engine.Drawing;
using Moonforge.Engine.Text;
using Moonforge.Hud;
using Moonforge.Views;

namespace Moonforge.Board;

/// <summary>The crater, and what lies behind the ice. The last one has orbits instead.</summary>
public partial class GameboardTopPanel
{
    private const string LAURELS = ResourceName.LEADERBOARD_TOKEN;

    /// <summary>The bar of an orbit begins to fall two days before its end.</summary>
    private const int CYCLE_BAR_TIME = 172_800;

    public SceneObject? prestigeInfoContainer;
    public Image? questProgressFrame;
    public SceneObject? nextSeasonIconContainer;
    public Image? nextSeasonIcon;
    public SceneObject? craterButton;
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

    /// <summary>The player asks about the orbit.</summary>
    public static event Action? onCycleClicked;

    private bool isReadyForPrestige => options is { allowPrestigeButton: true } && prestige.CanPrestige();

    /// <summary>Shows how far the crater is. A lamp that a spark flies to stays dark until it is there.</summary>
    public void RefreshPrestigeUI()
    {
        if (m_lighting is { IsEnded: false })
            return;
        nextSeasonAnimator?.Play(isReadyForPrestige ? "Ready" : "Idle");
        productionBonusText?.Text = StringUtil.FormatFloat(prestige.GetTotalProductionMultiplier()) + "x";
        prestigeMilestoneMarksPanel?.RefreshCells();
    }

    /// <summary>All jobs are done, and the way leads on.</summary>
    public void OnPrestigeLevelUpClick() => DialogHelper.CreateBarrierDialog();

    /// <summary>What the crater adds to all work.</summary>
    public void OnCraterClick() => DialogHelper.DisplayDistrictMultiplierDialog();

    /// <summary>What the last crater's jobs are for.</summary>
    public void DisplaySoftWallInfoDialog() => DialogHelper.DisplaySoftWallInfoDialog();

    public void DisplayLeaderboardDialog() => DialogHelper.DisplayProgressionLeaderboardDialog();

    public void OnCycleClick()
    {
        DisplaySoftWallInfoDialog();
        onCycleClicked.Raise();
    }

    private void PopulateCrater()
    {
        var hasCycles = prestige.ActiveLevelHasCycles();
        softWallStatsContainer?.SetActive(hasCycles);
        questProgressFrame?.Object.SetActive(!hasCycles);
        questProgressFrame?.Sprite = SpriteManager.instance.LoadPrefixedSpriteForCurrentGameMode("HUDElement_", "QuestProgressFrame");
        nextSeasonIconContainer?.SetActive(!hasCycles);
        craterButton?.SetActive(!hasCycles && prestige.activeLevelConfig?.productionBonus > 0);
        prestigeMilestoneMarksPanel?.Object.SetActive(!hasCycles);
        cycleIcon?.Object.SetActive(hasCycles);
        seasonPlaqueImage?.Object.SetActive(!hasCycles);
        seasonNumberText?.Text = (hasCycles ? prestige.GetPrestigeCycle() : prestige.GetTotalPrestigeLevel()).ToString();
        if (hasCycles)
        {
            cycleIcon?.Sprite = prestige.GetCurrentCycleConfig()?.GetIcon() ?? cycleIcon.Sprite;
            levelText?.Text = LocalizationManager.instance.GetText("Cycle");
            RefreshCycleTimer();
            return;
        }
        seasonPlaqueImage?.Sprite = prestige.activeLevelConfig?.GetPlaqueSprite() ?? seasonPlaqueImage.Sprite;
        var season = prestige.GetLevelSeason(prestige.GetTotalPrestigeLevel() + 1);
        nextSeasonIcon?.Sprite = SpriteManager.instance.LoadPrefixedSpriteForCurrentGameMode("HUDSeason_", season.ToString());
        prestigeMilestoneMarksPanel?.PopulateCells(
            [.. Enumerable.Range(0, Math.Max(0, prestige.GetActivePrestigeLevelQuestCompletionTarget()))
                .Select(index => new MilestoneProgressionMarkCell.CellData { index = index })],
            sort: true);
    }

    private void RefreshLaurels() => softWallResourceContainer?.RefreshAmount(ResourceManager.instance.GetResourceAmount(LAURELS), 0);

    private void RefreshCycleTimer()
    {
        if (!prestige.ActiveLevelHasCycles())
            return;
        const int HOUR = 3600;
        var seconds = prestige.GetCurrentCycleTimeRemaining();
        cycleTimerProgressBar?.maxValue = CYCLE_BAR_TIME;
        cycleTimerProgressBar?.currentValue = seconds;
        cycleTimerText?.Text = seconds >= HOUR ? TimeUtil.FormatCalendarRemaining(seconds, 2)
            : seconds >= 1 ? TimeUtil.FormatClockRemaining(seconds)
            : "";
    }
}
