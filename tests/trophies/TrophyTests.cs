using Halvix;
using Moonforge.Core;
using Moonforge.Economy;
using Moonforge.Rules;
using Moonforge.Tests.Harness;
using Moonforge.Trophies;

namespace Moonforge.Tests.Trophies;

public sealed class TrophyTests : GameTest
{
    private readonly List<string> _claimed = [];

    public TrophyTests() => TrophyManager.trophyTierClaimedEvent += OnClaimed;

    private static TrophyManager Trophies => TrophyManager.instance;

    [Fact]
    public void Several_tiers_are_reached_at_once_and_paid_in_turn()
    {
        var trophy = Add(new DefaultTrophyConfig { name = "Ribbons", objectives = [Played(10), Played(20), Played(30)], rewards = [Points(1), Points(10)] });
        StatisticManager.instance.ModifyStatistic(StatisticName.GAME_TIME, 30);
        Trophies.UpdateAchievedTiers(TrophyType.TROPHY);
        Assert.Equal(3, Trophies.GetAchievedTrophyCount(TrophyType.TROPHY));

        Assert.False(Trophies.TryClaimTrophy(trophy, 2));
        Assert.False(Trophies.TryClaimTrophy(trophy, 4));
        Assert.Equal(["Cannot claim trophy; tier skipped one or more tiers.", "Cannot claim trophy; tier exceeded max"],
            Complaints.Where(text => text.StartsWith("Cannot claim", StringComparison.Ordinal)));
        Trophies.ClaimAllTrophies();

        // The last reward stands for all later tiers.
        Assert.Equal(21, User.resources["Points"]);
        Assert.Equal(["Ribbons 1", "Ribbons 2", "Ribbons 3"], _claimed);
        Assert.True(Trophies.AreAllRewardsClaimed("Ribbons", TrophyType.TROPHY));
        Assert.Equal(3, Trophies.GetClaimedTrophyCount(TrophyType.TROPHY));
    }

    [Fact]
    public void Some_trophies_pay_by_themselves()
    {
        Add(new DefaultTrophyConfig { name = "Both", autoClaim = true, objectives = [Played(1)], rewards = [Points(1), Points(10)] });
        Add(new DefaultTrophyConfig { name = "Nothing", autoClaim = true, objectives = [Played(1)] });
        Add(new DefaultTrophyConfig { name = "Locked", autoClaim = true, objectives = [Played(1)], prereqs = [new DisabledPrerequisite()] });
        StatisticManager.instance.ModifyStatistic(StatisticName.GAME_TIME, 1);
        Trophies.UpdateAchievedTiers(TrophyType.TROPHY);

        Assert.Equal(11, User.resources["Points"]);
        Assert.True(Trophies.HasNewTrophies(TrophyType.TROPHY));
        Assert.Equal((true, false), (Trophies.IsNewTrophy("Both"), Trophies.IsNewTrophy("Nothing")));
        Assert.Equal(["Both 1"], _claimed);
        Assert.Equal((2, 1), (Trophies.GetMaxTrophyCount(TrophyType.TROPHY), Trophies.GetClaimedTrophyCount(TrophyType.TROPHY)));
        Assert.Contains("Failed to collect trophy rewards; trophy has no rewards: Nothing", Complaints);
    }

    /// <summary>Also one that the new day doesn't have.</summary>
    [Fact]
    public void Daily_tasks_begin_anew_each_day_and_none_goes_unpaid()
    {
        var today = TimeHelper.GetStudioDayOfWeek();
        Add(new DailyTrophyConfig
        {
            name = "DailyVisit",
            objectives = [Played(5, StatisticType.DAY)],
            rewards = [Points(1)],
            prereqs = [new DaysOfWeekPrerequisite { daysOfWeek = [today, (DayOfWeek)(((int)today + 1) % 7)] }],
        });
        StatisticManager.instance.Configure(new StatisticsConfig());
        StatisticManager.instance.TryResetDailyStatistics();
        for (var day = 0; day < 2; day++)
        {
            StatisticManager.instance.ModifyStatistic(StatisticName.GAME_TIME, 5);
            Trophies.UpdateAchievedTiers(TrophyType.DAILY);
            // What isn't collected on the second day is paid with the third.
            if (day == 0)
                Trophies.ClaimAllTrophies();
            Assert.Equal(1, User.resources["Points"]);
            TimeManager.instance.SetServerTime(Now + 86400);
            StatisticManager.instance.TryResetDailyStatistics();
            Assert.Equal(day + 1, User.resources["Points"]);
            Assert.Equal(0, Trophies.GetAchievedTier("DailyVisit", TrophyType.DAILY));
            Assert.Equal(day == 0 ? 1 : 0, Trophies.GetMaxTrophyCount(TrophyType.DAILY));
        }
    }

    /// <summary>Players keep what they have reached when a trophy gets another name.</summary>
    [Fact]
    public void Records_without_a_trophy_find_another_or_go()
    {
        StartWithFile("""
            [
              { "$type": "DailyTrophyConfig", "name": "Walk_9", "objectives": [] },
              { "$type": "DefaultTrophyConfig", "name": "Walk_5", "objectives": [] },
              { "$type": "DefaultTrophyConfig", "name": "Sing_2", "objectives": [] }
            ]
            """);

        Assert.Equal(["Sing_2", "Quit_1__A0", "Walk_5"], User.trophies["Trophy"].Keys);
        Assert.Equal((7, 3), (User.trophies["Trophy"]["Walk_5"].achievedTier, User.trophies["Trophy"]["Sing_2"].achievedTier));
    }

    [Fact]
    public void A_file_that_cant_be_read_costs_the_player_nothing()
    {
        StartWithFile("[ oh no");
        Assert.Equal(["Walk_4", "Sing_1", "Sing_2", "Quit_1", "Quit_1__A0"], User.trophies["Trophy"].Keys);
    }

    public override void Dispose()
    {
        TrophyManager.trophyTierClaimedEvent -= OnClaimed;
        base.Dispose();
    }

    private void StartWithFile(string text)
    {
        using var files = new DataFiles();
        files.Write("data/config/TrophiesConfig.json", """{ "trophyConfigFilenames": ["Own"] }""");
        files.Write("data/config/trophies/Own.json", text);
        User.trophies["Trophy"] = new()
        {
            ["Walk_4"] = new() { achievedTier = 7 },
            ["Sing_1"] = new() { achievedTier = 2 },
            ["Sing_2"] = new() { achievedTier = 3 },
            ["Quit_1"] = new(),
            ["Quit_1__A0"] = new(),
        };
        Trophies.StartSteps(Trophies.PreInitialize());
        Frames(3);
        Trophies.StartSteps(Trophies.Initialize());
    }

    private static StatisticObjective Played(double value, string type = StatisticType.CAREER) =>
        new() { name = StatisticName.GAME_TIME, type = type, value = value };

    private static ResourceReward Points(double amount) => new() { resourceName = "Points", amount = amount };

    private static T Add<T>(T trophy)
        where T : BaseTrophyConfig
    {
        Trophies.AddTrophyConfig(trophy);
        Trophies.GetTrophy(trophy.GetName(), trophy.GetTrophyType(), createIfEmpty: true);
        return trophy;
    }

    private void OnClaimed(string trophyName, string trophyType, int tier) => _claimed.Add($"{trophyName} {tier}");
}
