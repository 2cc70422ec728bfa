using System.Numerics;
using Moonforge.Core;
using Moonforge.Engine.Assets;
using Moonforge.Engine.Drawing;
using Moonforge.Engine.Input;
using Moonforge.Engine.Window;
using Moonforge.Prestige;
using Moonforge.Tests.Harness;
using Moonforge.Views;

namespace Moonforge.Tests.Prestige;

/// <summary>The yard as the player sees and furnishes it.</summary>
public sealed class HomebaseScreenTests : StartedGameTest
{
    private static HomebaseManager Homebase => HomebaseManager.instance;

    private static HomebaseScreen? Yard => ViewManager.instance.activeScreen as HomebaseScreen;

    private static HomebaseWidget Widget => Yard!.homebaseWidget!;

    private void Enter(int crater)
    {
        StartGame();
        User!.prestigeModel.prestigeLevel = crater;
        GameManager.instance.StartSteps(GameManager.instance.SoftRestart());
        WaitForRestart();
        Visit();
    }

    private void Visit()
    {
        Tap("MenuButton");
        Tap("HomebaseButton");
        WaitUntil(() => Yard != null);
        Frames(60);
    }

    private void Tap(string path)
    {
        Player.Tap(path);
        Frames(60);
    }

    private void TapThing(string itemId)
    {
        Widget.homebaseWidgetLayout!.GetCell(itemId)!.Object.Name = itemId;
        Tap("HomebaseWidgetLayout/" + itemId);
    }

    private static string? Seen(string slotId) =>
        Player.Find(slotId).GetComponent<HomebaseSlot>()!.currentItemOnslot?.Name.Replace("(Clone)", "");

    private static bool IsShown(string path) => Player.FindOrNull(path) != null;

    /// <summary>The finger leaves the place a frame later than Escape is pressed.</summary>
    [Fact]
    public void Who_leaves_with_a_finger_on_a_place_finds_the_counters_above_the_board()
    {
        Enter(crater: 3);
        Player.Press("Flowers");
        Player.Type(Key.Escape);
        Player.Release();
        Frames(60);
        Assert.Null(ViewManager.instance.activeScreen);
        Assert.True(IsShown("SettingsButton"));
    }

    [Fact]
    public void A_thing_is_looked_at_bought_and_found_in_its_place_after_a_restart()
    {
        Enter(crater: 3);
        Assert.Equal("HomeThawSprouts", Seen("Flowers"));
        User!.resources["CityCoin"] = 50;

        Tap("Flowers");
        Assert.False(IsShown("UnlockButton") || IsShown("SelectButton") || IsShown("MenuButton"));
        Assert.Equal(["FLOWER BED", "40", "100"], Player.ReadTexts("HomebaseWidget"));
        Assert.Equal(["50"], Player.ReadTexts("RoyalCurrency"));
        TapThing("BloomFlowers");
        Assert.Equal("HomeBloomFlowers", Seen("Flowers"));
        Tap("CloseButton");
        Assert.Equal("HomeThawSprouts", Seen("Flowers"));

        Tap("Flowers");
        TapThing("BloomFlowers");
        Assert.Equal(["40"], Player.ReadTexts("UnlockButton"));
        Tap("UnlockButton");
        Tap("AcceptButton");
        Assert.Equal(10, User.resources["CityCoin"]);
        Assert.False(Yard!.isWidgetOpen);
        WaitUntil(() => SavedTexts.Values.Any(text => text.Contains("\"itemId\":\"BloomFlowers\",\"fisrtClick\"")));

        KillProgram();
        StartGame();
        Visit();
        Assert.Equal("HomeBloomFlowers", Seen("Flowers"));
        Tap("Flowers");
        TapThing("ThawSprouts");
        Tap("SelectButton");
        Assert.Equal("ThawSprouts", Homebase.GetItemPlacedOnSlot("Flowers"));
        Assert.Empty(Errors);
    }

