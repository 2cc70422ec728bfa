using Moonforge.Collections;
using Moonforge.Core;
using Moonforge.Economy;
using Moonforge.Engine;
using Moonforge.Production;
using Moonforge.Session;
using Moonforge.Tests.Harness;
using Moonforge.Views;

namespace Moonforge.Tests.Collections;

/// <summary>Days of somebody who takes what the calendar has, by taps.</summary>
public sealed class CalendarScreenTests : StartedGameTest
{
    private const int DAY = 86_400;

    public CalendarScreenTests()
    {
        StartGame();
        Frames(10);
    }

    protected override bool HasCalendar => true;

    private static DayCellLayout Days => ((ExpeditionDialog)Dialog!).GetCell(0)!.dayCellLayout!;

    private static double Glass => ResourceManager.instance.GetResourceAmount("Premium");

    [Fact]
    public void The_day_begins_with_a_gift_and_a_missed_one_can_be_bought()
    {
        var glass = Glass;
        Assert.IsType<ExpeditionDialog>(Dialog);
        Assert.Equal(["Today", "+10"], Player.ReadTexts("DayCellLayout").Take(2));
        Assert.Equal(glass, Glass);
        TakeGift();
        Assert.Equal(glass + 10, Glass);
        CloseAll();

        // It comes by itself once a day.
        Player.Tap("ExpeditionButton");
        Frames(150);
        Assert.IsType<ExpeditionDialog>(Dialog);
        Assert.Equal(glass + 10, Glass);
        CloseAll();

        // Nobody comes on the second and third day.
        SleepFor(3);
        Assert.IsType<ExpeditionDialog>(Dialog);
        var keys = ResourceManager.instance.GetResourceAmount("LootBoxToken");
        TakeGift();
        Assert.Equal(keys + 1, ResourceManager.instance.GetResourceAmount("LootBoxToken"));
        var sparks = ResourceManager.instance.GetResourceAmount("Workers");
        Player.Tap("BuyWithHardCurrency");
        Frames(60);
        Assert.Contains("Its gift is still there.", Player.ReadTexts("DialogCanvas"));
        Player.Tap("AcceptButton");
        Frames(30);
        TakeGift();
        Assert.Equal((glass, sparks + 40), (Glass, ResourceManager.instance.GetResourceAmount("Workers")));
        Assert.Equal(
            [DayModel.State.Claimed, DayModel.State.Claimed, DayModel.State.Missed, DayModel.State.Claimed],
            Days.GetCells().Take(4).Select(cell => cell.data!.dayModel.state));
        // The third day can still be had, too.
        Assert.True(Days.GetCell(2)!.buyWithHardCurrency!.ActiveInTree);
        Assert.Empty(Errors);
    }

    [Fact]
    public void Whoever_closes_the_calendar_too_soon_gets_the_gift_all_the_same()
    {
        var glass = Glass;
        Frames(30);
        Player.Tap("CloseButton");
        Frames(60);
        Assert.Equal(glass + 10, Glass);
        Assert.IsType<RewardsConfirmDialog>(Dialog);
        CloseAll();
        Assert.Empty(Errors);
    }

    /// <summary>The calendar stays open meanwhile, and what is taken then has to be written into the state that came.</summary>
    [Fact]
    public void A_login_that_is_renewed_gives_no_chest_twice()
    {
        TakeGift();
        ExpeditionManager.instance.GetCurrentCourse()!.days.ForEach(day => day.state = DayModel.State.Claimed);
        SessionManager.instance.RestartSession(forceHardRestart: false, forceDLCUpdate: false);
        WaitForRestart();
        Frames(60);
        Player.Tap("MilestoneRewardButton");
        TakeGift();
        CloseAll();
        Player.Tap("ExpeditionButton");
        Frames(150);
        Player.Tap("MilestoneRewardButton");
        Frames(60);
        Assert.IsType<ExpeditionDialog>(Dialog);
    }

    [Fact]
    public void A_day_counts_as_bought_also_when_the_login_is_renewed_before_the_answer()
    {
        CloseAll();
        SleepFor(3);
        TakeGift();
        Player.Tap("BuyWithHardCurrency");
        Frames(60);
        SessionManager.instance.RestartSession(forceHardRestart: false, forceDLCUpdate: false);
        WaitForRestart();
        Frames(60);
        Player.Tap("AcceptButton");
        Frames(30);
        TakeGift();
        Assert.Equal(DayModel.State.Claimed, ExpeditionManager.instance.GetCurrentCourse()!.days[1].state);
    }

