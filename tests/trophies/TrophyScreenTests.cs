using Halvix;
using Moonforge.Core;
using Moonforge.Economy;
using Moonforge.Engine.Drawing;
using Moonforge.Hud;
using Moonforge.Prestige;
using Moonforge.Production;
using Moonforge.Rules;
using Moonforge.Tests.Harness;
using Moonforge.Trophies;
using Moonforge.Views;
using Moonforge.Workers;

namespace Moonforge.Tests.Trophies;

/// <summary>Quests, daily tasks and trophies on their screens, with the records of the running game.</summary>
public sealed class TrophyScreenTests : StartedGameTest
{
    public TrophyScreenTests() => StartGame();

    [Fact]
    public void A_quest_promises_no_cards_of_people_who_can_t_learn_more()
    {
        var (prestige, workers) = (PrestigeManager.instance, WorkerManager.instance);
        User!.prestigeModel.prestigeLevel = 2;
        prestige.RefreshActiveLevel();
        Assert.Equal(["up to 8", "4+", "+1"], ReadPromise());
        foreach (var worker in prestige.GetAutomationWorkersInPrestigeLevel(2)!)
            workers.SetWorkerLevel(worker, workers.GetLevelCap());
        Assert.Equal(["up to 28", "+1"], ReadPromise());

        static IEnumerable<string> ReadPromise() => QuestRewardUtil.GetDisplayRewards("Crater02_04").Select(reward => reward.LocalizeAmount(1));
    }

    private static TrophyManager Trophies => TrophyManager.instance;

    private static TrophiesPanel Panel => ((TrophiesDialog)Dialog!).trophiesPanel!;

    private static List<TrophyCell> Cells => Panel.trophyCellLayout!.GetCells();

    [Fact]
    public void A_finished_quest_is_celebrated_and_makes_room_for_the_next()
    {
        ResourceManager.instance.ModifyResourceAmount("Points", 1000);
        Open(TrophyType.QUEST);
        Assert.All(Cells, cell => Assert.False(cell.collectButton!.Object.ActiveSelf));
        var quests = Cells.ConvertAll(cell => cell.GetId());
        for (var level = 0; level < 5; level++)
            InvestmentManager.instance.PurchaseInvestment("LanternStall", 1);
        Dialog!.Close(skipTween: true);
        Frames();
        Assert.Contains("5 / 5", Player.ReadTexts("TrophyCellLayout"));

        Player.Tap("List/CollectButton");
        Frames(30);
        var dialog = Assert.IsType<QuestCompleteDialog>(Dialog);
        Assert.Equal(
            ["LANTERN STALL: LEVEL\u00A05", "Done!", "+20", "Open the chest"],
            Player.ReadTexts("DialogCanvas"));
        var points = User!.resources["Points"];
        dialog.OnCollectClick();
        dialog.OnCollectClick();
        Assert.Equal(points + 20, User!.resources["Points"]);
        Frames(30);
        Player.Tap("Stage/CloseButton");
        Frames(30);

        Assert.Equal(quests.Count, Cells.Count);
        Assert.Equal(quests[1..], Cells.ConvertAll(cell => cell.GetId())[..^1]);
        Assert.Contains("1/16", Player.ReadTexts("Head"));
    }

    [Fact]
    public void Whoever_speaks_of_a_quest_can_be_seen_in_a_low_window()
    {
        Display.SetPixelSize(1600, 900);
        ViewManager.instance.StackDialog<QuestCompleteDialog>()!.Populate(Trophies.GetTrophyConfig("Crater01_02")!, 1);
        Frames(30);
        var speaker = Player.Find("QuestCompleteDialog/Speaker");
        Assert.InRange(speaker.ToWorld(new(0, speaker.LocalRect.Top)).Y, 0, Dialog!.root.Parent!.ToWorld(new(0, Dialog.root.Parent.LocalRect.Top)).Y);
    }

