using Moonforge.Engine.Scene;
using Moonforge.Engine.Steps;
using Moonforge.Tests.Harness;

namespace Moonforge.Tests.Scene;

public class StepsTests : SceneTest
{
    private readonly List<string> _told = [];
    private readonly Actor _actor;

    public StepsTests() => _actor = new SceneObject("Actor").AddComponent<Actor>();

    [Fact]
    public void A_routine_runs_at_once_up_to_its_first_wait()
    {
        _actor.StartSteps(Say("first", Wait.NextFrame, "second"));
        Assert.Equal(["first"], _told);
        Frames();
        Assert.Equal(["first", "second"], _told);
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
        Assert.Equal(["0", "1", "2", "3"], _told);
    }

    private IEnumerator<Wait> Say(string before, Wait wait, string after)
    {
        _told.Add(before);
        yield return wait;
        _told.Add(after);
    }

    private sealed class Actor : Component;
}
