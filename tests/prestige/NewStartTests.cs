using Moonforge.Core;
using Moonforge.Economy;
using Moonforge.Engine;
using Moonforge.Engine.Input;
using Moonforge.Hud;
using Moonforge.Prestige;
using Moonforge.Production;
using Moonforge.Session;
using Moonforge.Tests.Harness;
using Moonforge.Trophies;
using Moonforge.Views;

namespace Moonforge.Tests.Prestige;

/// <summary>What begins a crater anew, or a part of it, without leading out of it.</summary>
public sealed class NewStartTests : StartedGameTest
{
    private static PrestigeManager Prestige => PrestigeManager.instance;

    [Fact]
    public void A_cycle_that_is_over_makes_way_for_the_next_one()
    {
        StartAt(prestigeLevel: 12);
        Assert.Contains("GreatForge", InvestmentManager.instance.enabledInvestmentNames);
        Frames(120);
        Prestige.UpdateProductionBonus(0.25f);
        InvestmentManager.instance.SetInvestmentLevel("LanternStall", 5);
        ResourceManager.instance.ModifyResourceAmount("Points", 1e6);
        ResourceManager.instance.ModifyResourceAmount("Premium", 7);
        InvestmentManager.instance.IncrementBuyAmountIndex();

        FrameLoop.SetPaused(true);
        Frames(1);
        Time.Advance(3 * 24 * 3600);
        FrameLoop.SetPaused(false);
        WaitUntil(() => Dialog != null);
        Frames(30);
        Assert.Contains("THE SMALL ONES REST", Player.ReadTexts("DialogCanvas"));
        Prestige.Prestige(1, showRewards: true);
        Assert.Contains("Reset already in progress", Complaints);

        // Whoever leaves now finds everything as it was, and the same news.
        RestartProgram();
        Assert.Equal((1, 5), (User!.prestigeModel.cycle, InvestmentManager.instance.GetInvestmentLevel("LanternStall")));
        WaitUntil(() => Dialog != null);
        Frames(30);
        Player.Tap("AcceptButton");
        WaitForRestart();

        Assert.Equal((2, 0.25f, 52), (User!.prestigeModel.cycle, Prestige.GetProductionBonus(), Prestige.GetTotalProductionMultiplier()));
        Assert.DoesNotContain("LanternStall", InvestmentManager.instance.enabledInvestmentNames);
        Assert.Equal(["MoonGate", "PorterLodge"], InvestmentManager.instance.GetActiveInvestmentNames().Order());
        Assert.Equal((25, 27), (User.resources["Points"], User.resources["Premium"]));
        Assert.Equal(InvestmentManager.BUY_MAX, InvestmentManager.instance.buyAmount);
        Assert.InRange(Prestige.GetCurrentCycleTimeRemaining(), 3 * 24 * 3600 - 60, 3 * 24 * 3600);
        Assert.False(Prestige.resetting);
        Assert.Null(Dialog);
        Assert.Empty(Errors);
    }

    /// <summary>The daily calendar may come up before it, when somebody returns.</summary>
    [Fact]
    public void News_of_a_cycle_can_be_covered_and_is_still_to_be_read()
    {
        StartAt(prestigeLevel: 12);
        Prestige.SetCycleStartTimestamp(1, 1);
        WaitUntil(() => Dialog != null);
        var news = Dialog!;
        ViewManager.instance.StackDialog<SettingsDialog>();
        Frames(180);
        Assert.IsType<SettingsDialog>(Dialog);
        Dialog!.Close();
        Frames(60);
        Assert.Equal((news, 1), (Dialog, User!.prestigeModel.cycle));
    }

    [Fact]
    public void News_of_a_cycle_makes_way_for_a_save_that_fails_and_comes_again()
    {
        StartAt(prestigeLevel: 12);
        Prestige.SetCycleStartTimestamp(1, 1);
        WaitUntil(() => Player.ReadTexts("DialogCanvas").Contains("THE SMALL ONES REST"));
        Services.Backend.Failure = asked => asked == "UpdateUserData" ? PlayFabErrorCode.DiskFull : null;
        SessionManager.instance.SaveUserImmediately();
        WaitUntil(() => !GameManager.IsReady());
        Frames(180);
        Assert.Contains("THE DISK IS FULL", Player.ReadTexts("DialogCanvas"));
        Services.Backend.Failure = null;
        Player.Tap("AcceptButton");
        WaitUntil(() => GameManager.IsReady() && Dialog != null);
        Assert.Contains("THE SMALL ONES REST", Player.ReadTexts("DialogCanvas"));
        Assert.Equal(1, User!.prestigeModel.cycle);
    }

