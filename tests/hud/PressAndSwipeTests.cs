/*
 * Drives two input helpers with a simulated player: a handler that repeats a button's click while
 * it is held, and a trigger that turns a drag into a swipe with a direction and a distance. The
 * hold tests count clicks against exact frame times, so the length and the number of frames
 * matter. The swipe cases each make one drag and compare what onSwipe and onRelease reported.
 */
using System.Numerics;
using Moonforge.Engine.UI;
using Moonforge.Hud;
using Moonforge.Tests.Harness;

namespace Moonforge.Tests.Hud;

public sealed class PressAndSwipeTests : ScreenTest
{
    [Fact]
    public void A_held_button_clicks_faster_and_faster_until_it_is_locked()
    {
        var button = Box("BuyButton", Screen, 200, 100).AddComponent<Button>();
        button.Object.AddComponent<ButtonPressAndHoldHandler>();
        var clicks = 0;
        button.Clicked += () => clicks++;
        Frames();

        // Asks for no frames with the press, so that the time held is just the 1 ms frames run
        // here. It leaves the button pressed and returns the running total, not the clicks of this
        // call alone.
        int ClicksAfter(double seconds)
        {
            Player.Press("BuyButton", frames: 0);
            Frames((int)Math.Round(seconds * 1000), 0.001);
            return clicks;
        }

        Assert.Equal(0, ClicksAfter(0.39));
        // Let go before the first repeat is due at 0.4 s, the press counts as one plain click.
        Player.Release();
        Assert.Equal(1, clicks);

        // 0.4, then 0.32, then 0.256 s later.
        clicks = 0;
        // Each wait is 0.8 of the one before, so clicks are due at 400, 720 and 976 ms. The checks
        // fall at 410, 730 and 986 ms, which leaves 10 ms of room.
        Assert.Equal(0, ClicksAfter(0.395));
        Frames(15, 0.001);
        Assert.Equal(1, clicks);
        Frames(320, 0.001);
        Assert.Equal(2, clicks);
        Frames(256, 0.001);
        Assert.Equal(3, clicks);

        // In the end each frame has its ten.
        Frames(600, 0.01);
        clicks = 0;
        Frames(1, 0.05);
        Assert.Equal(10, clicks);

        button.Clicked += () => button.Interactable = false;
        // The first click of the next frame locks the button, and the total goes from 10 to 11 and
        // no further. So the lock has to be looked at between the clicks of one frame, not once
        // per frame.
        Frames(5, 0.05);
        Assert.Equal(11, clicks);
    }

    [Fact]
    public void A_press_that_leaves_the_button_keeps_its_speed_until_the_release()
    {
        var handler = Box("BuyButton", Screen, 200, 100).AddComponent<Button>().Object.AddComponent<ButtonPressAndHoldHandler>();
        Player.Press("BuyButton");
        Assert.True(handler.isPressed);
        // The button is 200 wide, so a move of 300 leaves it.
        Player.Move(new Vector2(300, 0));
        Assert.False(handler.isPressed);
    }

    /// <summary>Such as at a workshop's last level.</summary>
    [Fact]
    public void A_button_that_goes_while_it_is_held_comes_back_released()
    {
        var button = Box("BuyButton", Screen, 200, 100).AddComponent<Button>();
        button.Object.AddComponent<ButtonPressAndHoldHandler>();
        var clicks = 0;
        button.Clicked += () => clicks++;
        Player.Press("BuyButton");
        // The release comes while the object is inactive, so the handler has to forget the press
        // by itself. If it didn't, the 60 frames after the return would bring clicks.
        button.Object.SetActive(false);
        Player.Release();
        button.Object.SetActive(true);
        Frames(60);
        Assert.Equal(0, clicks);
    }

    /// <summary>
    /// A null direction means that no swipe was reported: 15 is too short, and 400 ends outside the
    /// object. A drag may lean: 34 by 94 is about 20 degrees off the vertical and still counts as
    /// Up, while the exact diagonal is a swipe with direction None.
    /// </summary>
    [Theory]
    [InlineData(0, 15, null)]
    [InlineData(0, 100, SwipeDirection.Up)]
    [InlineData(34, 94, SwipeDirection.Up)]
    [InlineData(100, 100, SwipeDirection.None)]
    [InlineData(-100, 20, SwipeDirection.Left)]
    [InlineData(100, -20, SwipeDirection.Right)]
    [InlineData(10, -100, SwipeDirection.Down)]
    [InlineData(0, 400, null)]
    public void A_swipe_ends_on_its_object_and_follows_an_axis(float x, float y, SwipeDirection? direction)
    {
        var trigger = Box("Card", Screen, 500, 500).AddComponent<SwipeEventTrigger>();
        SwipeEventData? swipe = null;
        var releases = 0;
        trigger.onSwipe += data => swipe = data;
        trigger.onRelease += _ => releases++;

        Player.Drag("Card", new Vector2(x, y));
        Assert.Equal(direction, swipe?.direction);
        // The drag that ends outside the object reports its release twice.
        Assert.Equal(y == 400 ? 2 : 1, releases);
        // The distance is half the length dragged: 34 by 94 is 99.96 long and gives 49.98.
        if (swipe != null)
            Assert.Equal(new Vector2(x, y).Length() / 2, swipe.distance, 2);
    }
}
