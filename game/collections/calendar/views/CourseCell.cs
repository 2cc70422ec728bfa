using Moonforge.Content;
using Moonforge.Core;
using Moonforge.Engine.Drawing;
using Moonforge.Engine.Text;
using Moonforge.Engine.UI;
using Moonforge.Hud;
using Moonforge.Views;

namespace Moonforge.Collections;

/// <summary>A course of the calendar on a page of its own: its days, and what there is for all of them.</summary>
public sealed class CourseCell : BaseCell<CourseCell.CellData>
{
    /// <summary>Of a page whose turn it isn't.</summary>
    public float cellAlpha = 0.3f;

    public CanvasGroup? canvasGroup;
    public Label? title;
    public DayCellLayout? dayCellLayout;
    public Button? milestoneRewardButton;
    public Image? milestoneRewardIcon;
    public Label? milestoneRewardText;
    public Image? milestonePremiumRewardIcon;
    public Label? milestonePremiumRewardText;

    /// <summary>Shines while the reward waits, above a button that says so.</summary>
    public SceneObject? shinyReflect;
    public SceneObject? claimMilestone;

    /// <summary>The reward has been taken.</summary>
    public SceneObject? overlay;

    public ProgressBarBehaviour? milestoneProgressBar;
    public Label? currentValueProgressBar;
    public SceneObject? restartCourse;
    public SceneObject? nextCourse;

    public event Action<CourseCell>? onMilestoneRewardClaimedEvent;

    public event Action<CourseCell>? onRestartCourseEvent;

    public event Action<CourseCell>? onNextCourseEvent;

    public override void Populate(CellData data)
    {
        base.Populate(data);
        var (course, model) = data;
        SetText(title, course.title);
        for (var i = 0; i < course.days!.Count; i++)
            course.days[i].name = $"{LocalizationManager.instance.GetText("Expedition_Day")} {i + 1}";
        dayCellLayout?.PopulateCells([.. course.days.Zip(model.days, (day, dayModel) => new DayCell.CellData(day, dayModel, model))], sort: false);
        SetSprite(milestoneRewardIcon, CalendarGift.GetIcon(course.milestoneReward, "Card_"));
        SetText(milestoneRewardText, CalendarGift.GetAmount(course.milestoneReward));
        SetSprite(milestonePremiumRewardIcon, CalendarGift.GetIcon(course.premiumMilestoneReward, "Card_"));
        SetText(milestonePremiumRewardText, CalendarGift.GetAmount(course.premiumMilestoneReward));
        Refresh();
    }

    public override void Refresh()
    {
        if (data == null)
            return;
        var model = data.courseModel;
        var isPerfect = model.GetScore() == CourseModel.Score.Perfect;
        var today = model.GetCurrentDay();
        var canRestart = model.isCurrent && !isPerfect && today == model.days.Count - 1;
        var canGoOn = model.isCurrent && isPerfect && model.claimedMilestoneReward;
        var canClaim = model.isCurrent && isPerfect && !model.claimedMilestoneReward;
        canvasGroup?.Alpha = model.isCurrent ? 1 : cellAlpha;
        restartCourse?.SetActive(canRestart);
        nextCourse?.SetActive(canGoOn);
        shinyReflect?.SetActive(canClaim);
        claimMilestone?.SetActive(canClaim);
        SetInteractable(milestoneRewardButton, !model.claimedMilestoneReward);
        overlay?.SetActive(model.claimedMilestoneReward);
        RefreshMilestoneProgressBar(Math.Min(today + 1, model.days.Count), model.days.Count, isShown: !canRestart && !canGoOn && !canClaim);
        dayCellLayout?.RefreshCells();
    }

    /// <summary>The chest opens for who has taken every day. Others are told so.</summary>
    public void OnMilestoneRewardClick()
    {
        if (data?.courseModel.GetScore() != CourseModel.Score.Perfect)
            DialogHelper.DisplayMilestoneInfoDialog();
        else if (!data.courseModel.claimedMilestoneReward)
            onMilestoneRewardClaimedEvent.Raise(this);
    }

    public void OnStreakInfoClick() => DialogHelper.DisplayStreakInfoDialog();

    public void OnRestartCourseClick() => onRestartCourseEvent.Raise(this);

    public void OnNextCourseClick() => onNextCourseEvent.Raise(this);

    private void RefreshMilestoneProgressBar(int value, int count, bool isShown)
    {
        milestoneProgressBar?.Object.SetActive(isShown);
        currentValueProgressBar?.Object.SetActive(isShown);
        milestoneProgressBar?.maxValue = count;
        milestoneProgressBar?.currentValue = value;
        SetText(currentValueProgressBar, $"{LocalizationManager.instance.GetText("Expedition_Day")} {value} / {count}");
    }

    public sealed record CellData(Course course, CourseModel courseModel) : ICellData
    {
        public string? GetId() => null;
    }
}
