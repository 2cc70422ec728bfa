/*
 * Checks how statistics are counted over a prestige, a career, a day and a named context, and how
 * their names are taken apart. One ModifyStatistic call feeds the running totals, and each reset
 * clears just its own period. Listeners are told after counting, and the daily reset depends on a
 * stored moment and on there being a player.
 */
using Moonforge.Core;
using Moonforge.Rules;
using Moonforge.Session;
using Moonforge.Tests.Harness;

namespace Moonforge.Tests.Rules;

public class StatisticTests : GameTest
{
    private static StatisticManager Statistics => StatisticManager.instance;

    [Fact]
    public void Totals_count_over_their_own_periods()
    {
        Statistics.ModifyStatistic("GameTime", 100);
        Statistics.ResetPrestigeStatistics();
        // A context counts only from here on, so it gets the 5 and not the earlier 100.
        Statistics.AddContextToStatistic("GameTime", "quest");
        Statistics.ModifyStatistic("GameTime", 5);
        Assert.Equal(5, Statistics.GetStatisticPrestigeValue("GameTime"));
        Assert.Equal(105, Statistics.GetStatisticCareerValue("GameTime"));
        // The career maximum is the best single prestige: 100 before the reset against 5 since,
        // not the sum of 105.
        Assert.Equal(100, Statistics.GetStatisticCareerMaxValue("GameTime"));
        Assert.Equal(5, Statistics.GetStatisticContextValue("GameTime", "quest"));
        // An empty new name is ignored; otherwise the next rename would no longer find "quest".
        Statistics.RenameContextFromStatistic("GameTime", "quest", "");
        Statistics.RenameContextFromStatistic("GameTime", "quest", "next");
        Assert.Equal(5, Statistics.GetStatisticContextValue("GameTime", "next"));
        Assert.Empty(Complaints);
        // A delta of zero is refused with a complaint, and an unknown period reads as 0.
        Statistics.ModifyStatistic("GameTime", 0);
        Assert.Equal(0, Statistics.GetStatisticValue("Week", "GameTime", null));
        Assert.Equal(["delta for GameTime is <= 0, 0", "Unspported stat type Week, unable to retrieve stat GameTime"], Complaints);
    }

    [Fact]
    public void Listeners_read_what_was_just_counted()
    {
        var heard = new List<double>();
        StatisticManager.statisticModifiedEvent += Listen;
        Statistics.ModifyStatistic("GameTime", 3);
        Statistics.ModifyStatistic("GameTime", -1);
        Statistics.ModifyStatistic("GameTime", 4);
        StatisticManager.statisticModifiedEvent -= Listen;
        // The refused -1 raises no event. The two that are heard read 3 and 3 + 4 = 7, so the
        // total is already stored when listeners run.
        Assert.Equal([3.0, 7], heard);

        void Listen(string name) => heard.Add(Statistics.GetStatisticCareerValue(name));
    }

    [Theory]
    [InlineData(0, false)]
    [InlineData(-1, true)]
    [InlineData(3600, false)]
    [InlineData(10 * 86400, true)]
    public void A_day_ends_when_its_moment_has_passed(int secondsToReset, bool resets)
    {
        Statistics.Configure(new StatisticsConfig { dailyResetTime = TimeSpan.FromHours(6) });
        Statistics.ModifyStatistic("GameTime", 7);
        Statistics.SetDailyResetTimer(Now + secondsToReset);
        Statistics.TryResetDailyStatistics();
        Assert.Equal(resets ? 0 : 7, Statistics.GetStatisticDayValue("GameTime"));
        if (resets)
            Assert.Equal(6, TimeUtil.epoch.AddSeconds(Statistics.GetDailyResetTimer()).Hour);
    }

    [Fact]
    public void Without_a_player_no_day_ends()
    {
        var told = 0;
        StatisticManager.dailyStatisticsResetEvent += Listen;
        Statistics.Configure(new StatisticsConfig());
        // The default reset time is configured and only the player is missing, so nothing may be
        // reset or announced.
        UserManager.instance.SetUser(null);
        Statistics.TryResetDailyStatistics();
        StatisticManager.dailyStatisticsResetEvent -= Listen;
        Assert.Equal(0, told);

        void Listen() => told++;
    }

    [Theory]
    [InlineData("InvestmentPurchase_Type_Generator", "InvestmentPurchase_Type", "", "Generator")]
    [InlineData("Resource_Points_Earned", "Resource", "Earned", "Points")]
    [InlineData("InvestmentPurchase_All", "InvestmentPurchase", "", "All")]
    [InlineData("GameTime", "", "", "GameTime")]
    public void Names_come_apart(string name, string prefix, string suffix, string subject)
    {
        // The subject is the part that varies. What stands before it is the prefix and what stands
        // after it the suffix, and a name without underscores is all subject.
        Assert.Equal(prefix, StatisticName.GetPrefix(name, includeUnderscore: false));
        Assert.Equal(suffix, StatisticName.GetSuffix(name, includeUnderscore: false));
        Assert.Equal(subject, StatisticName.GetSubject(name));
    }
}
