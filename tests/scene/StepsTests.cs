using Moonforge.Engine;
using Moonforge.Engine.Scene;
using Moonforge.Engine.Steps;
using Moonforge.Engine.Time;
using Moonforge.Tests.Harness;

namespace Moonforge.Tests.Scene;

public class StepsTests : SceneTest
{
    private readonly List<string> _told = [];
    private readonly Actor _actor;
    private readonly Actor _other;

    public StepsTests()
    {
        _actor = new SceneObject("Actor").AddComponent<Actor>();
        _other = new SceneObject("Other").AddComponent<Actor>();
    }

    [Fact]
    public void A_routine_runs_at_once_up_to_its_first_wait()
    {
        _actor.StartSteps(Say("first", Wait.NextFrame, "second"));
        Assert.Equal("first", Told());
        Frames();
        Assert.Equal("second", Told());
    }

    [Fact]
    public void One_that_starts_in_an_update_goes_on_in_the_next_frame()
    {
        _actor.InUpdate = () => _actor.StartSteps(Say("first", Wait.NextFrame, "second"));
        Frames();
        Assert.Equal("first", Told());
        _actor.InUpdate = null;
        Frames();
        Assert.Equal("second", Told());
    }

    [Theory]
    [InlineData(0, false, 1)]
    [InlineData(-3, true, 1)]
    [InlineData(0.35, false, 4)]
    [InlineData(0.35, true, 2)]
    public void Seconds_pass_by_game_time_or_by_real_time(double seconds, bool isReal, int frames)
    {
        Clock.TimeScale = 0.5f;
        _actor.StartSteps(Say("", isReal ? Wait.RealSeconds(seconds) : Wait.Seconds(seconds), "over"));
        Told();
        Frames(frames - 1, 0.2);
        Assert.Equal("", Told());
        Frames(1, 0.2);
        Assert.Equal("over", Told());
    }

    [Fact]
    public void One_wait_can_serve_several_routines()
    {
        var wait = Wait.Seconds(0.25);
        _actor.StartSteps(Say("", wait, "early"));
        Frames(1, 0.2);
        _actor.StartSteps(Say("", wait, "late"));
        Told();
        Frames(1, 0.1);
        Assert.Equal("early", Told());
        Frames(1, 0.2);
        Assert.Equal("late", Told());
    }

    [Fact]
    public void A_condition_is_asked_each_frame_and_its_failure_ends_the_routine()
    {
        var isOpen = false;
        _actor.StartSteps(Say("", Wait.Until(() => isOpen), "open"));
        var failing = _actor.StartSteps(Say("", Wait.Until(() => throw new Exception("stuck")), "never"));
        Told();
        Frames(2);
        Assert.Equal("", Told());
        Assert.True(failing.IsEnded);
        Assert.Equal(["Exception: stuck"], Complaints);
        isOpen = true;
        Frames();
        Assert.Equal("open", Told());
    }

    [Fact]
    public void The_end_of_the_frame_comes_after_drawing_and_once_a_frame()
    {
        FrameLoop.Draw = () => _told.Add("drawn");
        _actor.InUpdate = () =>
        {
            _actor.StartSteps(Twice());
            _actor.InUpdate = null;
        };
        Frames(2);
        Assert.Equal("drawn, end, drawn, end", Told());

        IEnumerator<Wait> Twice()
        {
            yield return Wait.EndOfFrame;
            _told.Add("end");
            yield return Wait.EndOfFrame;
            _told.Add("end");
        }
    }

    [Fact]
    public void Waiting_for_what_has_ended_already_lasts_until_the_next_frame()
    {
        _actor.StartSteps(Say("before", _other.StartSteps(Nothing()), "after"));
        Assert.Equal("before", Told());
        Frames();
        Assert.Equal("after", Told());

        static IEnumerator<Wait> Nothing()
        {
            yield break;
        }
    }

    [Fact]
    public void Waiters_carry_on_in_the_frame_in_which_the_last_of_a_chain_ends()
    {
        IEnumerator<Wait> Chain(int depth)
        {
            yield return depth == 0 ? Wait.Seconds(0.5) : _actor.StartSteps(Chain(depth - 1));
            _told.Add($"{depth}");
        }

        _actor.StartSteps(Chain(3));
        Frames(29);
        Assert.Empty(_told);
        Frames(2);
        Assert.Equal("0, 1, 2, 3", Told());
    }