    [Fact]
    public void What_waits_is_on_top_and_what_is_done_leaves()
    {
        List<ITrophyConfig> trophies = [Add("Rest", 999), Add("Steps", 1, 2, 999), Add("Once", 1), Add("Secret", 999), Add("Late", 3)];
        ((DefaultTrophyConfig)trophies[3]).secret = true;
        StatisticManager.instance.ModifyStatistic("Steps", 2);
        Trophies.UpdateAchievedTiers(TrophyType.TROPHY);
        Open(TrophyType.TROPHY);
        Panel.Populate(TrophyType.TROPHY, trophies);
        Assert.Equal(["Steps", "Once", "Rest", "Secret", "Late"], Shown);
        Assert.Equal("Keep your eyes open", Cells[3].trophyDesc!.Text);
        Assert.False(Cells[3].progressBar!.Object.ActiveSelf);

        // Each tier shows its own pay.
        var premium = User!.resources["Premium"];
        foreach (var pay in new[] { "+1", "+2" })
        {
            Assert.Equal(pay, Cells[0].collectAmount!.Text);
            Frames(30);
            Player.Tap("List/CollectButton");
        }
        Assert.Equal(premium + 3, User!.resources["Premium"]);
        Assert.Equal(["Once", "Rest", "Steps", "Secret", "Late"], Shown);
        Frames(30);
        Player.Tap("List/CollectButton");
        Frames(30);
        Assert.Equal(["Rest", "Steps", "Secret", "Late"], Shown);

        StatisticManager.instance.ModifyStatistic("Steps", 1);
        Trophies.UpdateAchievedTiers(TrophyType.TROPHY);
        Assert.Equal(["Late", "Rest", "Steps", "Secret"], Shown);
    }

    [Theory]
    [InlineData(TrophyType.QUEST, "Rulfin has run out of fingers.")]
    [InlineData(TrophyType.DAILY, "Tavik brings more in the morning.")]
    [InlineData(TrophyType.TROPHY, "Tavik still has nine.")]
    public void A_page_on_which_all_is_done_says_so(string type, string words)
    {
        Open(type);
        Assert.Null(Player.FindOrNull("AllDoneText"));
        while (type == TrophyType.QUEST && !PrestigeManager.instance.CanPrestige())
        {
            PrestigeManager.instance.SkipNextQuestRewardsDisplay();
            PrestigeManager.instance.ClaimNextQuest();
        }
        foreach (var cell in Cells.ToArray())
            Trophies.SetClaimedTier(cell.GetId()!, type, Trophies.GetTrophyConfig(cell.GetId()!)!.GetMaxTier());
        Frames(30);
        Assert.EndsWith(words, Player.ReadTexts("AllDoneText").Single());
    }

    [Fact]
    public void A_task_that_was_paid_at_midnight_is_there_for_the_new_day()
    {
        Open(TrophyType.DAILY);
        Dialog!.Close(skipTween: true);
        StatisticManager.instance.ModifyStatistic("TotalQuestsCompleted", 1);
        Open(TrophyType.DAILY);
        Player.Tap("List/CollectButton");
        Trophies.ResetAllTrophies(TrophyType.DAILY, removeModel: false);
        Frames(30);
        Assert.Contains("DailyQuest", Shown);
    }

    /// <summary>They are looked at every few seconds only.</summary>
    [Fact]
    public void The_last_deed_of_the_evening_is_paid_in_the_morning()
    {
        Trophies.UpdateAchievedTiers(TrophyType.DAILY);
        var keys = ResourceManager.instance.GetResourceAmount("LootBoxToken");
        StatisticManager.instance.ModifyStatistic(StatisticName.GAME_TIME, 300);
        RestartProgram(() => Time.Advance(TimeUtil.SECONDS_PER_DAY));
        Assert.Equal(keys + 1, ResourceManager.instance.GetResourceAmount("LootBoxToken"));
    }

