using Moonforge.Collections;
using Moonforge.Core;
using Moonforge.Economy;
using Moonforge.Engine;
using Moonforge.LiveOps;
using Moonforge.Prestige;
using Moonforge.Services;
using Moonforge.Session;
using Moonforge.Tests.Harness;
using Moonforge.Tutorials;
using Moonforge.Views;
using Moonforge.Workers;

namespace Moonforge.Tests.Collections;

/// <summary>Lives through a month of what ships, in the started game, and adds up what came and went.</summary>
public sealed class MonthTests : StartedGameTest
{
    private const int DAY = 86_400;

    public MonthTests() => StartGame();

    protected override bool HasCalendar => true;

    private static ExpeditionManager Calendar => ExpeditionManager.instance;

    private static GachaBoxManager Vaults => GachaBoxManager.instance;

    private static CraftingManager Bench => CraftingManager.instance;

    private static CourseModel Week => Calendar.GetCurrentCourse()!;

    private static Course WeekConfig => Calendar.GetCourses()![Calendar.GetCurrentCourseIndex()];

    [Fact]
    public void Four_weeks_of_lanterns_pay_what_they_promise_and_nothing_twice()
    {
        string[] names = ["Premium", "CraftingToken", "LootBoxToken", "UpgradeToken", "CityCoin"];
        var before = names.ToDictionary(name => name, Balance);
        Own("Premium", before["Premium"] + 30);
        for (var week = 0; week < 4; week++)
        {
            for (var day = 0; day < 7; day++)
            {
                // In the first week nobody comes on the third and fourth day, in the second the clock runs backwards for a night.
                if (week == 0 && day is 2 or 3)
                    continue;
                Claim();
                if (week == 1 && day == 2)
                    GoBackInTime();
                PassNights(week == 0 && day == 1 ? 3 : day < 6 ? 1 : 0);
            }
            if (week == 0)
                BuyBack(2, 3);
            Assert.Equal(CourseModel.Score.Perfect, Week.GetScore());
            Assert.NotNull(Calendar.ClaimMilestoneReward(WeekConfig, Week));
            Assert.Null(Calendar.ClaimMilestoneReward(WeekConfig, Week));
            RestartProgram();
            Assert.Null(Calendar.ClaimMilestoneReward(WeekConfig, Week));
            User!.expeditionModel.StartNextCourse();
            Calendar.UpdateModel();
        }
        // Four times 10 and 15 Starglass, of which the missed Rivets and the missed key cost 30. The town's own presents after one
        // week and after three bring 50 and a key. The rest is for day's tasks that nobody collected.
        Assert.Equal([150, 12, 12, 2, 120], names.Select(name => Balance(name) - before[name]));
        Assert.Equal(["HingeOil", "LuckyRivet", "NightLamp", "RulfinsFlask"], User!.items.Keys.Order());
        Assert.Equal((0, 0, 1), (Calendar.GetCurrentCourseIndex(), Week.restarts, Week.days.Count(day => day.state != DayModel.State.Blocked)));
        Assert.Equal(["Cannot claim. Player has time travelled!", "Cannot get current day. Player has time travelled!"], Errors.Distinct());
        Assert.DoesNotContain(Complaints, text => text.Contains("MissedDay"));
    }

    [Fact]
    public void Whoever_plays_at_a_fair_misses_no_day_at_home()
    {
        TestEvents.Open("Fair");
        GameManager.instance.StartSteps(GameManager.instance.SwitchModeToUserEvent("Fair"));
        WaitUntil(() => GameManager.IsReady() && GameManager.instance.gameMode == GameMode.UserEvent);
        Time.Advance(DAY);
        Frames(7, 10);
        Assert.Equal(DayModel.State.Claimable, Week.days[1].state);
    }

    [Fact]
    public void A_thousand_pulls_empty_vault_after_vault()
    {
        ViewManager.instance.CloseAllDialogs();
        var (sparks, rivets, glass, pulls) = (Balance("Workers"), Balance("CraftingToken"), Balance("Premium"), 0);
        Own("LootBoxToken", 1000);
        var vault = Vaults.GetActiveGachaBoxConfig()!;
        while (pulls < 1000)
        {
            var drawn = Vaults.PullGachaBox(vault, Math.Min(5, 1000 - pulls));
            Assert.True(drawn > 0);
            pulls += drawn;
            ViewManager.instance.CloseAllDialogs();
            if (pulls % 12 == 0 && pulls % 250 < 12)
                RestartProgram();
            vault = Vaults.GetActiveGachaBoxConfig()!;
        }
        // A hundred vaults of ten things, of which the counters tell.
        var left = Vaults.GetGachaBox(vault.name)!;
        Assert.Equal((100, 0), (User!.counters["Vault1_purchase_counter"], left.GetTotalPullAmount()));
        Assert.Equal((0, 100 * 40), (Balance("LootBoxToken"), Balance("Premium") - glass));
        Assert.Equal((100 * 2 + Rest("Rivets")) * 2, Balance("CraftingToken") - rivets);
        Assert.InRange(Balance("Workers") - sparks, (100 * 2 + Rest("Sparks")) * 20, (100 * 2 + Rest("Sparks")) * 20 + 5);
        foreach (var person in vault.boxItems!.Where(item => item.reward is WorkerCardReward))
            Assert.Equal(100 + Rest(person.name!), WorkerManager.instance.GetWorkerCards(person.name!));
        Assert.Empty(Errors);

        int Rest(string name) => left.GetGachaBoxItemPullCount(name);
    }

