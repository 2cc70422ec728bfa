using Moonforge.Collections;
using Moonforge.Core;
using Moonforge.Session;
using Moonforge.Tests.Harness;
using Moonforge.Tutorials;
using static Moonforge.Collections.DayModel.State;

namespace Moonforge.Tests.Collections;

/// <summary>Two weeks of four days, in which one day may be missed.</summary>
public sealed class CalendarTests : GameTest
{
    private const string WEEK = """
        {
            "days": [
                { "reward": GIFT, "premiumReward": GIFT }, { "reward": GIFT, "premiumReward": GIFT },
                { "reward": GIFT, "premiumReward": GIFT }, { "reward": GIFT, "premiumReward": GIFT }
            ],
            "milestoneReward": CHEST, "premiumMilestoneReward": CHEST
        }
        """;

    private readonly DataFiles _data;

    public CalendarTests()
    {
        _data = new();
        _data.TakeShippedSettings();
        _data.Write("data/config/RewardsConfig.json", """
            {
                "rewardSets": {
                    "Gift": [{ "$type": "ResourceReward", "resourceName": "Workers", "amount": 1 }],
                    "Chest": [{ "$type": "ResourceReward", "resourceName": "Workers", "amount": 100 }]
                }
            }
            """);
        _data.Write(
            "data/config/ExpeditionConfig.json",
            $$"""{ "enabled": true, "saves": 1, "courses": [{{WEEK}}, {{WEEK}}] }"""
                .Replace("GIFT", """{ "$type": "RewardShopItemConfig", "name": "Gift" }""")
                .Replace("CHEST", """{ "$type": "RewardShopItemConfig", "name": "Chest" }"""));
        _data.Write("data/config/TutorialsConfig.json", """{ "prereqs": [{ "$type": "DisabledPrerequisite" }] }""");
        var tutorials = TutorialManager.instance;
        tutorials.StartSteps(tutorials.PreInitialize());
        UserManager.instance.StartSteps(UserManager.instance.PreInitialize());
        Calendar.StartSteps(Calendar.Initialize());
        Frames(5);
        Calendar.UpdateModel();
    }

    private static ExpeditionManager Calendar => ExpeditionManager.instance;

    private static CourseModel Week => Calendar.GetCurrentCourse()!;

    private static string Days => string.Concat(Week.days.Select(day => day.state switch
    {
        Blocked => '.',
        Claimable => 'o',
        Claimed => 'x',
        _ => '-',
    }));

    private double Gifts => User.resources.GetValueOrDefault("Workers");

    [Fact]
    public void Every_day_is_given_once_and_a_day_without_the_player_is_missed()
    {
        Assert.Equal((true, "o..."), (Calendar.IsEnabled(), Days));
        Assert.Single(Calendar.ClaimTodaysRewards()!);
        Assert.Null(Calendar.ClaimTodaysRewards());
        PassDays(1);
        // The player is there, but doesn't look: the day waits.
        PassDays(2);
        Assert.Equal(("xo-o", CourseModel.Score.Good), (Days, Week.GetScore()));
        Assert.Single(Calendar.ClaimTodaysRewards()!);
        Assert.Equal(("xo-x", 2), (Days, Gifts));
        Assert.Single(Calendar.ClaimDay(Calendar.GetCourses()![0].days![1], Week.days[1])!);
        Assert.Null(Calendar.ClaimMilestoneReward(Calendar.GetCourses()![0], Week));
        PassDays(10);
        Assert.Equal((3, 3), (Week.GetCurrentDay(), Gifts));
        Assert.False(Week.IsToday(Week.days[3]));
    }

    [Fact]
    public void A_week_with_too_many_misses_has_failed_until_it_begins_anew()
    {
        PassDays(2);
        Assert.Equal(("o-o.", CourseModel.Score.Good), (Days, Week.GetScore()));
        PassDays(2);
        Assert.Equal(("o-o-", CourseModel.Score.Fail), (Days, Week.GetScore()));
        Assert.Equal([false, true, false, false], Week.days.Select(Week.CanBeBought));

        User.expeditionModel.RestartCurrentCourse();
        Calendar.UpdateModel();
        Assert.Equal(("o...", 1), (Days, Week.restarts));
    }

