using Moonforge.Content;
using Moonforge.Engine.Text;
using Moonforge.Hud;
using Moonforge.LiveOps;
using Moonforge.Trophies;
using Moonforge.Views;

namespace Moonforge.Production;

/// <summary>The same at an event: also how long it goes on, the player's place, and the next goal.</summary>
public sealed class WelcomeBackEventDialog : WelcomeBackDialog
{
    private const float UPDATE_INTERVAL = 1;
    private const string ALL_MILESTONES_COMPLETED_KEY = "AllMilestonesCompleted";
    private const string NEXT_MILESTONE_KEY = "NextEventMilestone";
    private const string MILESTONES = "UserEventAchievement";

    public Label? eventTimerText;
    public ProgressBarBehaviour? eventProgressBar;
    public Label? milestoneTitleText;
    public ProgressionLeaderboardEntryCell? leaderboardEntryCell;
    public TrophyTierCell? milestoneCell;

    private float m_intervalTimer;

    public UserEventScheduleConfig? eventScheduleConfig { get; private set; }

    public override void Populate(Options? options)
    {
        base.Populate(options);
        if (options == null)
            return;
        eventScheduleConfig = UserEventManager.instance.GetEligibleScheduleConfig();
        var place = LeaderboardManager.instance.GetLeaderboardModel(ProgressionLeaderboardManager.instance.GetLeaderboardName())?.currentUserEntry;
        leaderboardEntryCell?.Object.SetActive(place is { position: > 0 });
        if (place != null)
            leaderboardEntryCell?.Populate(place);
        PopulateMilestone();
        RefreshTimer();
    }

    public void RefreshTimer()
    {
        if (eventScheduleConfig is not { } schedule)
            return;
        var (start, end, left) = (schedule.GetStartTimestamp(), schedule.GetEndTimestamp(), schedule.GetTimeLeftToEnd());
        eventTimerText?.Text = LocalizationManager.instance.FormatTime(left);
        eventProgressBar?.maxValue = end - start;
        eventProgressBar?.currentValue = end - start - left;
    }

    public void OnLeaderboardCellClicked() => DialogHelper.DisplayProgressionLeaderboardDialog();

    public void OnMilestoneCellClicked() => DialogHelper.DisplayUserEventMilestonesDialog();

    protected override void OnUpdate()
    {
        base.OnUpdate();
        m_intervalTimer += Clock.DeltaTime;
        if (m_intervalTimer < UPDATE_INTERVAL)
            return;
        m_intervalTimer = 0;
        RefreshTimer();
    }

    private void PopulateMilestone()
    {
        var trophies = TrophyManager.instance;
        // The night may have reached some.
        trophies.UpdateAchievedTiers(MILESTONES);
        bool IsComplete(ITrophyConfig trophy) => trophies.IsCompleted(trophy.GetName(), MILESTONES);
        var reachable = trophies.GetTrophyConfigsByType(MILESTONES)?.Where(trophy => trophies.CheckPrerequisitesForTrophy(trophy.GetName())).ToList() ?? [];
        // One row of goals may be done long before the others.
        var milestones = reachable.Find(trophy => !IsComplete(trophy)) ?? reachable.FirstOrDefault();
        var isComplete = milestones != null && IsComplete(milestones);
        if (milestones != null)
        {
            // When nothing is left to do, the last goal stands there.
            var tier = trophies.GetAchievedTier(milestones.GetName(), MILESTONES) + (isComplete ? 0 : 1);
            milestoneCell?.Populate(new TrophyTierCell.CellData(milestones, tier, isComplete));
        }
        milestoneTitleText?.Text = LocalizationManager.instance.GetText(isComplete ? ALL_MILESTONES_COMPLETED_KEY : NEXT_MILESTONE_KEY);
    }
}
