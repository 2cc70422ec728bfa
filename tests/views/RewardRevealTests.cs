using Moonforge.Economy;
using Moonforge.Engine.Animation;
using Moonforge.Engine.UI;
using Moonforge.LiveOps;
using Moonforge.Tests.Harness;
using Moonforge.Trophies;
using Moonforge.Views;
using Moonforge.Workers;

namespace Moonforge.Tests.Views;

/// <summary>The chest that gives its rewards one by one, as a player sees it.</summary>
public sealed class RewardRevealTests : StartedGameTest
{
    private static readonly List<IReward> s_rewards =
    [
        new WorkerCardReward { workerName = "Selene", count = 2 },
        new ResourceReward { resourceName = "Workers", amount = 12 },
        new ResourceReward { resourceName = "Workers", amount = 3 },
        new ResourceReward { resourceName = "Premium", amount = 4 },
    ];

    public RewardRevealTests() => StartGame();

    private static IEnumerable<string> Card => Player.ReadTexts("DialogCanvas/RewardCell");

    [Fact]
    public void Rewards_come_one_by_one_and_lie_side_by_side_at_the_end()
    {
        RewardHelper.ApplyRewards(s_rewards);
        Open(s_rewards);
        SeeCard();
        Assert.Equal(["Sparks", "They get a worker's hands moving.", "+15"], Card);
        Assert.Equal(["2"], Player.ReadTexts("RemainingRewards"));

        Player.Tap("NextButton");
        // It takes no taps before one has seen the next card.
        Player.Tap("NextButton");
        WaitUntil(() => Card.Contains("Starglass"));
        Frames(60);
        Player.Tap("NextButton");

        WaitUntil(() => IsShown("AcceptButton"));
        Assert.Equal("Selene", Card.First());
        Assert.Equal(["x2", "New"], Card.TakeLast(2));
        Assert.False(IsShown("ClaimAllButton"));
        Player.Tap("NextButton");
        WaitUntil(() => IsShown("Summary"));
        Frames(90);
        Assert.Equal(["+15", "Sparks", "+4", "Starglass", "x2", "Selene", "New"], Player.ReadTexts("RewardCellLayout"));

        Player.Tap("Summary");
        WaitUntil(() => Dialog is WorkerUnlockDialog, seconds: 1);
        Assert.Empty(Errors);
    }

    /// <summary>The first crater has two levels to teach.</summary>
    [Theory]
    [InlineData(1, 100, "Next level", "3x", "Ready to learn")]
    [InlineData(1, 0, "Next level", "3x")]
    [InlineData(2, 100)]
    public void A_worker_s_card_says_what_comes_next(int level, int sparks, params string[] expected)
    {
        WorkerManager.instance.SetWorkerLevel("Nell", level);
        User!.resources["Workers"] = sparks;
        List<IReward> cards = [new WorkerCardReward { workerName = "Nell", count = 4 }];
        RewardHelper.ApplyRewards(cards);
        Open(cards);
        WaitUntil(() => IsShown("AcceptButton"));
        Assert.Equal(expected, IsShown("WorkerBonusContainer") ? Player.ReadTexts("WorkerBonusContainer") : []);

        // A tap shows all there was, and another one ends it.
        Player.Tap("NextButton");
        WaitUntil(() => IsShown("Summary"));
        Frames(90);
        Player.Tap("Summary");
        WaitUntil(() => Dialog is not RewardsConfirmDialog, seconds: 1);
    }

    [Fact]
    public void What_comes_by_mail_shows_what_it_brings_and_what_comes_with_it()
    {
        Open([s_rewards[1], new InboxReward { reward = s_rewards[0], extraReward = s_rewards[3] }]);
        SeeCard();
        Assert.Equal(["Sparks", "+12"], [Card.First(), Card.Last()]);
        Player.Tap("NextButton");
        WaitUntil(() => IsShown("AcceptButton"));
        Assert.Contains("Selene", Card);
        Assert.Equal(["x2", "+4", "Starglass"], Card.TakeLast(3));
        Assert.Empty(Errors);
    }

    [Fact]
    public void All_can_be_seen_at_once()
    {
        var accepted = 0;
        Open(s_rewards, () => accepted++);
        WaitUntil(() => IsShown("ClaimAllButton"));
        Player.Tap("ClaimAllButton");
        WaitUntil(() => IsShown("AcceptButton"), seconds: 1);
        Assert.False(IsShown("ClaimAllButton"));
        Frames(120);
        Assert.False(IsShown("RewardCell"));
        Player.Tap("AcceptButton");
        WaitUntil(() => Dialog == null, seconds: 1);
        Assert.Equal(1, accepted);
    }

    [Fact]
    public void More_than_has_room_can_be_dragged_into_view()
    {
        Open([.. WorkerManager.instance.workerConfigs.Select(worker => new WorkerCardReward { workerName = worker.name, count = 1 })]);
        WaitUntil(() => IsShown("ClaimAllButton"));
        Player.Tap("ClaimAllButton");
        WaitUntil(() => IsShown("Summary"));
        Frames(90);
        Player.Drag("Summary", new(0, 500));
        Assert.InRange(Player.Find("Summary").GetComponent<ScrollView>()!.VerticalPosition, 0.1f, 0.9f);
        Assert.NotNull(Dialog);
    }

    [Fact]
    public void A_dialog_that_comes_between_leaves_the_rewards_to_see()
    {
        Open(s_rewards);
        Frames(20);
        DialogHelper.DisplayConfirmDialog(new() { messageText = "Wait!" });
        Frames(60);
        Player.Tap("AcceptButton");
        WaitUntil(() => IsShown("Summary"), seconds: 2);
        Frames(60);
        Assert.Equal("Opened", Player.Find("ChestContainer").GetComponentsBelow<Animator>().Single().State);
        Player.Tap("AcceptButton");
        WaitUntil(() => Dialog == null, seconds: 1);
    }

    [Fact]
    public void The_chest_of_a_quest_is_the_one_that_opens()
    {
        var quests = TrophyManager.instance;
        quests.SetAchievedTier("Crater01_01", TrophyType.QUEST, 1);
        ViewManager.instance.StackDialog<QuestCompleteDialog>()!.Populate(quests.GetTrophyConfig("Crater01_01")!, 1);
        Frames(60);
        var chest = Player.Find("PrefabHolder").GetComponentsBelow<Figure>().Single().Object;
        Player.Tap("DoneButton");
        Assert.Equal([chest], Dialog!.Object.GetComponentsBelow<Figure>().Select(figure => figure.Object));
        SeeCard();
        Assert.Contains("+20", Card);
    }

    private static void Open(List<IReward> rewards, Action? onAccept = null) =>
        DialogHelper.DisplayRewardConfirmDialog(new() { rewards = rewards, acceptButtonCallback = onAccept });

    /// <summary>It takes no taps before one has seen it.</summary>
    private void SeeCard()
    {
        WaitUntil(() => IsShown("RewardCell"));
        Frames(70);
    }

    private static bool IsShown(string name) => Player.FindOrNull("DialogCanvas/" + name) != null;
}
