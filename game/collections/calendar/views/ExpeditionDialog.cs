using Moonforge.Content;
using Moonforge.Core;
using Moonforge.Economy;
using Moonforge.Engine.Templates;
using Moonforge.Engine.UI;
using Moonforge.Session;
using Moonforge.Shop;
using Moonforge.Views;

namespace Moonforge.Collections;

/// <summary>The daily calendar, a page for each course. Whoever opens it gets today's gift.</summary>
public sealed partial class ExpeditionDialog : BaseCellLayoutDialog<CourseCellLayout, CourseCell, CourseCell.CellData>
{
    /// <summary>How long the calendar is seen before the gift covers it.</summary>
    private const float GIFT_DELAY = 1.4f;

    public SceneObject? premiumButton;
    public SceneObject? premiumDecoration;
    public Pager? pageScroller;

    /// <summary>The chest that the gifts come in.</summary>
    [TemplateName]
    public SceneObject? chestTemplate;

    private ExpeditionModel? m_model;

    private static ExpeditionManager calendar => ExpeditionManager.instance;

    public void Populate()
    {
        m_model?.modelUpdatedEvent -= OnModelUpdated;
        calendar.UpdateModel();
        if (calendar.GetCourses() is not { } courses || calendar.GetExpeditionModel() is not { } model)
            return;
        SetDefaultTitleText();
        for (var i = 0; i < courses.Count; i++)
            courses[i].title = $"{LocalizationManager.instance.GetText("Expedition_Course")} {i + 1}";
        PopulateCells([.. courses.Zip(model.courses, (course, courseModel) => new CourseCell.CellData(course, courseModel))]);
        GetCells()?.ForEach(Listen);
        m_model = model;
        m_model.modelUpdatedEvent += OnModelUpdated;
        UpdatePremiumUI();
        developerControls?.SetActive(EnvironmentManager.instance.developmentMode);
        StartSteps(GiveTodaysRewards());
    }

    public void OnPremiumButtonClicked()
    {
        ViewManager.instance.CloseAllDialogs();
        DeepLinkHelper.LoadShopScreen(ShopCategory.EXPEDITION_BOOST);
    }

    protected override void OnOpened()
    {
        base.OnOpened();
        calendar.GetExpeditionModel()?.lastLogin = TimeManager.instance.GetServerTime();
    }

    /// <summary>A new session in the middle of it has brought the player's state anew.</summary>
    protected override void OnUpdate()
    {
        if (m_model != null && !isClosing && GameManager.IsReady() && m_model != calendar.GetExpeditionModel())
            Populate();
    }

    /// <summary>Whoever was faster than the gift gets it now.</summary>
    protected override void OnClosed()
    {
        base.OnClosed();
        m_model?.modelUpdatedEvent -= OnModelUpdated;
        if (m_model != null && m_model == calendar.GetExpeditionModel())
            ClaimTodaysRewards();
    }

    private void Listen(CourseCell page)
    {
        page.onMilestoneRewardClaimedEvent += OnMilestoneRewardClaimed;
        page.onRestartCourseEvent += _ => ChangeCourse(model => model.RestartCurrentCourse());
        page.onNextCourseEvent += _ => ChangeCourse(model => model.StartNextCourse());
        foreach (var day in page.dayCellLayout?.GetCells() ?? [])
        {
            day.onRewardClaimedEvent += OnRewardClaimed;
            day.onPremiumRewardClaimedEvent += OnPremiumRewardClaimed;
            day.onDayBoughtEvent += cell => calendar.BuyDay(cell.data!.day, cell.data.dayModel, Reveal);
        }
    }

    /// <summary>The lantern of the day is lit, and then there is something in it.</summary>
    private IEnumerator<Wait> GiveTodaysRewards()
    {
        yield return Wait.EndOfFrame;
        pageScroller?.GoTo(calendar.GetCurrentCourseIndex());
        var today = calendar.GetCurrentCourse()?.GetCurrentDay() ?? -1;
        if (GetCell(calendar.GetCurrentCourseIndex())?.dayCellLayout?.GetCell(today) is { isClaimable: true } cell)
        {
            cell.Light(today + 1);
            yield return Wait.Seconds(GIFT_DELAY);
        }
        ClaimTodaysRewards();
    }

    private void ClaimTodaysRewards() => Reveal(calendar.ClaimTodaysRewards());

    private void ChangeCourse(Action<ExpeditionModel> change)
    {
        change(m_model!);
        calendar.UpdateModel();
        SessionManager.instance.SaveUser();
        StartSteps(GiveTodaysRewards());
    }

    private void OnRewardClaimed(DayCell cell) => Reveal(calendar.ClaimDay(cell.data!.day, cell.data.dayModel));

    private void OnPremiumRewardClaimed(DayCell cell)
    {
        if (calendar.IsPremium())
            OnRewardClaimed(cell);
        else
            OfferPremium();
    }

    private void OfferPremium() => DialogHelper.DisplayConfirmDialog(new()
    {
        messageText = LocalizationManager.instance.GetText("Expedition_Boost_Upsell"),
        acceptButtonCallback = OnPremiumButtonClicked,
        cancelButtonVisible = true,
        closeButtonVisible = true,
    });

    private void OnMilestoneRewardClaimed(CourseCell cell) =>
        Reveal(calendar.ClaimMilestoneReward(cell.data!.course, cell.data.courseModel));

    private void Reveal(List<IReward>? rewards)
    {
        if (rewards != null)
            DialogHelper.DisplayRewardConfirmDialog(new() { rewards = rewards, chestPrefab = chestTemplate });
    }

    private void OnModelUpdated(ExpeditionModel model)
    {
        RefreshCells();
        UpdatePremiumUI();
    }

    private void UpdatePremiumUI()
    {
        premiumButton?.SetActive(!calendar.IsPremium() && DeepLinkHelper.CanLinkToShop());
        premiumDecoration?.SetActive(calendar.IsPremium());
    }
}
