using Moonforge.Ads;
using Moonforge.Economy;
using Moonforge.LiveOps;
using Moonforge.Prestige;
using Moonforge.Session;
using Moonforge.Tests.Harness;
using Moonforge.Views;

namespace Moonforge.Tests.Ads;

/// <summary>Favours are paid soon after they were done, once a day, and what goes wrong is told only so often.</summary>
public sealed class OfferWallTests : StartedGameTest
{
    public OfferWallTests()
    {
        StartGame();
        PrestigeManager.instance.Prestige(2, showRewards: false);
        WaitForRestart();
    }

    private static double Starglass => ResourceManager.instance.GetResourceAmount("Premium");

    [Fact]
    public void Favours_are_paid_soon_and_once_a_day()
    {
        var starglass = Starglass;
        Visit("Ladder", "Soup");
        RestartProgram();
        OpenMail();
        Assert.Equal(starglass + 2, Starglass);

        Visit("Ladder", "Pencil");
        // They are saved as soon as they are there.
        WaitUntil(() => InboxManager.instance.HasUnclaimedInboxItemsWithTag(InboxTag.OFFERWALL_CREDIT_REWARD));
        Frames(2);
        KillProgram();
        StartGame();
        OpenMail();
        Assert.Equal(starglass + 3, Starglass);
        Time.Advance(86_400);
        Visit("Ladder");
        OpenMail();
        Assert.Equal(starglass + 4, Starglass);
    }

    /// <summary>Whoever does a favour and leaves at once, however that is, finds the thanks the next morning.</summary>
    [Theory]
    [InlineData("asleep")]
    [InlineData("closed")]
    [InlineData("killed")]
    public void Thanks_wait_for_the_morning(string end)
    {
        var starglass = Starglass;
        Visit("Ladder");
        if (end == "closed")
            EndProgram();
        else if (end == "killed")
            KillProgram();
        Time.Advance(8 * 3600);
        if (end != "asleep")
            StartGame();
        OpenMail();
        Assert.Equal(starglass + 1, Starglass);
    }

    [Fact]
    public void Two_complaints_are_enough()
    {
        Services.Adverts.Failure = "No signal";
        var alerts = 0;
        for (var i = 0; i < 4; i++)
        {
            OfferWallManager.instance.DisplayOfferWall("Test");
            Frames(30);
            alerts += Dialog == null ? 0 : 1;
            ViewManager.instance.CloseAllDialogs();
        }
        Assert.Equal((2, true), (alerts, ViewManager.instance.IsMainCameraActive()));
    }

    [Fact]
    public void Thanks_that_come_during_a_restart_wait_for_the_player()
    {
        SessionManager.instance.RestartSession(forceHardRestart: false, forceDLCUpdate: false);
        IAdListener game = AdPlatformManager.instance;
        game.OnOfferWallCredited(new() { ["credits"] = "many" });
        game.OnOfferWallCredited(new() { ["credits"] = 25 });
        WaitForRestart();
        var starglass = Starglass;
        OpenMail();
        Assert.Equal(starglass + 25, Starglass);
    }

    private void OpenMail()
    {
        Frames(40, 1);
        Assert.True(InboxManager.instance.HasUnclaimedInboxItemsWithTag(InboxTag.OFFERWALL_CREDIT_REWARD));
        InboxManager.instance.ClaimAndDisplayAllInboxItems();
        ViewManager.instance.CloseAllDialogs();
    }

    private void Visit(params string[] favours)
    {
        OfferWallManager.instance.DisplayOfferWall("Test");
        Frames(30);
        Assert.False(ViewManager.instance.IsMainCameraActive());
        foreach (var favour in favours)
            Player.Tap(favour);
        Player.Tap("OfferPanel/Panel/CloseButton");
        Frames(30);
        Assert.True(ViewManager.instance.IsMainCameraActive());
        Assert.Contains(Player.ReadTexts("DialogCanvas"), text => text.Contains("thanks come by mail", StringComparison.Ordinal));
        ViewManager.instance.CloseAllDialogs();
    }
}