    [Fact]
    public void A_film_and_a_letter_take_things_out_of_the_vault_too()
    {
        var vault = Vaults.GetActiveGachaBoxConfig()!;
        // Newcomers see no films.
        var guides = TutorialManager.instance.config!;
        (var silence, guides.prereqs) = (guides.prereqs, null);
        Assert.False(Vaults.CanTriggerFreePullAd(vault));
        guides.prereqs = silence;
        PrestigeManager.instance.Prestige(1, showRewards: false);
        WaitForRestart();
        Assert.True(Vaults.CanTriggerFreePullAd(vault));
        Assert.False(Vaults.TriggerFreePullAdFlow(vault));
        Frames((int)(FilmPanel.Length + 4) * 3, 1.0 / 3);
        Assert.Equal((9, 0, false), (Vaults.GetPullsLeft(vault.name), Vaults.GetConsecutiveCommonPulls(vault.name), Vaults.CanTriggerFreePullAd(vault)));
        ViewManager.instance.CloseAllDialogs();

        var letter = new InboxItemModel { tags = [InboxTag.GACHA_BOX], reward = vault.GetBoxItemConfig("Rivets")!.reward };
        User!.inboxItems.Add(letter);
        var rivets = Balance("CraftingToken");
        InboxManager.instance.ClaimInboxItem(letter, null);
        Assert.Equal((8, rivets + 2, null), (Vaults.GetPullsLeft(vault.name), Balance("CraftingToken"), Dialog));
        Assert.Empty(Errors);
    }

    [Fact]
    public void A_month_of_rivets_makes_better_buildings_for_good()
    {
        Own("CraftingToken", 0);
        var crafted = 0;
        for (var day = 1; day <= 30; day++)
        {
            Own("CraftingToken", Balance("CraftingToken") + 7);
            crafted += Bench.CraftRecipe(Bench.GetRecipieConfigsInType(CraftRecipeType.Resource)!.Find(IsPayable), 1);
            if (day % 10 == 0)
                RestartProgram(() => Time.Advance(DAY));
        }
        // Once each, for 15: a second time would be 60. Two more Rivets are for a day's task.
        Assert.Equal((14, 2), (crafted, Balance("CraftingToken")));
        Assert.Equal(Enumerable.Repeat(1, 14), Counters("CraftingRecipe_"));
        Assert.All(Counters("CraftingTraitMultiplier_"), factor => Assert.Equal(2, factor));
        Assert.Equal(0, Bench.CraftRecipe(Bench.GetCraftingRecipeConfig("TwoHours"), 1));
        Assert.Empty(Errors);
    }

    [Fact]
    public void Whoever_bought_the_boost_too_early_gets_the_calendar_with_the_next_start()
    {
        (User!.expeditionModel.enabled, User.expeditionModel.boostDuration) = (false, 1);
        Assert.False(Calendar.IsEnabled());
        RestartProgram();
        Assert.Equal((true, 4, true), (Calendar.IsEnabled(), User.expeditionModel.boostDuration, Dialog is NarratorConfirmDialog));
        Assert.Equal(2, Calendar.ClaimTodaysRewards()!.Count);
        Assert.Empty(Errors);
    }

    private static bool IsPayable(CraftingRecipeConfig recipe) => recipe.GetPurchaseableCount() > 0;

    private static IEnumerable<int> Counters(string prefix) => User!.counters.Where(entry => entry.Key.StartsWith(prefix)).Select(entry => entry.Value);

    private static double Balance(string resource) => ResourceManager.instance.GetResourceAmount(resource);

    private static void Own(string resource, double amount) =>
        ResourceManager.instance.ModifyResourceAmount(resource, amount - Balance(resource));

    /// <summary>The calendar may have come up by itself, and then it has given today's gift.</summary>
    private static void Claim()
    {
        ViewManager.instance.CloseAllDialogs();
        Calendar.ClaimTodaysRewards();
        Assert.Equal(DayModel.State.Claimed, Week.days[Week.GetCurrentDay()].state);
        Assert.Null(Calendar.ClaimTodaysRewards());
    }

    /// <summary>Through the question whether it should really be.</summary>
    private void BuyBack(params int[] days)
    {
        foreach (var day in days)
        {
            Assert.True(Week.CanBeBought(Week.days[day]));
            Calendar.BuyDay(WeekConfig.days![day], Week.days[day]);
            Frames(60);
            Player.Tap("AcceptButton");
            Frames(60);
            ViewManager.instance.CloseAllDialogs();
        }
        Assert.Equal(0, Week.saves);
        // A crash now would take nothing away.
        Assert.Equal(0, UserModel.Deserialize(SavedTexts["user"])!.expeditionModel.courses[0].saves);
    }

    private void GoBackInTime()
    {
        RestartProgram(() => Time.Advance(-3 * DAY));
        Assert.Null(Calendar.ClaimTodaysRewards());
        RestartProgram(() => Time.Advance(3 * DAY));
        Assert.Null(Calendar.ClaimTodaysRewards());
    }

    private void PassNights(int nights)
    {
        if (nights == 0)
            return;
        FrameLoop.SetPaused(true);
        Frames(1);
        Time.Advance(nights * DAY);
        FrameLoop.SetPaused(false);
        Frames(30);
        ViewManager.instance.CloseAllDialogs();
    }
}
