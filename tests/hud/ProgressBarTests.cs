/*
 * Checks progress bars, straight and ring-shaped: their text, colours, range, marker and the glide
 * towards a target. Setting currentValue is a jump that shows at once, while setting tweenValue
 * starts a glide that needs frames to get there. A tweenValue below zero means that no glide is
 * under way. The constructor builds a template by hand and most tests drive its copy through the
 * shared _bar field.
 */
using System.Numerics;
using Moonforge.Engine.Drawing;
using Moonforge.Engine.Scene;
using Moonforge.Engine.Templates;
using Moonforge.Engine.Text;
using Moonforge.Engine.UI;
using Moonforge.Engine.Values;
using Moonforge.Hud;
using Moonforge.Tests.Harness;

namespace Moonforge.Tests.Hud;

public sealed class ProgressBarTests : ScreenTest
{
    private readonly ProgressBarBehaviour _bar;

    public ProgressBarTests()
    {
        var template = SceneObject.CreateTemplate("Bar");
        template.Size = new Vector2(400, 40);
        _bar = template.AddComponent<ProgressBarBehaviour>();
        _bar.slider = template.AddComponent<Slider>();
        _bar.slider.Fill = new SceneObject("Fill", template) { SizeDelta = Vector2.Zero };
        _bar.fill = _bar.slider.Fill.AddComponent<Image>();
        _bar.label = new SceneObject("Label", template).AddComponent<Label>();
        // The field changes its meaning here: up to now it was the template's component, from here
        // on it is that of the copy on the screen.
        _bar = template.Copy(Screen).GetComponent<ProgressBarBehaviour>()!;
    }

    /// <summary>
    /// Whole numbers round a half to the even side, so 2.5 gives 2 and 3.5 gives 4. A whole
    /// percentage is cut off instead: 99.9 stays at 99, and 100 is kept for a full bar. A maximum
    /// of 0 counts as full, and without whole numbers one third shows a single decimal.
    /// </summary>
    [Theory]
    [InlineData(2.5, 10, false, true, "2/10")]
    [InlineData(3.5, 10, false, true, "4/10")]
    [InlineData(2.5, 1500, false, false, "2.5/1500")]
    [InlineData(999, 1000, true, true, "99 %")]
    [InlineData(1000, 1000, true, true, "100 %")]
    [InlineData(1, 0, true, true, "100 %")]
    [InlineData(1, 3, true, false, "33.3 %")]
    public void The_text_says_how_far_it_is(double current, double max, bool percent, bool whole, string text)
    {
        _bar.percentProgress = percent;
        _bar.wholeNumbers = whole;
        // With clamping on, a current value of 1 over a maximum of 0 would be cut down.
        _bar.clampToMaxValue = false;
        _bar.maxValue = max;
        _bar.currentValue = current;
        Assert.Equal(text, _bar.label!.Text);
        _bar.textFormatter = bar => "so far: " + bar.currentValue;
        // The formatter's text is looked for only after a value has been set again, as that is
        // what writes the label.
        _bar.currentValue = 0;
        Assert.Equal("so far: 0", _bar.label.Text);
    }

    [Fact]
    public void A_jump_is_shown_at_once_and_stays_within_the_range()
    {
        _bar.fillingBarColor = new Color(0, 1, 0);
        _bar.filledBarColor = new Color(1, 1, 0);
        _bar.maxValue = 200;
        _bar.minValue = 100;
        _bar.currentValue = 150;
        // The share is taken within the range: (150 - 100) / (200 - 100) = 0.5.
        Assert.Equal(0.5f, _bar.slider!.Value);
        Assert.Equal(_bar.fillingBarColor, _bar.fillColor);
        _bar.currentValue = 999;
        Assert.Equal(200, _bar.currentValue);
        Assert.Equal(_bar.filledBarColor, _bar.fillColor);
        // The value is held at 0 from below, not at minValue: -5 becomes 0 although the range
        // starts at 100.
        _bar.currentValue = -5;
        Assert.Equal(0, _bar.currentValue);
        Assert.False(_bar.slider.Interactable);
    }

    /// <summary>It may be late by about the time of a glide.</summary>
    [Fact]
    public void A_bar_keeps_up_with_a_target_that_moves_on()
    {
        _bar.maxValue = 1;
        _bar.smoothTime = 0.05f;
        // The target moves at 1 per second and ends at 45 / 60 = 0.75. The lower bound of 0.68
        // allows a lag of 0.07 s, a little more than smoothTime, so new targets must not hold the
        // glide up.
        for (var time = 1; time <= 45; time++)
        {
            _bar.tweenValue = time / 60.0;
            Frames(1, 1.0 / 60);
        }
        Assert.InRange(_bar.currentValue, 0.68, 0.75);
    }

    [Theory]
    [InlineData(30)]
    [InlineData(60)]
    public void A_glide_comes_to_its_very_end_and_colours_the_full_bar(int rate)
    {
        _bar.fillingBarColor = new Color(0, 1, 0);
        _bar.filledBarColor = new Color(1, 1, 0);
        // A float can't hold 1e12 exactly, so the equality at the end demands that the value is
        // kept and finished as a double.
        _bar.maxValue = 1e12;
        var steps = 0;
        _bar.OnTweenListeners += _ => steps++;
        _bar.tweenValue = 1e12;
        // Whole-number division gives 7 frames at rate 30 and 15 at rate 60, that is 0.23 s and
        // 0.25 s. Both must be about equally far, so the glide goes by time and not by frames.
        Frames(rate / 4, 1.0 / rate);
        Assert.InRange(_bar.slider!.Value, 0.2f, 0.4f);
        // Setting what it shows already doesn't hold it up.
        _bar.currentValue = _bar.currentValue;
        Frames(rate * 3, 1.0 / rate);
        Assert.Equal(1e12, _bar.currentValue);
        Assert.Equal(_bar.filledBarColor, _bar.fillColor);
        Assert.True(_bar.tweenValue < 0);
        var last = steps;
        // Once at rest, the bar tells its listeners nothing more, however many frames pass.
        Frames(5);
        Assert.Equal(last, steps);
    }

