using System.Globalization;
using System.Numerics;
using Moonforge.Content;
using Moonforge.Core;
using Moonforge.Engine.Drawing;
using Moonforge.Engine.Input;
using Moonforge.Prestige;
using Moonforge.Session;
using Moonforge.Tests.Harness;
using Moonforge.Tutorials;
using Moonforge.Views;

namespace Moonforge.Tests.Prestige;

/// <summary>Breaks the ice and moves on, as patient and impatient players do.</summary>
public sealed class MovingOnTests : StartedGameTest
{
    public MovingOnTests() => StartGame();

    private static PrestigeManager Prestige => PrestigeManager.instance;

    private static BarrierUI Barrier => ViewManager.instance.GetGameboard()!.barrierLocator!.barrierUI!;

    [Fact]
    public void The_ice_asks_for_a_tool_from_each_job_and_gives_way_to_all_of_them()
    {
        FinishJobs(3);
        DialogHelper.CreateBarrierDialog();
        Frames(60);
        var displays = ((BarrierDialog)Dialog!).questItemDisplays!;
        Assert.Equal(3, displays.Sum(display => int.Parse(display.itemCount!.Text.Split('/')[0])));
        Assert.Equal(16, displays.Sum(display => int.Parse(display.itemCount!.Text.Split('/')[1])));
        Assert.Null(Player.FindOrNull("AcceptButton"));
        Player.Tap("CloseButton");
        Frames(30);

        FinishJobs(16);
        Frames(180);
        Assert.Equal("Ready", Barrier.barrierAnimator!.State);
        Player.Tap("QuestCompleteTag");
        Frames(60);
        Player.Tap("AcceptButton");
        Assert.IsType<PrestigeConfirmDialog>(Dialog);
        Assert.Equal(1, Prestige.GetTotalPrestigeLevel());
    }

    /// <summary>A level's whole gain, a workshop that stands there, and the best cards in its chest.</summary>
    [Theory]
    [InlineData(1, "1x", "1.5x", "MothGarden", "")]
    [InlineData(2, "1.5x", "2x", "BellFoundry", "Rare")]
    [InlineData(4, "3x", "4x", "MirrorLoom", "Rare")]
    [InlineData(10, "24x", "32x", "DreamPress", "Rare")]
    public void The_player_learns_what_the_next_crater_brings(int level, string now, string next, string workshop, string cards)
    {
        User!.prestigeModel.prestigeLevel = level;
        Prestige.RefreshActiveLevel();
        var dialog = DialogHelper.DisplayPrestigeConfirmDialog(new ConfirmDialog.Options())!;
        var counted = new List<string>();
        for (var frame = 0; frame < 120; frame++)
        {
            Frames(1);
            counted.Add(dialog.nextPrestigeLeveEffectBonusText!.Text);
        }
        Assert.Equal(counted.OrderBy(text => float.Parse(text[..^1], CultureInfo.InvariantCulture)), counted);
        Assert.Equal((now, next), (dialog.currentPrestigeLevelEffectBonusText!.Text, dialog.nextPrestigeLeveEffectBonusText!.Text));
        Assert.Same(SpriteManager.instance.LoadPrefixedSprite("InvestmentPreview_", workshop), dialog.nextInvestmentIcon!.Sprite);
        Assert.Equal(cards != "", dialog.rewardCrateRarityText!.Object.ActiveSelf);
        Assert.Contains(cards, dialog.rewardCrateRarityText.ShownText);
    }

    [Fact]
    public void The_story_is_told_between_the_broken_ice_and_the_chest()
    {
        FinishJobs(16);
        TutorialManager.instance.config!.prereqs = null;
        Prestige.Prestige(1, showRewards: true);
        WaitUntil(() => Dialog is ComicDialog);
        Frames(30);
        Assert.Equal(("Gone", 1), (Barrier.barrierAnimator!.State, Prestige.GetTotalPrestigeLevel()));
        Dialog!.Close();
        WaitUntil(() => Dialog is RewardsConfirmDialog);
        Assert.Equal(2, Prestige.GetTotalPrestigeLevel());
        Assert.Empty(Errors);
    }

