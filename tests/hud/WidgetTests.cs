/*
 * Checks small display widgets one by one: a holder for a shop item, a sweep of light, a counting
 * amount, pulses and bounces, a blinking text and a gleam on a button. Most of them change a
 * property of their object over time, so the tests run a number of frames and look at the value
 * part way and at the end. Several also check that the object gets its own colour or scale back.
 * Frame counts are chosen to fall inside a phase or just past it.
 */
using System.Numerics;
using Moonforge.Engine.Drawing;
using Moonforge.Engine.Scene;
using Moonforge.Engine.Text;
using Moonforge.Engine.Values;
using Moonforge.Hud;
using Moonforge.Tests.Harness;

namespace Moonforge.Tests.Hud;

public sealed class WidgetTests : ScreenTest
{
    private static readonly Color s_plain = new(0.9f, 0.9f, 0.8f);
    private static readonly Color s_up = new(0, 1, 0);
    private static readonly Color s_down = new(1, 0, 0);

    [Fact]
    public void A_display_object_takes_the_place_of_the_one_before()
    {
        var widget = Box("Offer", Screen, 300, 300).AddComponent<PrefabAndLabelBehaviour>();
        widget.prefabAnchor = new SceneObject("Anchor", widget.Object);
        widget.shopItemPrefab = SceneObject.CreateTemplate("Chest");
        widget.shopItemPrefab = SceneObject.CreateTemplate("Crate");
        // Null doesn't clear the place: the crate stays. The property also gives back the copy
        // under the anchor, not the template it was set to.
        widget.shopItemPrefab = null;
        Assert.Equal(["Crate(Clone)"], widget.prefabAnchor.Children.Select(child => child.Name));
        Assert.Equal(widget.prefabAnchor.Children[0], widget.shopItemPrefab);
        // Without a label the text reads as empty rather than failing.
        Assert.Equal("", widget.labelText);
    }

    [Fact]
    public void Light_sweeps_twice_and_then_rests()
    {
        var image = Box("Badge", Screen, 100, 100).AddComponent<Shiny_Reflect>().GetComponent<Image>()!;
        var sweeps = 0;
        // Below the lowest position of -0.5, so the first frame isn't taken for the end of a
        // sweep.
        var before = -1f;
        // Two sweeps of 0.57 s and a rest of 0.4 s take 1.53 s.
        for (var frame = 0; frame < 150; frame++)
        {
            Frames(1, 0.01);
            // The position only grows during a sweep, so a fall means that one has ended.
            if (image.ShinePosition < before)
                sweeps++;
            before = image.ShinePosition;
            Assert.InRange(before, -0.5f, 1.2f);
        }
        Assert.Equal(2, sweeps);
        // At 1.5 s, just before the round of 1.53 s is over, the light rests at its start. The 20
        // frames below lead to 1.7 s, into the third sweep.
        Assert.Equal(-0.5f, image.ShinePosition);
        Assert.Equal(1, image.Shine);
        Frames(20, 0.01);
        Assert.True(image.ShinePosition > -0.5f);

        image.GetComponent<Shiny_Reflect>()!.Enabled = false;
        Assert.Equal(0, image.Shine);
    }

