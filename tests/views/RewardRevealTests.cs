using Moonforge.Economy;
using Moonforge.Engine.Animation;
using Moonforge.Engine.UI;
using Moonforge.LiveOps;
using Moonforge.Prestige;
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

    private static BaseQuestTrophyConfig FirstQuest => (BaseQuestTrophyConfig)TrophyManager.instance.GetTrophyConfig("Crater01_01")!;

    private static IEnumerable<string> Card => Player.ReadTexts("DialogCanvas/RewardCell");

    [Fact]
    public void Rewards_come_one_by_one_and_lie_side_by_side_at_the_end()
    {
        RewardHelper.ApplyRewards(s_rewards);
        Open(s_rewards);
        SeeCard();
        Assert.Equal(["Sparks", "+15", "They get a worker's hands moving."], Card);
        Assert.Equal(["2"], Player.ReadTexts("RemainingRewards"));

        Player.Tap("NextButton");
        // It takes no taps before one has seen the next card.
        Player.Tap("NextButton");
        WaitUntil(() => Card.Contains("Starglass"));
        Frames(60);
        Player.Tap("NextButton");

        // Who is new stays unknown until the introduction.
        WaitUntil(() => IsShown("AcceptButton"));
        Assert.Equal(["x2", "New"], Card);
        Assert.False(IsShown("ClaimAllButton"));
        Player.Tap("NextButton");
        WaitUntil(() => IsShown("Summary"));
        Frames(90);
        Assert.Equal(["+15", "Sparks", "+4", "Starglass", "New"], Player.ReadTexts("RewardCellLayout"));

        Player.Tap("Summary");
        WaitUntil(() => Dialog is WorkerUnlockDialog, seconds: 1);
        Assert.Empty(Errors);
    }

    [Fact]
    public void What_comes_by_mail_shows_what_it_brings_and_what_comes_with_it()
    {
        Open([s_rewards[1], new InboxReward { reward = s_rewards[0], extraReward = s_rewards[3] }]);
        SeeCard();
        Assert.Equal(["Sparks", "+12"], Card.Take(2));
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
    public void The_first_of_its_kind_is_explained()
    {
        List<IReward> rewards = [new ResourceReward { resourceName = "LootBoxToken", amount = 1 }];
        foreach (var isExplained in (bool[])[true, false])
        {
            RewardHelper.ApplyRewards(rewards);
            Open(rewards);
            WaitUntil(() => IsShown("AcceptButton"));
            Assert.Equal(isExplained, IsShown("InfoText"));
            Player.Tap("AcceptButton");
            WaitUntil(() => Dialog == null);
        }
    }

    [Fact]
    public void The_chest_of_a_quest_is_the_one_that_opens()
    {
        ResourceManager.instance.ModifyResourceEarned(ResourceName.POINTS, 100);
        DoAnotherQuest();
        var quests = TrophyManager.instance;
        quests.SetAchievedTier("Crater01_01", TrophyType.QUEST, 1);
        ViewManager.instance.StackDialog<QuestCompleteDialog>()!.Populate(quests.GetTrophyConfig("Crater01_01")!, 1);
        Frames(60);
        var chest = Player.Find("PrefabHolder").GetComponentsBelow<Figure>().Single().Object;
        Player.Tap("DoneButton");
        Assert.Equal([chest], Dialog!.Object.GetComponentsBelow<Figure>().Select(figure => figure.Object));
        WaitUntil(() => IsShown("Summary"), seconds: 2);
        Assert.Contains("+20", Player.ReadTexts("RewardCellLayout"));
        Frames(90);
        Player.Tap("Summary");
        WaitUntil(() => Dialog == null, seconds: 1);
    }

    [Fact]
    public void Quests_that_are_done_are_paid_together()
    {
        var quests = TrophyManager.instance;
        foreach (var name in new[] { "Crater01_01", "Crater01_02" })
            quests.SetAchievedTier(name, TrophyType.QUEST, 1);
        ViewManager.instance.StackDialog<QuestCompleteDialog>()!.Populate(quests.GetTrophyConfig("Crater01_02")!, 1);
        Frames(60);
        Player.Tap("DoneButton");
        WaitUntil(() => IsShown("Summary"));
        Assert.Equal(2, PrestigeManager.instance.GetQuestsCompleted());
        Assert.Contains("+50", Player.ReadTexts("RewardCellLayout"));
        Frames(90);
        Player.Tap("AcceptButton");
        WaitUntil(() => Dialog == null, seconds: 1);
        Assert.Empty(Errors);
    }

    [Fact]
    public void A_quest_with_many_rewards_shows_them_all_at_once()
    {
        string[] resources = ["Workers", "Premium", "CraftingToken", "UpgradeToken"];
        foreach (var name in resources)
            ResourceManager.instance.ModifyResourceEarned(name, 100);
        DoAnotherQuest();
        FirstQuest.prestigeMilestoneRewardOverride = new BundleReward
        {
            rewards = [.. resources.Select(name => new ResourceReward { resourceName = name, amount = 1 })],
        };
        CollectFirstQuest();
        WaitUntil(() => Dialog == null, seconds: 1);
    }

    [Fact]
    public void Small_change_needs_no_thanks()
    {
        ResourceManager.instance.ModifyResourceEarned("Workers", 100);
        DoAnotherQuest();
        FirstQuest.prestigeMilestoneRewardOverride = new ResourceReward { resourceName = "Workers", amount = 5 };
        OpenFirstQuest();
        Assert.Contains("+5", Player.ReadTexts("RewardCellLayout"));
        Assert.False(IsShown("AcceptButton"));
        WaitUntil(() => Dialog == null, seconds: 3);
    }

    [Fact]
    public void A_quest_that_brings_somebody_leads_straight_to_the_greeting()
    {
        DoAnotherQuest();
        FirstQuest.prestigeMilestoneRewardOverride = new WorkerCardReward { workerName = "Tamsin", count = 1 };
        CollectFirstQuest();
        WaitUntil(() => Dialog is WorkerUnlockDialog, seconds: 1);
    }

    /// <summary>Opens its chest and looks at all that is in it.</summary>
    private void CollectFirstQuest()
    {
        OpenFirstQuest();
        Frames(90);
        Player.Tap("AcceptButton");
    }

    private void OpenFirstQuest()
    {
        TrophyManager.instance.SetAchievedTier("Crater01_01", TrophyType.QUEST, 1);
        ViewManager.instance.StackDialog<QuestCompleteDialog>()!.Populate(FirstQuest, 1);
        Frames(60);
        Player.Tap("DoneButton");
        WaitUntil(() => IsShown("Summary"), seconds: 2);
    }

    /// <summary>The player's first tool would be explained.</summary>
    private static void DoAnotherQuest() => TrophyManager.instance.SetClaimedTier("Crater01_03", TrophyType.QUEST, 1);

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