    /// <summary>The login may have expired.</summary>
    [Fact]
    public void A_restart_in_the_middle_of_a_new_cycle_leaves_nothing_that_can_t_be_closed()
    {
        StartAt(prestigeLevel: 12);
        Prestige.SetCycleStartTimestamp(1, 1);
        WaitUntil(() => Dialog != null);
        Frames(30);
        Player.Tap("AcceptButton");
        WaitUntil(() => Dialog is LoadingDialog);
        Frames(54);
        GameManager.instance.StartSteps(GameManager.instance.SoftRestart(resetSession: true));
        WaitForRestart();
        Assert.Equal(1, User!.prestigeModel.cycle);
        WaitUntil(() => Dialog is ConfirmDialog);
    }

    [Fact]
    public void When_the_road_goes_on_the_last_crater_becomes_one_like_the_others()
    {
        StartAt(prestigeLevel: 12);
        User!.resources["LeaderboardToken"] = 9;
        StartAt(prestigeLevel: 3);
        WaitUntil(() => Dialog != null);
        Frames(30);
        Assert.Contains("THE ROAD GOES ON", Player.ReadTexts("DialogCanvas"));
        Player.Tap("AcceptButton");
        WaitForRestart();

        Assert.Equal(3, User!.prestigeModel.prestigeLevel);
        Assert.False(Prestige.IsSoftWallActive());
        Assert.Equal(0, User.resources["LeaderboardToken"]);
        Assert.Equal(3, Prestige.GetCurrentlyDisplayedQuests()!.Count);
        Assert.Empty(Errors);
    }

    [Fact]
    public void The_place_at_the_end_of_the_road_is_paid_and_shown()
    {
        StartAt(prestigeLevel: 12);
        var leaderboard = ProgressionLeaderboardManager.instance.config!;
        (leaderboard.unlockLevel, leaderboard.hasTierRewards) = (1, true);
        leaderboard.tiers = [new() { reward = new ResourceRangeReward { resourceName = "Premium", min = 30, max = 40 } }];
        StartAt(prestigeLevel: 3);
        var starglass = User!.resources["Premium"];
        WaitUntil(() => Dialog is ConfirmDialog);
        Frames(30);
        Player.Tap("AcceptButton");
        WaitUntil(() => Dialog is RewardsConfirmDialog);
        Frames(120);
        Assert.True(GameManager.IsReady());
        Assert.InRange(User.resources["Premium"], starglass + 30, starglass + 40);
        Dialog!.Close();
        WaitForRestart();
        Assert.False(Prestige.IsSoftWallActive());
        Assert.Empty(Errors);
    }

    [Fact]
    public void A_rebuilt_crater_begins_anew_with_its_quests_done()
    {
        StartGame();
        InvestmentManager.instance.SetInvestmentLevel("LanternStall", 5);
        HearOfRebuiltCrater();
        WaitForRestart();
        Assert.Equal(0, InvestmentManager.instance.GetActiveInvestmentsCount());
        OpenChests(16);
        Assert.True(Prestige.CanPrestige());
        Assert.True(User!.flags["HasResetLevel"]);
        Assert.Empty(Errors);
    }

    /// <summary>An update may bring both.</summary>
    [Fact]
    public void A_crater_is_rebuilt_once_the_road_goes_on()
    {
        StartAt(prestigeLevel: 12);
        StartAt(prestigeLevel: 3);
        HearOfRebuiltCrater();
        WaitUntil(() => Dialog != null);
        Frames(30);
        Assert.Contains("THE ROAD GOES ON", Player.ReadTexts("DialogCanvas"));
        Player.Tap("AcceptButton");
        WaitForRestart();
        OpenChests(12);
        Assert.True(Prestige.CanPrestige());
    }

    private void HearOfRebuiltCrater()
    {
        User!.flags.Remove("HasResetLevel");
        Prestige.activeLevelConfig!.resetLevel = true;
        Prestige.TryResetLevel();
        Frames(30);
        Player.Type(Key.Escape);
    }

    private void OpenChests(int count)
    {
        for (var quest = 1; quest <= count; quest++)
        {
            WaitUntil(() => Dialog is RewardsConfirmDialog);
            Assert.Equal(quest, Prestige.GetQuestsCompleted());
            Frames(30);
            Player.Tap("CloseButton");
            Frames(30);
        }
    }

    private void StartAt(int prestigeLevel)
    {
        if (!GameManager.IsReady())
            StartGame();
        User!.prestigeModel.prestigeLevel = prestigeLevel;
        GameManager.instance.StartSteps(GameManager.instance.SoftRestart());
        WaitForRestart();
    }
}