    [Theory]
    [InlineData("deactivate")]
    [InlineData("deactivate parent")]
    [InlineData("destroy")]
    [InlineData("destroy component")]
    public void A_routine_ends_with_the_object_that_it_is_started_on(string how)
    {
        _actor.Object.SetParent(new SceneObject("Parent"));
        var owned = _actor.StartSteps(Forever("owned"));
        // Started by the actor, but it belongs to the other one.
        var guest = _other.StartSteps(Forever("guest"));
        _other.StartSteps(Say("", owned, "the waiter goes on"));
        Told();
        switch (how)
        {
            case "deactivate": _actor.Object.SetActive(false); break;
            case "deactivate parent": _actor.Object.Parent!.SetActive(false); break;
            case "destroy": _actor.Object.Parent!.DestroyNow(); break;
            case "destroy component": _actor.DestroyNow(); break;
        }
        Assert.Equal("owned cleaned up, the waiter goes on", Told());
        Assert.True(owned.IsEnded);
        Assert.False(guest.IsEnded);

        Assert.Empty(Complaints);
        Assert.True(_actor.StartSteps(Say("never", Wait.NextFrame, "never")).IsEnded);
        Assert.Single(Complaints);
        Frames();
        Assert.Equal("", Told());
    }

    [Fact]
    public void A_disabled_component_keeps_its_routines()
    {
        _actor.StartSteps(Say("", Wait.NextFrame, "goes on"));
        _actor.Enabled = false;
        Told();
        Frames();
        Assert.Equal("goes on", Told());
    }

    [Fact]
    public void What_is_destroyed_together_does_not_wake_each_other()
    {
        var below = new SceneObject("Below", _actor.Object).AddComponent<Actor>();
        below.StartSteps(Say("", _actor.StartSteps(Forever("above")), "never"));
        Told();
        _actor.Object.DestroyNow();
        Assert.Equal("above cleaned up", Told());
    }

    [Fact]
    public void Stopping_all_ends_them_before_any_waiter_is_woken_and_spares_the_caller_until_its_next_wait()
    {
        var first = _actor.StartSteps(Forever("first"));
        _actor.StartSteps(Say("", first, "never: it is stopped as well"));
        _other.StartSteps(Say("", first, "the other goes on"));
        _actor.StartSteps(StopAll());
        Told();
        Frames();
        Assert.Equal("first cleaned up, the other goes on, still here, caller cleaned up, caller's waiter goes on", Told());
        Frames();
        Assert.Equal("", Told());

        IEnumerator<Wait> StopAll()
        {
            _other.StartSteps(Say("", _actor.StartSteps(Caller()), "caller's waiter goes on"));
            yield break;
        }

        IEnumerator<Wait> Caller()
        {
            try
            {
                yield return Wait.NextFrame;
                _actor.StopSteps();
                _told.Add("still here");
                yield return Wait.NextFrame;
                _told.Add("never");
            }
            finally
            {
                _told.Add("caller cleaned up");
            }
        }
    }

    [Fact]
    public void A_routine_stopped_by_its_handle_leaves_the_others_alone()
    {
        var one = _actor.StartSteps(Forever("one"));
        var two = _actor.StartSteps(Forever("two"));
        Told();
        one.Stop();
        one.Stop();
        Assert.Equal("one cleaned up", Told());
        Assert.False(two.IsEnded);
    }

    [Fact]
    public void A_failing_routine_is_logged_cleans_up_and_lets_its_waiter_go_on()
    {
        _other.StartSteps(Say("", _actor.StartSteps(Failing()), "goes on"));
        Told();
        Frames();
        Assert.Equal("cleaned up, goes on", Told());
        Assert.Equal(["Exception: broken"], Complaints);
        Assert.Contains(nameof(Failing), Entries[0].StackTrace);

        IEnumerator<Wait> Failing()
        {
            try
            {
                yield return Wait.NextFrame;
                throw new Exception("broken");
            }
            finally
            {
                _told.Add("cleaned up");
            }
        }
    }

    private string Told()
    {
        var told = string.Join(", ", _told.Where(line => line != ""));
        _told.Clear();
        return told;
    }

    private IEnumerator<Wait> Say(string before, Wait wait, string after)
    {
        _told.Add(before);
        yield return wait;
        _told.Add(after);
    }

    private IEnumerator<Wait> Forever(string name)
    {
        try
        {
            while (true)
                yield return Wait.NextFrame;
        }
        finally
        {
            _told.Add($"{name} cleaned up");
        }
    }

    private sealed class Actor : Component
    {
        public Action? InUpdate;

        protected override void OnUpdate() => InUpdate?.Invoke();
    }
}
