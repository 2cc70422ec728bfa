using System.Text;
using Moonforge.Board;
using Moonforge.Content;
using Moonforge.Core;
using Moonforge.Hud;
using Moonforge.Prestige;
using Moonforge.Production;
using Moonforge.Tests.Harness;
using Moonforge.Trophies;
using Moonforge.Views;

namespace Moonforge.Tests.Board;

/// <summary>The jobs of the crater, and their lamps.</summary>
public sealed class TopPanelTests : StartedGameTest
{
    public TopPanelTests() => StartGame();

    private static GameboardTopPanel Panel => ViewManager.instance.GetGameboardPanel()!.topHUDPanel!.topPanelInstance!;

    private static int LitLamps => Panel.prestigeMilestoneMarksPanel!.GetCells().Count(lamp => lamp.reachedIcon!.ActiveSelf);

    [Fact]
    public void A_paid_job_lights_a_lamp_and_makes_way_for_the_next()
    {
        User!.resources["Points"] = 1_000;
        InvestmentManager.instance.PurchaseInvestment("LanternStall", 5);
        ViewManager.instance.CloseAllDialogs();
        var jobs = Panel.questTrophyCellLayout!.GetCellIds();
        WaitUntil(() => Player.FindOrNull("QuestTrophyCellLayout/CollectButton") != null);
        Player.Tap("QuestTrophyCellLayout/CollectButton");
        Frames(90);
        Player.Tap("DoneButton");
        Frames(90);
        // Below the dialog nobody would see it.
        Assert.Equal(0, LitLamps);
        ViewManager.instance.CloseAllDialogs();
        Frames(90);
        Assert.Equal(1, LitLamps);
        var next = Panel.questTrophyCellLayout.GetCellIds();
        Assert.Equal(3, next.Count);
        Assert.Equal(2, next.Intersect(jobs).Count());
        Assert.Empty(Errors);
    }

    [Fact]
    public void With_the_last_job_the_ice_can_be_broken()
    {
        var prestige = PrestigeManager.instance;
        while (!prestige.CanPrestige())
            FinishJob();
        Frames(90);
        Assert.Equal(prestige.GetActivePrestigeLevelQuestCompletionTarget() - 1, LitLamps);
        Assert.Equal("Ready", Panel.nextSeasonAnimator!.State);
        Assert.Equal(["All quests done. Break the ice"], Player.ReadTexts("QuestCompleteTag"));

        // Over a full screen only the counters stay.
        ViewManager.instance.LoadScreen<WorldMapScreen>();
        Frames(60);
        Assert.Null(Player.FindOrNull("QuestHUDContainer"));
        Assert.NotNull(Player.FindOrNull("TrackedResourceContainer"));
    }

    /// <summary>The yard has a panel of its own, and hides this one.</summary>
    [Fact]
    public void A_spark_whose_panel_is_hidden_on_its_way_is_gone_afterwards()
    {
        FinishJob();
        WaitUntil(() => Panel.lampSpark!.ActiveSelf, seconds: 3);
        ViewManager.instance.GetGameboardPanel()!.SetTopHUDActive(false);
        Frames(60);
        ViewManager.instance.GetGameboardPanel()!.SetTopHUDActive(true);
        Frames(2);
        Assert.False(Panel.lampSpark!.ActiveSelf);
    }

    /// <summary>The bonus is the whole one, the district's included.</summary>
    [Fact]
    public void The_last_crater_has_its_orbit_in_place_of_lamps()
    {
        PrestigeManager.instance.Prestige(11, showRewards: false);
        WaitForRestart();
        WaitUntil(() => Panel.cycleTimerText!.Text.Contains('h'), seconds: 5);
        Assert.False(Panel.prestigeMilestoneMarksPanel!.Object.ActiveSelf);
        Assert.Equal(["Orbit", "2d 23h", "48x", "0"], Player.ReadTexts("SoftWallStatsContainer"));
        Assert.Null(Player.FindOrNull("EventLeaderboardButton"));
        // The bar falls in the last two days, and the last hour is counted by seconds.
        var prestige = PrestigeManager.instance;
        Assert.Equal(1, Panel.cycleTimerProgressBar!.slider!.Value);
        var start = TimeManager.instance.GetServerTime() + 3600 - prestige.GetCurrentCycleConfig()!.cyclePeriod;
        prestige.SetCycleStartTimestamp(1, start);
        Frames(61);
        Assert.Matches("^59:5[89]$", Panel.cycleTimerText!.Text);
        Assert.Equal(172_800, Panel.cycleTimerProgressBar.maxValue);
        Player.Tap("SoftWallPrestigeButton");
        Assert.IsType<ProgressionLeaderboardDialog>(Dialog);
    }

    [Fact]
    public void Long_amounts_end_before_the_way_to_more()
    {
        foreach (var counter in Panel.Object.GetComponentsBelow<HUDResourcePanel>())
        {
            var (amount, more) = (counter.resourceLabel!.label!.Object, counter.addResourcesButton!.Object);
            Assert.True(amount.ToWorld(new(amount.LocalRect.Right, 0)).X <= more.ToWorld(new(more.LocalRect.Left, 0)).X, counter.resourceName);
        }
    }

    [Fact]
    public void The_dressing_of_the_jobs_never_piles_up()
    {
        PrefabManager.instance.LoadCSV(new TextAsset("Prefabs", Encoding.UTF8.GetBytes("QuestHUDFrameDressing,GreenDot")));
        Panel.Populate(Panel.options);
        Panel.Populate(Panel.options);
        Assert.Single(Panel.questHUDFrameDressingContainer!.Children);
    }

    private static void FinishJob()
    {
        PrestigeManager.instance.SkipNextQuestRewardsDisplay();
        PrestigeManager.instance.ClaimNextQuest();
    }
}