    /// <summary>Each time the player finds the old crater or the new one, and the chest's contents once.</summary>
    [Theory]
    [InlineData("Ice", 1)]
    [InlineData("Chest", 2)]
    [InlineData("Story", 1)]
    [InlineData("Walkers", 2)]
    public void Whoever_leaves_in_the_middle_of_a_move_comes_back_to_a_sound_town(string moment, int level)
    {
        FinishJobs(16);
        var sparks = User!.resources["Workers"];
        if (moment == "Story")
            TutorialManager.instance.config!.prereqs = null;
        Prestige.Prestige(1, showRewards: true);
        if (moment == "Ice")
            Frames(60);
        else
            WaitUntil(() => moment == "Story" ? Dialog is ComicDialog : Dialog is RewardsConfirmDialog);
        // Also whoever came with the jobs is introduced.
        while (moment == "Walkers" && Player.FindOrNull("Transition") == null)
        {
            Player.Type(Key.Escape);
            Frames(10);
        }

        RestartProgram();

        Assert.Equal((level, level == 1), (Prestige.GetTotalPrestigeLevel(), Prestige.CanPrestige()));
        Assert.Equal(level == 1 ? sparks : sparks + 25, User!.resources["Workers"]);
        Assert.Equal(level == 1 ? [] : ["Crater02_01", "Crater02_02", "Crater02_03"], Prestige.GetCurrentlyDisplayedQuests());
        Assert.False(Prestige.resetting);
        Assert.Empty(Errors);
    }

    [Fact]
    public void A_chest_that_was_seen_is_kept_even_when_the_program_is_killed()
    {
        FinishJobs(16);
        Prestige.Prestige(1, showRewards: true);
        WaitUntil(() => Dialog is RewardsConfirmDialog);
        WaitUntil(() => !SessionManager.instance.savingUser);
        Assert.Equal(2, UserModel.Deserialize(SavedTexts["user"])!.prestigeModel.prestigeLevel);
    }

    [Fact]
    public void A_move_that_can_t_be_saved_ends_in_the_new_crater_once_it_can()
    {
        FinishJobs(16);
        var sparks = User!.resources["Workers"];
        Services.Backend.Failure = asked =>
            asked == "UpdateUserData" && Prestige.GetTotalPrestigeLevel() == 2 ? PlayFabErrorCode.DiskFull : null;
        Prestige.Prestige(1, showRewards: true);
        WaitUntil(() => Dialog is ConfirmDialog);
        Frames(120);
        Services.Backend.Failure = null;
        Player.Tap("AcceptButton");
        WaitUntil(() => GameManager.IsReady());
        Assert.Equal((2, sparks + 25), (Prestige.GetTotalPrestigeLevel(), User!.resources["Workers"]));
    }

    [Fact]
    public void Impatient_taps_and_Escape_do_no_harm()
    {
        FinishJobs(16);
        var sparks = User!.resources["Workers"];
        Prestige.DecidePrestige();
        Frames(30);
        Player.Tap("AcceptButton");
        for (var frame = 0; Prestige.GetTotalPrestigeLevel() == 1 || Prestige.resetting; frame++)
        {
            Assert.True(frame < 3600);
            if (frame % 11 == 0)
                Player.Type(Key.Escape);
            var place = Display.PixelSize * new Vector2(0.5f, 0.1f + frame % 9 * 0.1f);
            InputQueue.PointerDown(place);
            InputQueue.PointerUp(place);
            Frames(1);
        }
        WaitUntil(() => GameManager.IsReady());
        Assert.Equal((2, sparks + 25), (Prestige.GetTotalPrestigeLevel(), User!.resources["Workers"]));
        Assert.Empty(Errors);
    }

    [Fact]
    public void Ice_that_can_t_break_holds_nobody_up()
    {
        Barrier.barrierAnimator!.Table = null;
        Prestige.Prestige(1, showRewards: false);
        Frames(10);
        Assert.True(ViewManager.instance.isUIBlocked);
        WaitForRestart();
        Assert.False(ViewManager.instance.isUIBlocked);
    }

    private static void FinishJobs(int count)
    {
        while (Prestige.GetQuestsCompleted() < count)
        {
            Prestige.SkipNextQuestRewardsDisplay();
            Prestige.ClaimNextQuest();
        }
    }
}