    [Fact]
    public void One_save_holds_the_price_of_a_day_and_its_gift()
    {
        TakeGift();
        CloseAll();
        SleepFor(3);
        TakeGift();
        var (glass, sparks) = (Glass, User!.resources["Workers"]);
        Player.Tap("BuyWithHardCurrency");
        Frames(60);
        WaitUntil(() => !SessionManager.instance.savingUser);
        Player.Tap("AcceptButton");
        UserModel? saved = null;
        WaitUntil(() => (saved = UserModel.Deserialize(SavedTexts["user"]))!.resources["Premium"] < glass);
        Assert.Equal((glass - 10, sparks + 40), (saved!.resources["Premium"], saved.resources["Workers"]));
        Assert.Equal(DayModel.State.Claimed, saved.expeditionModel.courses[0].days[1].state);
    }

    [Fact]
    public void A_whole_week_opens_the_chest_and_the_next_week()
    {
        TakeGift();
        for (var day = 1; day < 7; day++)
        {
            CloseAll();
            SleepFor(1);
            TakeGift();
        }
        Assert.Null(Player.FindOrNull("NextCourse"));
        Player.Tap("MilestoneRewardButton");
        Frames(60);
        TakeGift();
        Player.Tap("NextCourse");
        Frames(150);
        Assert.Equal(1, ExpeditionManager.instance.GetCurrentCourseIndex());
        Assert.IsType<RewardsConfirmDialog>(Dialog);
        Assert.Equal(DayModel.State.Claimed, ExpeditionManager.instance.GetCurrentCourse()!.days[0].state);
        Assert.Empty(Errors);
    }

    [Fact]
    public void A_new_week_begins_with_its_gift()
    {
        TakeGift();
        CloseAll();
        SleepFor(6);
        TakeGift();
        var glass = Glass;
        Player.Tap("RestartCourse");
        TakeGift();
        Assert.Equal(glass + 10, Glass);
        Assert.Empty(Errors);
    }

    /// <summary>The game is left open, and the machine sleeps every night.</summary>
    [Fact]
    public void Who_comes_back_after_days_finds_one_calendar_with_all_gifts_taken()
    {
        WaitUntil(() => Dialog is RewardsConfirmDialog);
        for (var night = 0; night < 4; night++)
        {
            SleepFor(1);
            Frames(150);
        }
        Assert.Equal(5, ExpeditionManager.instance.GetCurrentCourse()!.days.Count(day => day.claimedReward));
        TakeGift();
        Player.Tap("CloseButton");
        Frames(60);
        Assert.Null(Dialog);
        Assert.Empty(Errors);
    }

    [Fact]
    public void Only_developers_can_hurry_the_week()
    {
        TakeGift();
        Assert.Null(Player.FindOrNull("DeveloperControls"));
        CloseAll();
        EnvironmentManager.instance.config!["DevelopmentMode"] = true;
        Player.Tap("ExpeditionButton");
        Frames(60);
        Player.Tap("WholeWeekButton");
        Assert.Equal(CourseModel.Score.Perfect, ExpeditionManager.instance.GetCurrentCourse()!.GetScore());
        Assert.True(ExpeditionManager.instance.GetCurrentCourse()!.days.TrueForAll(day => day.claimedReward));
        Assert.Empty(Errors);
    }

    /// <summary>Waits for it, and goes back to the calendar.</summary>
    private void TakeGift()
    {
        WaitUntil(() => Dialog is RewardsConfirmDialog);
        Frames(60);
        while (Dialog is not ExpeditionDialog)
        {
            Dialog!.Close(skipTween: true);
            Frames(60);
        }
    }

    private void CloseAll()
    {
        ViewManager.instance.CloseAllDialogs();
        Frames(60);
    }

    private void SleepFor(int days)
    {
        FrameLoop.SetPaused(true);
        Frames(1);
        Time.Advance(days * DAY);
        FrameLoop.SetPaused(false);
        Frames(30);
        // What the town made meanwhile comes first.
        if (Dialog is WelcomeBackDialog greeting)
            greeting.OnCloseButtonClick();
        Frames(30);
    }
}