    /// <summary>
    /// In the second case currentValue is read before maxValue. The 15 must not be cut against a
    /// maximum that isn't there yet; it has to come out as 10 of 10.
    /// </summary>
    [Theory]
    [InlineData("maxValue=\"10\" currentValue=\"5\"", 0.5f, "5/10")]
    [InlineData("currentValue=\"15\" maxValue=\"10\"", 1, "10/10")]
    public void A_bar_shows_what_its_template_says(string values, float share, string text)
    {
        var bar = TemplateLibrary.Read("Test", $"<object template=\"Bar\" {values} />")!.Copy(Screen).GetComponent<ProgressBarBehaviour>()!;
        Assert.Equal((share, text), (bar.slider!.Value, bar.label!.Text));
    }

    [Fact]
    public void A_stepping_bar_counts_through_whole_numbers()
    {
        _bar.smoothTween = false;
        _bar.maxValue = 10;
        var seen = new List<double>();
        _bar.OnTweenListeners += bar => seen.Add(bar.currentValue);
        _bar.tweenValue = 3;
        Frames(120);
        // A listener may hear the same number in several frames, hence Distinct. What remains
        // shows that no whole number is skipped and that the starting 0 isn't reported.
        Assert.Equal([1, 2, 3], seen.Distinct());
    }

    [Fact]
    public void A_bar_without_a_range_is_empty_and_at_rest()
    {
        // No maximum has been set. With clamping the target of 5 is cut to 0; without it the value
        // gets to 5, but the slider stays at 0, as there is no range to take a share of. In both
        // cases the glide has to end.
        _bar.tweenValue = 5;
        Frames(2);
        Assert.Equal((0, 0f), (_bar.currentValue, _bar.slider!.Value));
        _bar.clampToMaxValue = false;
        _bar.tweenValue = 5;
        Frames(2);
        Assert.Equal((5, 0f), (_bar.currentValue, _bar.slider.Value));
        Assert.True(_bar.tweenValue < 0);
    }

    [Fact]
    public void The_marker_rides_on_the_edge_of_the_fill()
    {
        _bar.marker = Box("Marker", _bar.Object, 10, 50, y: 7).GetComponent<Image>();
        _bar.maxValue = 100;
        _bar.currentValue = 75;
        // The bar is 400 wide and reaches from -200 to 200: three quarters from the left is -200 +
        // 300 = 100. From the right, one quarter is 200 - 100 = 100 again. The marker's own height
        // of 7 is kept.
        Assert.Equal(new Vector2(100, 7), _bar.marker!.Object.Position);
        _bar.slider!.Direction = Direction.RightToLeft;
        _bar.currentValue = 25;
        Assert.Equal(new Vector2(100, 7), _bar.marker.Object.Position);
    }

    [Fact]
    public void A_ring_fills_from_nothing_and_ignores_the_minimum()
    {
        var ring = Box("Ring", Screen, 100, 100).AddComponent<RadialProgressBarBehaviour>();
        ring.slider = ring.GetComponent<Image>();
        ring.minValue = 50;
        ring.maxValue = 100;
        ring.currentValue = 75;
        // 75 of 100 gives 0.75; counted from the minimum of 50 it would be 0.5.
        Assert.Equal(0.75f, ring.slider!.FillAmount);

        var template = SceneObject.CreateTemplate("Wrong");
        var wrong = template.AddComponent<RadialProgressBarBehaviour>();
        wrong.slider = template.AddComponent<Image>();
        // The copy is what starts the component, with its slider already set, so the complaint
        // about the image type comes here.
        template.Copy(Screen);
        Assert.Equal(["Cannot initialize slider; Image type must be Filled"], Complaints);
    }

    [Fact]
    public void A_glide_has_a_spark_and_ends_in_a_gleam_but_a_jump_has_neither()
    {
        var bar = Show("Bar").GetComponent<ProgressBarBehaviour>()!;
        var (spark, fill) = (bar.marker!, bar.slider!.Fill!.GetComponent<Image>()!);
        bar.maxValue = 100;
        bar.currentValue = 50;
        Frames();
        Assert.False(spark.Enabled);

        bar.tweenValue = 80;
        Frames(5);
        Assert.True(spark.Enabled);
        Frames(60);
        // The glide to 80 stops short of the maximum, so it had a spark but leaves no gleam. Only
        // the next one, to 100, fills the bar and lights it up.
        Assert.Equal((false, 0), (spark.Enabled, fill.Shine));

        bar.tweenValue = 100;
        Frames(30);
        Assert.True(fill.Shine > 0);
        Frames(60);
        Assert.Equal((false, 0), (spark.Enabled, fill.Shine));
        // Clears the redraws the animation asked for, so that the check below sees only what two
        // frames at rest ask for.
        Redraw.Take();
        Frames(2);
        Assert.False(Redraw.IsNeeded);
    }
}
