using Moonforge.Content;
using Moonforge.Core;
using Moonforge.Economy;
using Moonforge.LiveOps;
using Moonforge.Production;
using Moonforge.Session;
using Moonforge.Tests.Harness;
using Moonforge.Tutorials;
using Moonforge.Views;

namespace Moonforge.Tests.LiveOps;

/// <summary>Messages with gifts: where they lie, who sees them, and that each is taken once.</summary>
public sealed class MailTests : StartedGameTest
{
    private const string EVENT = "Festival";

    private static InboxManager Inbox => InboxManager.instance;

    private static UserModel Town => UserManager.instance.GetUser(GameMode.Default)!;

    /// <summary>What is in the messages that the player sees.</summary>
    private static IEnumerable<double> Listed => (Inbox.GetUnclaimedInboxItems() ?? []).Select(item => ((ResourceReward)item.reward!).amount);

    [Fact]
    public void A_letter_comes_with_the_second_day_and_is_opened_once()
    {
        StartGame();
        Assert.False(Inbox.HasUnclaimedInboxItems());
        RestartProgram(() => Time.Advance(TimeUtil.SECONDS_PER_DAY));
        ViewManager.instance.CloseAllDialogs();
        var letter = Assert.Single(Inbox.GetUnclaimedInboxItems()!);
        Assert.Equal("Still warm", letter.LocalizeName());
        Assert.Equal("From Gusko. It smells of soup.", letter.LocalizeDescription());

        var sparks = Town.resources.GetValueOrDefault("Workers");
        Inbox.ClaimInboxItem(letter, null);
        Inbox.ClaimInboxItem(letter, null);
        Assert.Equal(sparks + 40, Town.resources["Workers"]);
        Assert.IsType<RewardsConfirmDialog>(Dialog);
        WaitUntil(() => !SessionManager.instance.savingUser);

        RestartProgram();
        Assert.False(Inbox.HasUnclaimedInboxItems());
        Assert.Empty(Errors);
    }

    [Fact]
    public void A_letter_reads_in_the_language_of_today()
    {
        StartGame();
        new InboxReward
        {
            reward = new ResourceReward { resourceName = "Premium", amount = 1 },
            customNameKey = "InboxItemName_Osmer",
            customDescriptionKey = "InboxItemDescription_Osmer",
        }.Apply(1, displayMessage: false, null, 0);
        var letter = Assert.Single(Inbox.GetUnclaimedInboxItems()!);
        Assert.Equal("Handle with care", letter.LocalizeName());
        LanguageTable.currentLanguage = "German";
        Assert.Equal("Vorsicht, Glas", letter.LocalizeName());
        Assert.Equal("Von Osmer. In eine Sternkarte gewickelt.", letter.LocalizeDescription());
    }

    [Fact]
    public void Each_game_has_gifts_of_its_own()
    {
        StartGame();
        Services.Backend.UpdateUserData(
            new Dictionary<string, string>
            {
                ["adminInbox"] = """
                    {"inboxItems":[
                        {"reward":{"$type":"ResourceReward","resourceName":"UpgradeToken","amount":1}},
                        {"tags":["GrantToEvent"],"reward":{"$type":"ResourceReward","resourceName":"UpgradeToken","amount":2}}]}
                    """,
            },
            null);
        RestartProgram();
        TestEvents.Open(EVENT);
        var events = UserEventManager.instance;
        Send(InboxType.Default, 10);
        Send(InboxType.UserEvent, 20);
        Send(InboxType.Global, 100);
        Assert.Equal([1, 10, 100], Listed);

        GameManager.instance.StartSteps(GameManager.instance.SwitchModeToUserEvent(EVENT));
        WaitUntil(() => GameManager.IsReady() && GameManager.instance.gameMode == GameMode.UserEvent);
        Assert.Equal([2, 20], Listed);
        Inbox.ClaimAndDisplayAllInboxItems();
        Assert.False(Inbox.HasUnclaimedInboxItems());
        Assert.Equal(22, events.GetEventUserModel(EVENT)!.resources["UpgradeToken"]);

        GameManager.instance.StartSteps(GameManager.instance.SwitchModeToDefault());
        WaitUntil(() => GameManager.IsReady() && GameManager.instance.gameMode == GameMode.Default);
        Inbox.ClaimAndDisplayAllInboxItems();
        Assert.Equal(111, Town.resources["UpgradeToken"]);
        RestartProgram();
        Assert.False(Inbox.HasUnclaimedInboxItems());
    }

    [Fact]
    public void A_gift_that_is_forgotten_for_a_month_is_taken_by_itself_unless_it_moves_time()
    {
        StartGame();
        Send(InboxType.Default, 1);
        Inbox.AddInboxItem(new() { reward = new TimeWarpReward { period = 60 }, awardTimestamp = 1 }, InboxType.Default);
        RestartProgram(() => Time.Advance(30 * TimeUtil.SECONDS_PER_DAY - 120));
        Frames(60, 0.1);
        Assert.Equal(2, Town.inboxItems.Count);
        RestartProgram(() => Time.Advance(240));
        Frames(60, 0.1);
        Assert.Equal(1, Town.resources["UpgradeToken"]);
        var timeWarp = Assert.Single(Town.inboxItems);

        ViewManager.instance.CloseAllDialogs();
        var claimed = 0;
        Inbox.ClaimAndDisplayAllInboxItems();
        Inbox.ClaimInboxItem(timeWarp, () => claimed++);
        Assert.IsType<NarratorConfirmDialog>(Dialog);
        Assert.Single(Town.inboxItems);
        Player.Tap("AcceptButton");
        Assert.Equal(1, claimed);
        Assert.Empty(Town.inboxItems);
    }

    [Theory]
    [InlineData(null)]
    [InlineData("ChestCommon")]
    public void The_mail_is_empty_after_all_was_taken_and_a_chest_shows_what_it_was(string? chest)
    {
        StartGame();
        Send(InboxType.Default, 1, chest);
        ViewManager.instance.StackDialog<InboxDialog>()!.Populate();
        Frames(30);
        Player.Tap("ClaimAll");
        Frames(30);
        if (chest != null)
            Assert.IsType<RewardsConfirmDialog>(Dialog).Close(skipTween: true);
        Frames(30);
        // Nothing is left to do there.
        Assert.Null(Dialog);
        ViewManager.instance.StackDialog<InboxDialog>()!.Populate();
        Frames(30);
        Assert.Null(Player.FindOrNull("ClaimAll"));
        Assert.NotNull(Player.FindOrNull("EmptyText"));
    }

    private static void Send(InboxType inboxType, int amount, string? chest = null) => new InboxReward
    {
        inboxType = inboxType,
        prefab = chest,
        reward = new ResourceReward { resourceName = "UpgradeToken", amount = amount },
    }.Apply(1, displayMessage: false, null, 0);
}
