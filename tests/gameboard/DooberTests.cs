using Moonforge.Ads;
using Moonforge.Board;
using Moonforge.Content;
using Moonforge.Economy;
using Moonforge.Rules;
using Moonforge.Tests.Harness;
using Moonforge.Views;
using Moonforge.Workers;

namespace Moonforge.Tests.Board;

/// <summary>What flies to a counter, and who flies over the board.</summary>
public sealed class DooberTests : StartedGameTest
{
    private const string MOTH = "AdHoc_Pigeon";

    public DooberTests()
    {
        StartGame();
        // Nobody flies by of his own accord.
        AdHocRewardManager.instance.config!.prereqs = [new DisabledPrerequisite()];
    }

    private static DooberPanel Panel => ViewManager.instance.GetGameboardPanel()!.dooberPanel!;

    private static InteractableDoober Moth => Player.Find("ParcelMoth").GetComponent<InteractableDoober>()!;

    [Theory]
    [InlineData("Points", 25, DooberPanel.MAX_DOOBERS)]
    [InlineData("Workers", 3, 3)]
    [InlineData("WorkerCards", 1, 1)]
    [InlineData("Points", 0, 0)]
    [InlineData("CraftingToken", 5, 0)]
    public void Things_fly_to_what_takes_them(string name, int amount, int expected)
    {
        var (started, landed, ended) = (0, 0, 0);
        Action<string> onStarted = _ => started++, onLanded = _ => landed++, onEnded = _ => ended++;
        DooberPanel.dooberAnimationStartedEvent += onStarted;
        DooberPanel.dooberLandedEvent += onLanded;
        DooberPanel.dooberAnimationEndedEvent += onEnded;
        Panel.AddDoobers(name, SpriteManager.instance.GetResourceIcon("Points"), amount, originTransform: null);
        Frames(180);
        DooberPanel.dooberAnimationStartedEvent -= onStarted;
        DooberPanel.dooberLandedEvent -= onLanded;
        DooberPanel.dooberAnimationEndedEvent -= onEnded;
        Assert.Equal((Math.Min(expected, 1), expected, Math.Min(expected, 1)), (started, landed, ended));
        Assert.Equal(name == "CraftingToken", Complaints.Contains("Cannot add generic doobers; target transform is null."));
        Assert.Empty(Panel.dooberContainer!.Children);
    }

    [Fact]
    public void A_gain_counts_when_its_first_piece_lands()
    {
        var counter = ViewManager.instance.GetGameboardPanel()!.topHUDPanel!.topPanelInstance!.secondaryResourceContainer!;
        ResourceManager.instance.ModifyResourceAmount("Workers", 100);
        Panel.AddDoobers("Workers", SpriteManager.instance.GetResourceIcon("Workers"), 5, originTransform: null);
        Frames(40);
        Assert.Equal("0", counter.resourceLabel!.labelText);
        Frames(40);
        Assert.Equal("100", counter.resourceLabel.labelText);

        // Nothing brings this one, so it counts after a while. What is spent is gone at once.
        ResourceManager.instance.ModifyResourceAmount("Workers", 20);
        Frames(100);
        Assert.Equal("100", counter.resourceLabel.labelText);
        Frames(60);
        Assert.Equal("120", counter.resourceLabel.labelText);
        ResourceManager.instance.ModifyResourceAmount("Workers", -50);
        Frames(30);
        Assert.Equal("70", counter.resourceLabel.labelText);
    }

    [Fact]
    public void Who_flies_over_the_board_stands_still_while_it_is_covered()
    {
        ViewManager.instance.AddFlyoverDoobers(MOTH, 1, new AdHocOfferConfig { name = "Parcel" });
        Assert.Equal("Parcel", Moth.offerConfig!.name);
        Assert.True(Moves());

        DialogHelper.DisplayAlertDialog("ConnectionError");
        Assert.False(Moves());
        ViewManager.instance.CloseAllDialogs();
        Assert.True(Moves());

        ViewManager.instance.LoadScreen<WorkerScreen>();
        Frames(30);
        Assert.False(Moves());
        ViewManager.instance.UnloadActiveScreen();
        Frames(30);
        Assert.True(Moves());

        ViewManager.instance.DismissAllInteractiveDoobers();
        Frames(1);
        Assert.Equal(0, ViewManager.instance.GetNumInteractableDoobersOnScreen());
        Assert.Null(Player.FindOrNull("ParcelMoth"));
        Assert.Empty(Errors);

        bool Moves()
        {
            var place = Moth.Object.Position;
            Frames(5);
            return Moth.Object.Position != place;
        }
    }

    [Fact]
    public void Who_was_tapped_flies_on_and_takes_nobody_along()
    {
        List<string?> clicked = [];
        Action<InteractableDoober> note = doober => clicked.Add(doober.dooberName);
        InteractableDoober.dooberClicked += note;
        ViewManager.instance.AddFlyoverDoobers(MOTH, 1, offerConfig: null);
        Frames(420);
        Player.Tap("ParcelMoth");
        InteractableDoober.dooberClicked -= note;
        Assert.Equal([MOTH], clicked);
        ViewManager.instance.AddFlyoverDoobers(MOTH, 1, offerConfig: null);
        Frames(600);
        Assert.Equal(1, ViewManager.instance.GetNumInteractableDoobersOnScreen());
        Frames(600);
        Assert.Equal(0, ViewManager.instance.GetNumInteractableDoobersOnScreen());
        // Only the other one may come again.
        Assert.Equal(1, AssetPoolManager.instance.GetPoolCount("ParcelMoth"));
    }
}