    /// <summary>Also those that come for the first time, and whether the list lies open or not.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Whoever_plays_past_midnight_has_the_new_days_tasks(bool isOpen)
    {
        if (isOpen)
            Open(TrophyType.DAILY);
        Time.Advance(TimeUtil.SECONDS_PER_DAY);
        Frames(120);
        if (!isOpen)
            Open(TrophyType.DAILY);
        var tasks = Trophies.GetTrophyConfigsByType(TrophyType.DAILY)!.ConvertAll(task => task.GetName()).FindAll(Trophies.CheckPrerequisitesForTrophy);
        Assert.Equal(tasks.Order(), Cells.Select(cell => cell.GetId()!).Order());
        Assert.All(Cells, cell => Assert.NotEqual("", cell.trophyName!.Text));
    }

    /// <summary>The count begins anew a moment after midnight.</summary>
    [Fact]
    public void What_was_done_yesterday_counts_for_no_task_of_today()
    {
        var tomorrow = (DayOfWeek)(((int)TimeHelper.GetStudioDayOfWeek() + 1) % 7);
        Trophies.AddTrophyConfig(new DailyTrophyConfig
        {
            name = "Steps",
            objectives = [new StatisticObjective { name = "Steps", type = StatisticType.DAY, value = 1 }],
            rewards = [new ResourceReward { resourceName = "Premium", amount = 1 }],
            prereqs = [new DaysOfWeekPrerequisite { daysOfWeek = [tomorrow] }],
        });
        Trophies.GetTrophy("Steps", TrophyType.DAILY, createIfEmpty: true);
        StatisticManager.instance.ModifyStatistic("Steps", 1);
        TimeManager.instance.SetServerTime(StatisticManager.instance.GetDailyResetTimer());
        Trophies.UpdateAchievedTiers(TrophyType.DAILY);
        Assert.Equal(0, Trophies.GetAchievedTier("Steps", TrophyType.DAILY));
    }

    [Fact]
    public void Tabs_are_marked_while_something_waits_behind_them()
    {
        Open(TrophyType.QUEST);
        Frames(60, 0.1);
        Assert.False(IsMarked("TrophyTab"));
        var trophy = Add("Steps", 1);
        StatisticManager.instance.ModifyStatistic("Steps", 1);
        Trophies.UpdateAchievedTiers(TrophyType.TROPHY);
        Frames(60, 0.1);
        Assert.True(IsMarked("TrophyTab"));
        Assert.False(IsMarked("DailyTab"));

        Player.Tap("TrophyTab");
        Assert.Equal(TrophyType.TROPHY, Panel.trophyType);
        Trophies.TryClaimTrophy(trophy, 1);
        Frames(5);
        Assert.False(IsMarked("TrophyTab"));

        static bool IsMarked(string tab) => Player.FindOrNull($"{tab}/{NotificationDotUtil.RED_DOT}") != null;
    }

    private static IEnumerable<string?> Shown => Cells.Where(cell => cell.Object.ActiveSelf).Select(cell => cell.GetId());

    private void Open(string trophyType)
    {
        ViewManager.instance.StackDialog<TrophiesDialog>()!.Populate(trophyType);
        Frames(30);
    }

    /// <summary>A trophy for some steps, whose tiers pay as much as their number.</summary>
    private static DefaultTrophyConfig Add(string name, params double[] steps)
    {
        var trophy = new DefaultTrophyConfig
        {
            name = name,
            objectives = [.. steps.Select(value => new StatisticObjective { name = "Steps", type = StatisticType.CAREER, value = value })],
            rewards = [.. steps.Select((_, i) => new ResourceReward { resourceName = "Premium", amount = i + 1 })],
        };
        Trophies.AddTrophyConfig(trophy);
        Trophies.GetTrophy(name, TrophyType.TROPHY, createIfEmpty: true);
        return trophy;
    }
}