    [Fact]
    public void An_amount_counts_to_a_new_one_in_its_colour_and_the_icon_pops()
    {
        var template = SceneObject.CreateTemplate("Counter");
        var counter = template.AddComponent<IconAndAmountBehaviour>();
        counter.icon = new SceneObject("Icon", template).AddComponent<Image>();
        counter.label = new SceneObject("Label", template).AddComponent<Label>();
        counter.label.Color = s_plain;
        (counter.tweenAmount, counter.tweenIcon, counter.iconTweenScale) = (true, true, 1.5f);
        (counter.amountIncrementColor, counter.amountDecrementColor) = (s_up, s_down);
        // Copied only after the fields are set, so the component starts with them, the plain
        // colour included.
        counter = template.Copy(Screen).GetComponent<IconAndAmountBehaviour>()!;

        // The first amount is shown at once, without counting and without a colour for up or down.
        counter.RefreshAmount(950, 0);
        Assert.Equal(("950", s_plain), (counter.labelText, counter.labelColor));

        counter.RefreshAmount(1200, 0);
        Frames(30);
        // The thousands separator has to go before parsing. Half way from 950 to 1200 the number
        // must be on its road, neither at the start nor at the end.
        Assert.InRange(int.Parse(counter.labelText.Replace(",", "")), 1000, 1190);
        Assert.Equal(s_up, counter.labelColor);
        Assert.Equal(1.5f, counter.iconScale.X, 1);

        // The same again changes nothing; another one starts from the target before.
        counter.RefreshAmount(1200, 0);
        counter.RefreshAmount(1100, 0);
        Frames();
        Assert.InRange(int.Parse(counter.labelText.Replace(",", "")), 1190, 1200);
        Assert.Equal(s_down, counter.labelColor);
        // By now the count is over, and the colour and the icon's scale must both be back to what
        // they were.
        Frames(61);
        Assert.Equal(("1,100", s_plain), (counter.labelText, counter.labelColor));
        Assert.Equal(Vector2.One, counter.iconScale);
    }

    [Fact]
    public void A_pulse_that_is_started_again_begins_at_the_object_s_own_scale()
    {
        var box = Box("Coin", Screen, 10, 10);
        // Not 1, so that a pulse returning to a fixed scale would be noticed.
        box.LocalScale = new Vector2(0.8f);
        var pulse = box.AddComponent<ScaleTween>();
        pulse.tweenScale = 2;
        pulse.StartTween();
        Frames(20);
        Assert.True(box.LocalScale.X > 1.5f);
        // Started again while the box is more than 1.5 large. If the pulse took that for its base,
        // the box would end too big; it must go back to 0.8 at once and finish there.
        pulse.StartTween();
        Assert.Equal(0.8f, box.LocalScale.X);
        Frames(62);
        Assert.Equal(0.8f, box.LocalScale.X);
    }

    [Fact]
    public void A_bounce_ends_after_its_repeats_and_can_start_again()
    {
        var bounce = Box("Arrow", Screen, 10, 10).AddComponent<BounceAnimation>();
        bounce.intervals = 2;
        // The first bounce starts by itself with the component; only the second one, further down,
        // is asked for.
        Frames(20);
        Assert.True(bounce.Object.LocalScale.X > 1.1f);
        Frames(45);
        Assert.Equal(Vector2.One, bounce.Object.LocalScale);
        bounce.StartBounceAnimation();
        Frames(20);
        Assert.True(bounce.Object.LocalScale.X > 1.1f);
    }

    [Fact]
    public void A_blinking_text_gets_its_colour_back_when_it_is_switched_off()
    {
        var label = new SceneObject("Hint", Screen).AddComponent<Label>();
        label.Color = s_plain;
        var blink = label.Object.AddComponent<BounceTextColor>();
        (blink.fromColor, blink.toColor) = (s_up, s_down);
        Frames(10);
        Assert.NotEqual(s_plain, label.Color);
        // No frame runs between these steps, so the colour has to change in the switching itself:
        // back to plain when off, to fromColor when on.
        blink.Enabled = false;
        Assert.Equal(s_plain, label.Color);
        blink.Enabled = true;
        Assert.Equal(s_up, label.Color);
    }

    [Fact]
    public void A_gleam_crosses_the_button_every_few_seconds()
    {
        var shimmer = Box("Offer", Screen, 300, 120).AddComponent<ButtonShimmer>();
        shimmer.shimmerInterval = 3;
        Frames(70);
        var gleam = shimmer.Object.Find("Shimmer")!;
        Assert.False(gleam.ActiveSelf);
        // 200 frames in all lead past the 3 s interval and into the crossing, where the gleam is
        // already beyond the middle.
        Frames(130);
        Assert.True(gleam.ActiveSelf);
        Assert.True(gleam.Find("ShContainer")!.AnchoredPosition.X > 0);
        shimmer.Enabled = false;
        Assert.False(gleam.ActiveSelf);
        Assert.Empty(Complaints);
    }
}
