/*
 * Calls UserManager directly on the User that the base class provides, without a start of the
 * whole program. Tests that depend on settings go through Configure first, which writes them to a
 * file in _data and has PreInitialize read them. Now and Pass give and move the time that timers,
 * logs and purchases are stamped with.
 */
using Moonforge.Core;
using Moonforge.Economy;
using Moonforge.Session;
using Moonforge.Tests.Harness;

namespace Moonforge.Tests.Session;

public sealed class UserManagerTests : GameTest
{
    private readonly DataFiles _data = new();

    private static UserManager Users => UserManager.instance;

    [Fact]
    public void Named_values_fall_back_to_the_caller_s_and_without_a_player_to_nothing()
    {
        Assert.Equal((5, true, "x"), (Users.GetCounter("c", defaultValue: 5), Users.GetFlag("f", defaultValue: true), Users.GetTag("t", defaultValue: "x")));
        // A missing dictionary is created by the first increment, which then counts from 0 to 1.
        User.counters = null!;
        Assert.Equal(1, Users.IncrementCounter("c"));
        Assert.Equal(1, User.counters["c"]);

        Users.SetUser(null);
        // The same calls as above now ignore the caller's defaults, because there is no player at
        // all.
        Assert.Equal((0, false, null), (Users.GetCounter("c", defaultValue: 5), Users.GetFlag("f", defaultValue: true), Users.GetTag("t", defaultValue: "x")));
        Assert.False(Users.SetTimer("t", 1));
        Assert.Equal("Cannot set timer; timers is null", Complaints.Last());
    }

    [Fact]
    public void What_was_noted_with_a_wrong_date_counts_from_the_next_start_on()
    {
        const int DAY = 86_400;
        // A time a year ahead is pulled back to now, while one exactly a day ahead and one in the
        // past stay as they are. Where the limit lies between one day and 365 isn't settled here.
        User.timers = new() { ["present"] = Now + 365 * DAY, ["midnight"] = Now + DAY, ["createdAt"] = Now - DAY };
        Users.StartSteps(Users.Initialize());
        Assert.Equal(new() { ["present"] = Now, ["midnight"] = Now + DAY, ["createdAt"] = Now - DAY }, User.timers);
    }

    [Fact]
    public void Large_changes_of_the_premium_resource_are_written_down_newest_last()
    {
        Configure("""{ "premiumGameLogMinDelta": 2, "maxPremiumGameLogs": 3 }""");
        // Of these, 1.5 is below the minimum of 2 and is skipped, while -2 just reaches it, as the
        // sign doesn't matter. Five remain, and the limit of 3 drops the oldest, 9 and -50.
        foreach (var delta in new[] { 9, -50, 1.5, 12.5, -2, 7 })
            Users.AddPremiumGameLog(delta);
        Assert.Equal(["12.5 Premium", "-2 Premium", "7 Premium"], User.gameLogs["premium"].Select(log => log.msg));
        Assert.All(User.gameLogs["premium"], log => Assert.Equal(Now, log.ts));
    }

    [Theory]
    [InlineData("""{ "maxRealMoneyCacheData": 3 }""", new[] { "bundle4", "bundle3", "bundle2" })]
    [InlineData("{}", new[] { "bundle4", "bundle3", "bundle2", "bundle1" })]
    public void Purchases_with_money_are_remembered_newest_first_for_a_while(string settings, string[] remembered)
    {
        Configure(settings);
        Assert.Null(Users.GetRealMoneyCachesWithinTimePeriod(100));
        Assert.False(Users.TryAddRealMoneyCache(0, "free", null, null));
        // The purchases fall at 0, 50, 100 and 150, and the clock ends at 200. So bundle3 is
        // exactly 100 old and still counts, while bundle2 at 150 doesn't.
        for (var i = 1; i <= 4; i++)
        {
            Assert.True(Users.TryAddRealMoneyCache(i, "bundle" + i, "item", [new ResourceReward()]));
            Pass(50);
        }
        Assert.Equal(remembered, User.realMoneyCacheData!.Select(purchase => purchase.iapName));
        Assert.Equal(["bundle4", "bundle3"], Users.GetRealMoneyCachesWithinTimePeriod(100)!.Select(purchase => purchase.iapName));
    }

    [Fact]
    public void Developers_go_back_to_a_copy_of_the_state_and_nobody_else_does()
    {
        _data.Write("data/config/environment.json", "{}");
        EnvironmentManager.instance.Initialize();
        // Outside development mode nothing is stored, so the time stamp stays 0.
        Users.SetCachedUserData();
        Assert.Equal(0, Users.GetCachedUserDataTimeStamp());
        EnvironmentManager.instance.config!["DevelopmentMode"] = true;
        User.counters["c"] = 1;
        Users.SetCachedUserData();
        // Changing the live counter after caching shows that the cache holds a copy: it still says
        // 1.
        User.counters["c"] = 2;
        Assert.Equal(1, Users.GetCachedUserData()!.counters["c"]);
        Assert.Equal(Now, PlayerPrefsHelper.GetInt("DefaultCachedUserTimeStamp"));
        Users.ClearCachedUserData();
        Assert.Null(Users.GetCachedUserData());
    }

    public override void Dispose()
    {
        base.Dispose();
        // The files go last, so that they still exist while the base class cleans up.
        _data.Dispose();
    }

    private void Configure(string text)
    {
        _data.Write("data/config/UserConfig.json", text);
        Users.StartSteps(Users.PreInitialize());
    }
}
