using Moonforge.Engine;
using Moonforge.Engine.Animation;
using Moonforge.Engine.Assets;
using Moonforge.Engine.Input;
using Moonforge.Engine.Scene;
using Moonforge.Engine.Steps;
using Moonforge.Engine.Time;

namespace Moonforge.Tests.Scene;

public class FrameTests : ProbeTest
{
    [Fact]
    public void Everything_in_a_frame_has_its_turn()
    {
        var told = new List<string>();
        var probe = Add<FrameProbe>("A");
        probe.InHook = (_, moment) =>
        {
            told.Add(moment);
            if (moment == "late")
                new SceneObject("Doomed").AddComponent<Probe>().Object.Destroy();
        };
        probe.StartSteps(Steps());
        FrameLoop.Draw = () => told.Add(SceneTree.Roots.Count == 1 ? "draw" : "draw with a doomed object");
        Keyboard.Taker = new KeyListener(() => told.Add("input"));
        InputQueue.KeyDown(Key.Escape);
        FrameLoop.SetPaused(true);
        FrameLoop.SetPaused(false);
        Frames();
        Assert.Equal(
            "input, pause, resume, start, update, steps, animate, late, draw, end of frame", string.Join(", ", told));

        IEnumerator<Wait> Steps()
        {
            yield return Wait.NextFrame;
            told.Add("steps");
            yield return Wait.EndOfFrame;
            told.Add("end of frame");
        }
    }

    [Fact]
    public void While_paused_steps_go_on_undrawn_and_game_time_stands_still()
    {
        var answer = false;
        var drawn = 0;
        var probe = Add<Probe>("A");
        probe.StartSteps(AwaitAnswer());
        FrameLoop.Draw = () => drawn++;
        Frames();
        Probe.Told();
        FrameLoop.SetPaused(true);
        FrameLoop.SetPaused(true);
        Frames(3, 0.25);
        Assert.Equal("A pause", Probe.Told());
        Assert.True(answer);
        Assert.Equal(1, drawn);
        Assert.Equal(1 / 60.0, Clock.Time, 5);
        FrameLoop.SetPaused(false);
        Frames();
        Assert.Equal("A resume", Probe.Told());
        Assert.Equal(2, drawn);
        Assert.Equal(2 / 60.0, Clock.Time, 5);

        IEnumerator<Wait> AwaitAnswer()
        {
            yield return Wait.RealSeconds(0.5);
            answer = true;
        }
    }

    [Fact]
    public void A_stall_counts_for_a_third_of_a_second_but_real_time_is_real()
    {
        Clock.TimeScale = 2;
        Frames(1, 10);
        Assert.Equal(1 / 3f, Clock.UnscaledDeltaTime);
        Assert.Equal(2 / 3f, Clock.DeltaTime);
        Assert.Equal(10, Clock.RealTime, 5);
        Time.Advance(0.5);
        Assert.Equal(10.5, Clock.RealTime, 5);
        Assert.Equal(1, Clock.FrameCount);
    }

    [Fact]
    public void A_steady_frame_makes_no_garbage()
    {
        var figure = new SceneObject("Porter") { Size = new(100) };
        figure.AddComponent<Figure>().Picture = SpriteLibrary.Get("Porter");
        figure.AddComponent<Animator>().Table = AnimationLibrary.Find("Porter");
        figure.GetComponent<Animator>()!.Play("WalkRight");
        Tween.Rotate(figure, 360, 1).Repeat();
        var worker = figure.AddComponent<Probe>();
        worker.StartSteps(Work());
        worker.StartSteps(Wait1000());
        Frames(100);
        var before = GC.GetAllocatedBytesForCurrentThread();
        Frames(100);
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);

        static IEnumerator<Wait> Work()
        {
            while (true)
                yield return Wait.NextFrame;
        }

        static IEnumerator<Wait> Wait1000()
        {
            yield return Wait.Seconds(1000);
        }
    }

    private sealed class KeyListener(Action onKey) : IKeyTaker
    {
        public void OnKey(Key key) => onKey();
    }
}
