using Moonforge.Collections;
using Moonforge.Economy;
using Moonforge.Engine.Window;
using Moonforge.Hud;
using Moonforge.Purchases;
using Moonforge.Tests.Harness;

namespace Moonforge.Tests.Collections;

/// <summary>What players carry, and the gifts that come by the month, by taps.</summary>
public sealed class InventoryTests : StartedGameTest
{
    public InventoryTests()
    {
        StartGame();
        Frames(80);
    }

    private static double Glass => ResourceManager.instance.GetResourceAmount("Premium");

    [Fact]
    public void New_things_are_marked_until_they_were_looked_at()
    {
        Assert.False(HasDot());
        Open();
        Assert.Equal(["YOUR POCKETS", "Nothing but the cat so far. Passes and lucky finds go here."], Player.ReadTexts("DialogCanvas"));
        Close();
        ItemManager.instance.AddItem("LuckyRivet", 3);
        Frames(60, 0.1);
        Assert.True(HasDot());
        Open();
        Assert.Equal(["3", "Lucky Rivet", "All workshops make 1.1x as much. Nobody knows why."], Player.ReadTexts("Content/ItemInventoryCell(Clone)"));
        Close();
        Assert.False(HasDot());
    }

    [Fact]
    public void The_gift_of_the_day_is_taken_once()
    {
        var milk = SubscriptionManager.instance.GetSubscriptionConfig("MilkRound")!;
        SubscriptionManager.instance.StartSubscription(milk);
        Open();
        Assert.Null(Player.FindOrNull("ClaimButton"));
        Assert.Contains("The next one in", Player.ReadTexts("DialogCanvas"));
        var glass = Glass;
        Time.Advance(milk.collectionPeriod);
        Frames(60, 0.1);
        Assert.Contains("Still to come: 35", Player.ReadTexts("DialogCanvas"));
        Player.Tap("ClaimButton");
        Frames(2);
        Assert.Equal(glass + 20, Glass);
        Assert.Null(Player.FindOrNull("ClaimButton"));
    }

    /// <summary>Nothing more comes of the subscription until it is renewed.</summary>
    [Fact]
    public void Pockets_are_called_empty_after_the_last_gift()
    {
        var milk = SubscriptionManager.instance.GetSubscriptionConfig("MilkRound")!;
        SubscriptionManager.instance.StartSubscription(milk);
        SubscriptionManager.instance.GetSubscription(milk)!.startTime -= 35 * milk.collectionPeriod;
        foreach (var takesGift in new[] { true, false })
        {
            Open();
            if (takesGift)
                Player.Tap("ClaimButton");
            Frames(60);
            Assert.StartsWith("Nothing but the cat", Assert.Single(Player.ReadTexts("InventoryDialog")));
            Close();
        }
    }

    [Fact]
    public void What_runs_can_be_ended_from_here()
    {
        var pages = new List<string?>();
        Browser.Opener = pages.Add;
        foreach (var subscription in SubscriptionManager.instance.GetSubscriptionConfigs())
            SubscriptionManager.instance.StartSubscription(subscription);
        Open();
        Player.Tap("InfoButton");
        Frames(60);
        Player.Tap("CancelButton");
        Assert.Equal([SubscriptionManager.instance.GetManageSubscriptionsUrl()], pages);
    }

    private static bool HasDot() => Player.FindOrNull("InventoryButton/" + NotificationDotUtil.RED_DOT) != null;

    private void Open()
    {
        Player.Tap("InventoryButton");
        Frames(60);
    }

    private void Close()
    {
        Player.Tap("CloseButton");
        Frames(60);
    }
}