    [Fact]
    public void A_locked_place_says_what_opens_it_and_is_sold_for_its_own_price()
    {
        Enter(crater: 3);
        User!.resources["Premium"] = 20;
        User.resources["CityCoin"] = 1000;
        Tap("Corner");
        // What can stand there has prices of its own, but not yet.
        TapThing("SnowDrift");
        Assert.Equal(["FAR CORNER", "From crater 5", "Or today, for some Starglass", "30"], Player.ReadTexts("HomebaseWidget"));
        Tap("UnlockButton");
        Assert.Contains("10", string.Join(' ', Player.ReadTexts(Dialog!.Name)));
        Player.Type(Key.Escape);
        Frames(60);
        Assert.False(Homebase.IsSlotOwned("Corner"));

        User.resources["Premium"] = 31;
        Tap("UnlockButton");
        Tap("AcceptButton");
        Assert.Equal(1, User.resources["Premium"]);
        Assert.Equal(1000, User.resources["CityCoin"]);
        Assert.Equal("HomeRock2", Seen("Corner"));
        Assert.Equal(["FAR CORNER", "50"], Player.ReadTexts("HomebaseWidget"));
        Assert.Empty(Errors);
    }

    /// <summary>It lies partly over the next place.</summary>
    [Fact]
    public void A_tap_into_the_ring_of_a_place_means_that_place()
    {
        Enter(crater: 3);
        var ring = Player.Find("Lamp/Place");
        var edge = ring.ToWorld(new Vector2(ring.LocalRect.Center.X, ring.LocalRect.Bottom + 20));
        var place = ring.GetComponentInParents<Canvas>()!.WorldToScreen(edge);
        Assert.Equal("Lamp", HitTest.At(place)?.GetComponentInParents<HomebaseSlot>()?.Name);
    }

    [Fact]
    public void The_way_back_leads_past_the_things_to_the_board()
    {
        Enter(crater: 3);
        var rest = Yard!.background!.AnchoredPosition;
        Tap("Corner");
        Assert.InRange(Yard.background.AnchoredPosition.Y, rest.Y + 100, rest.Y + 1000);
        // Whoever changes their mind at once finds the yard where it was.
        Player.Type(Key.Escape);
        Frames(2);
        Player.Tap("Guest");
        Player.Type(Key.Escape);
        Frames(60);
        Assert.Equal(rest, Yard.background.AnchoredPosition);
        Player.Type(Key.Escape);
        Frames(60);
        Assert.Null(Yard);
        Assert.True(IsShown("TrackedResourceContainer") && IsShown("GameboardBottomPanel(Clone)/Shade"));
    }

    [Fact]
    public void A_long_list_shows_the_thing_that_stands_there()
    {
        Enter(crater: 3);
        Tap("Lookout");
        var list = Widget.homebaseHorizontalScroll!;
        var items = Homebase.GetSlotConfig("Lookout")!.items!;
        items.InsertRange(0, Homebase.config!.slots!.Where(slot => slot.items != items).SelectMany(slot => slot.items!));
        Homebase.AddSlotModel("Lookout", ["OldObservatory", "Rock2"]);
        Homebase.SetItemOnSlot("Lookout", "Rock2");
        Widget.PopulateItemsOnWidget("Lookout");
        Frames(90);
        Assert.InRange(list.scrollRect!.HorizontalPosition, 0.05f, 0.5f);

        items.Clear();
        Widget.PopulateItemsOnWidget("Lookout");
        list.GoToCell(1);
        Frames(90);
        Assert.Empty(Errors);
    }

    [Fact]
    public void A_picture_of_the_yard_is_written_for_others()
    {
        var copied = "";
        Clipboard.Writer = text => copied = text;
        Enter(crater: 3);
        var path = UserFolder.PathOf("Moonforge.png");
        Tap("ShareButton");
        WaitForFile(() => Dialog != null);
        Assert.Equal("PNG"u8, File.ReadAllBytes(path).AsSpan(1, 3));
        Assert.Contains(path, string.Concat(Player.ReadTexts(Dialog!.Name)));
        Assert.Equal("It's always dark here, and still lovely.", copied);
        Tap("AcceptButton");

        File.Delete(path);
        Directory.CreateDirectory(path);
        Tap("ShareButton");
        WaitForFile(() => Errors.Any());
        Frames(60);
        Assert.Null(Dialog);
        Clipboard.Writer = null;
    }

    /// <summary>It is written on another thread, which knows nothing of the test's clock.</summary>
    private void WaitForFile(Func<bool> isDone) => WaitUntil(() =>
    {
        Thread.Sleep(5);
        return isDone();
    });
}
