using System.Numerics;
using Moonforge.Engine.Animation;
using Moonforge.Engine.Drawing;
using Moonforge.Engine.Scene;
using Moonforge.Engine.Time;
using Moonforge.Engine.Values;
using Moonforge.Tests.Harness;

namespace Moonforge.Tests.Animation;

public class TweenTests : SceneTest
{
    private readonly SceneObject _box;
    private readonly List<float> _values = [];

    public TweenTests() => _box = new SceneObject("Box");

    [Fact]
    public void Curves_lead_from_start_to_end_and_differ_on_the_way()
    {
        var halves = new HashSet<float>();
        foreach (var easing in Enum.GetValues<Easing>())
        {
            Assert.Equal(0, easing.At(0), 0.001f);
            Assert.Equal(1, easing.At(1), 0.001f);
            Assert.True(halves.Add(easing.At(0.3f)), $"{easing}");
        }
        Assert.Equal(0.25f, Easing.InQuad.At(0.5f));
        Assert.Equal(0.875f, Easing.OutCubic.At(0.5f));
        Assert.Equal(1 / 32f, Easing.InExpo.At(0.5f), 5);
        Assert.True(Easing.OutBack.At(0.7f) > 1);
        Assert.True(Easing.InBack.At(0.3f) < 0);
        Assert.Equal(0.765625f, Easing.OutBounce.At(0.5f), 5);
    }

    [Fact]
    public void Everything_that_can_move_arrives_exactly()
    {
        var image = _box.AddComponent<Image>();
        var group = _box.AddComponent<CanvasGroup>();
        var inner = new SceneObject("Inner", _box);
        Tween.Move(_box, new Vector2(100, 50), 1).Ease(Easing.Linear);
        Tween.MoveAnchored(inner, new Vector2(3, 4), 1);
        Tween.Scale(_box, new Vector2(2), 1);
        Tween.Rotate(_box, 360, 1);
        Tween.Color(image, Color.Black.WithAlpha(0.3f), 1);
        Tween.Alpha(group, 0.1f, 1);
        Frames(5, 0.1);
        Assert.Equal(50, _box.LocalPosition.X, 0.001f);
        Frames(6, 0.1);
        Assert.Equal(new Vector2(100, 50), _box.LocalPosition);
        Assert.Equal(new Vector2(3, 4), inner.AnchoredPosition);
        Assert.Equal(new Vector2(2), _box.LocalScale);
        Assert.Equal(360, _box.LocalRotation);
        Assert.Equal(Color.Black.WithAlpha(0.3f), image.Color);
        Assert.Equal(0.1f, group.Alpha);
    }

    [Theory]
    [InlineData(1, false, "0.5, done 1")]
    [InlineData(2, false, "0.5, 0, 0.5, done 1")]
    [InlineData(2, true, "0.5, 1, 0.5, done 0")]
    [InlineData(3, true, "0.5, 1, 0.5, 0, 0.5, done 1")]
    [InlineData(-1, true, "0.5, 1, 0.5, 0, 0.5, 1, 0.5, 0")]
    public void Rounds_repeat_or_lead_back(int rounds, bool comesBack, string expected)
    {
        var told = new List<string>();
        var value = 0f;
        var tween = Tween.Value(_box, 0, 1, 1, next => value = next).Ease(Easing.Linear).Repeat(rounds, comesBack)
            .OnDone(() => told.Add($"done {value}"));
        for (var i = 0; i < 8 && !tween.IsOver; i++)
        {
            Frames(2, 0.25);
            if (!tween.IsOver)
                told.Add($"{value}");
        }
        Assert.Equal(expected, string.Join(", ", told));
    }

    [Fact]
    public void A_delayed_one_starts_from_where_the_thing_is_by_then()
    {
        Tween.Move(_box, new Vector2(10, 0), 0.5f);
        Tween.Move(_box, new Vector2(20, 0), 0.5f).Delay(1).Ease(Easing.Linear);
        Frames(4, 0.25);
        Assert.Equal(10, _box.LocalPosition.X);
        Frames(1, 0.25);
        Assert.Equal(15, _box.LocalPosition.X, 0.001f);
    }

    [Fact]
    public void Real_time_goes_on_while_the_game_stands_still_and_a_pause_holds_one()
    {
        Clock.TimeScale = 0;
        var game = Tween.Move(_box, new Vector2(10, 0), 0.5f);
        var real = Tween.Scale(_box, new Vector2(2), 0.5f).InRealTime();
        var held = Tween.Rotate(_box, 90, 0.5f).InRealTime();
        held.IsPaused = true;
        Frames(3, 0.25);
        Assert.Equal((false, true, false), (game.IsOver, real.IsOver, held.IsOver));
        held.IsPaused = false;
        Frames(2, 0.25);
        Assert.True(held.IsOver);
        Assert.Equal(Vector2.Zero, _box.LocalPosition);
    }

    [Fact]
    public void An_inactive_object_gets_its_end_a_cancelled_or_destroyed_one_none()
    {
        var told = new List<string>();
        var other = new SceneObject("Other");
        var gone = new SceneObject("Gone");
        _box.SetActive(false);
        Tween.Scale(_box, new Vector2(2), 0.2f).OnDone(() => told.Add("inactive"));
        var cancelled = Tween.Scale(other, new Vector2(2), 0.2f).OnDone(() => told.Add("cancelled"));
        Tween.Move(other, new Vector2(2), 0.2f).OnDone(() => told.Add("all cancelled"));
        Tween.Value(gone, 0, 1, 0.2f, _ => told.Add("gone")).OnDone(() => told.Add("gone"));
        cancelled.Cancel();
        Tween.CancelAll(other);
        gone.DestroyNow();
        Frames(3, 0.2);
        Assert.Equal(["inactive"], told);
    }

    [Fact]
    public void A_failing_callback_ends_that_one_only()
    {
        Tween.Value(_box, 0, 1, 1, _ => throw new Exception("broken")).OnDone(() => _values.Add(-1));
        Tween.Value(_box, 0, 1, 0, _values.Add).OnDone(() => throw new Exception("done"));
        Frames(3, 0.5);
        Assert.Equal(["Exception: broken", "Exception: done"], Complaints);
        Assert.Equal([1], _values);
    }
}