    [Fact]
    public void A_boost_brings_a_second_gift_a_day_for_so_many_weeks()
    {
        new ExpeditionBoostReward { name = "SecondWick", duration = 1 }.Apply(1, displayMessage: false, null, 0);
        Assert.Equal((true, false), (Calendar.IsPremium(), new ExpeditionBoostActivePrerequisite { comparisonType = "ne" }.Check()));
        TakeWeek();
        Assert.Equal(8, Gifts);
        Assert.Equal(2, Calendar.ClaimMilestoneReward(Calendar.GetCourses()![0], Week)!.Count);
        Assert.Null(Calendar.ClaimMilestoneReward(Calendar.GetCourses()![0], Week));
        Assert.Equal(208, Gifts);

        User.expeditionModel.StartNextCourse();
        Calendar.UpdateModel();
        Assert.Equal((1, "o...", false), (Calendar.GetCurrentCourseIndex(), Days, Calendar.IsPremium()));
        TakeWeek();
        Assert.Equal(212, Gifts);
        User.expeditionModel.StartNextCourse();
        Calendar.UpdateModel();
        Assert.Equal((0, "o...", 0), (Calendar.GetCurrentCourseIndex(), Days, Week.restarts));

        void TakeWeek()
        {
            for (var day = 0; day < 4; day++, PassDays(day < 4 ? 1 : 0))
                Calendar.ClaimTodaysRewards();
        }
    }

    [Fact]
    public void Settings_that_changed_meanwhile_keep_what_was_taken()
    {
        Calendar.ClaimTodaysRewards();
        var weeks = Calendar.GetCourses()!;
        weeks[0].days!.Add(new());
        weeks.Add(new() { days = [new()] });
        Calendar.UpdateModel();
        Assert.Equal(("x....", 3), (Days, Calendar.GetCourseModels()!.Count));

        User.expeditionModel.currentCourse = 2;
        Calendar.UpdateModel();
        Assert.Equal("o", Days);
        weeks[0].days!.RemoveRange(2, 3);
        weeks.RemoveRange(1, 2);
        Calendar.UpdateModel();
        Assert.Equal(("x.", 0), (Days, Calendar.GetCurrentCourseIndex()));
    }

    [Fact]
    public void A_clock_that_was_wrong_takes_nothing_away()
    {
        Calendar.ClaimTodaysRewards();
        Time.Advance(-3600);
        Frames(1);
        Assert.Null(Calendar.ClaimTodaysRewards());
        Week.startDate = User.expeditionModel.lastLogin = Now + 30 * TimeUtil.SECONDS_PER_DAY;
        Calendar.UpdateModel();
        Assert.Equal((Now, Now, "x..."), (Week.startDate, User.expeditionModel.lastLogin, Days));
        Assert.False(Calendar.ShouldShowPopup());
        PassDays(1);
        Assert.True(Calendar.ShouldShowPopup());
        Calendar.ClaimTodaysRewards();
        Assert.Equal(("xx..", 2), (Days, Gifts));
    }

    [Fact]
    public void A_clock_that_has_lost_its_battery_ends_no_week()
    {
        Calendar.ClaimTodaysRewards();
        foreach (var days in new[] { -9000, 9001 })
        {
            Time.Advance(days * (double)TimeUtil.SECONDS_PER_DAY);
            Frames(1);
            Calendar.UpdateModel();
        }
        Assert.Equal("xo..", Days);
    }

    [Fact]
    public void A_day_can_begin_at_midnight()
    {
        Calendar.config!.useCalendarDays = true;
        var midnight = TimeUtil.GetLocalDateTime(Now).Date.AddDays(1);
        Time.Advance((midnight - TimeUtil.GetLocalDateTime(Now)).TotalSeconds - 600);
        Frames(1);
        User.expeditionModel.Reset();
        Assert.Equal(0, Week.GetCurrentDay());
        Time.Advance(1200);
        Frames(1);
        Assert.Equal(1, Week.GetCurrentDay());
    }

    [Fact]
    public void Nobody_misses_a_day_before_the_introduction_is_over()
    {
        TutorialManager.instance.config!.prereqs!.Clear();
        PassDays(3);
        Assert.Equal(("o...", false), (Days, Calendar.IsEnabled()));
    }

    public override void Dispose()
    {
        base.Dispose();
        _data.Dispose();
    }

    private void PassDays(int days)
    {
        Pass(days * (double)TimeUtil.SECONDS_PER_DAY);
        Calendar.UpdateModel();
    }
}
