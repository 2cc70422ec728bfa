using Moonforge.Content;
using Moonforge.Core;
using Moonforge.Economy;
using Moonforge.Engine.Assets;
using Moonforge.Engine.Drawing;
using Moonforge.Engine.Text;
using Moonforge.Engine.UI;
using Moonforge.Hud;
using Moonforge.LiveOps;

namespace Moonforge.Trophies;

/// <summary>Who holds the most tokens, and on a second page what the places pay.</summary>
public sealed class ProgressionLeaderboardDialog
    : BaseLeaderboardDialog<ProgressionLeaderboardEntryCellLayout, ProgressionLeaderboardEntryCell>
{
    public Pager? pageScroller;

    /// <summary>Leads back to the ranking.</summary>
    public Button? page1Button;

    /// <summary>Leads on to what the places pay.</summary>
    public Button? page2Button;

    public SceneObject? timerPanel;
    public BaseProgressBarBehaviour? timerProgressBar;
    public Label? timerText;
    public Image? positionIcon;
    public Label? positionText;
    public List<Sprite>? positionSprites;
    public Sprite? defaultPositionSprite;
    public ProgressionLeaderboardTierCell? currentTierCell;
    public SceneObject? emptyLeaderboardContainer;
    public Image? emptyResourceImage;
    public Label? emptyMessage;
    public Label? descriptionText;
    public ProgressionLeaderboardTierCellLayout? tierCellLayout;

    private static ProgressionLeaderboardManager leaderboard => ProgressionLeaderboardManager.instance;

    private static bool hasTierRewards => leaderboard.config?.hasTierRewards == true;

    private static bool isEvent => GameManager.instance.gameMode == GameMode.UserEvent;

    public void Populate()
    {
        pageScroller?.PageChangeStarted += OnPageChangeStart;
        pageScroller?.PageChangeEnded += OnPageChangeEnd;
        OnPageChangeEnd(0);
        Populate(
            leaderboard.GetLeaderboardName(), leaderboard.GetGlobalResultsCount(), leaderboard.GetAroundPlayerResultsCount(),
            scrollToCurrentUser: true);
        descriptionText?.Text = leaderboard.LocalizeDescription();
        Refresh();
    }

    public void Refresh()
    {
        RefreshPosition();
        RefreshTimeLeft();
        LeaderboardStanding.ShowCurrentTier(currentTierCell);
        RefreshTiers();
    }

    public void OnCurrentRewardClick() => pageScroller?.GoTo(1);

    public void OnRankingClick() => pageScroller?.GoTo(0);

    protected override void RefreshEveryInterval()
    {
        base.RefreshEveryInterval();
        RefreshTimeLeft();
    }

    protected override void PostRefreshLeaderboards()
    {
        base.PostRefreshLeaderboards();
        Refresh();
    }

    private void OnPageChangeStart()
    {
        page1Button?.Object.SetActive(false);
        page2Button?.Object.SetActive(false);
        refreshButton?.Object.SetActive(false);
    }

    private void OnPageChangeEnd(int currentPage)
    {
        page1Button?.Object.SetActive(currentPage == 1);
        page2Button?.Object.SetActive(currentPage == 0 && hasTierRewards);
        refreshButton?.Object.SetActive(currentPage == 0);
    }

    private void RefreshPosition()
    {
        LeaderboardStanding.ShowPosition(positionText, positionIcon, positionSprites, defaultPositionSprite);
        if (!isEvent)
            return;
        var hasPosition = leaderboard.GetCurrentPosition() > 0;
        SetSprite(emptyResourceImage, SpriteManager.instance.GetResourceIcon(ResourceName.LEADERBOARD_TOKEN));
        SetText(emptyMessage, LocalizationManager.instance.GetPrefixedText("EventLeaderboard_", "Blank"));
        emptyLeaderboardContainer?.SetActive(!hasPosition);
        SetActive(scrollRect, hasPosition);
    }

    private void RefreshTimeLeft()
    {
        timerPanel?.SetActive(isEvent);
        if (!isEvent || UserEventManager.instance.GetEligibleScheduleConfig() is not { } schedule)
            return;
        var wholeTime = schedule.GetEndTimestamp() - schedule.GetStartTimestamp();
        timerText?.Text = LocalizationManager.instance.FormatTime(schedule.GetTimeLeftToEnd());
        timerProgressBar?.maxValue = wholeTime;
        timerProgressBar?.currentValue = wholeTime - schedule.GetTimeLeftToEnd();
    }

    private void RefreshTiers()
    {
        tierCellLayout?.Object.SetActive(hasTierRewards);
        if (hasTierRewards)
        {
            tierCellLayout?.PopulateCells(
                [.. (leaderboard.GetTierConfigs() ?? []).OfType<ProgressionLeaderboardTierConfig>()
                    .Select((tier, index) => new ProgressionLeaderboardTierCell.CellData(index, tier))],
                sort: false);
        }
    }
}
