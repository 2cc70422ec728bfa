using Moonforge.Engine;
using Moonforge.Engine.Scene;
using Moonforge.Engine.Steps;
using Moonforge.Engine.Window;
using Moonforge.Tests.Harness;

namespace Moonforge.Tests.Window;

public sealed class EndingTests : SceneTest
{
    [Theory]
    [InlineData(1, true)]
    [InlineData(Ending.LongestHold + 1, false)]
    public void Game_has_time_to_save_but_not_for_ever(double seconds, bool isSaved)
    {
        var saver = new SceneObject("Saver").AddComponent<Saver>();
        saver.Seconds = seconds;
        FrameLoop.Quit(() =>
        {
            Time.Advance(0.1);
            return Ending.IsHeld;
        });
        Assert.Equal(isSaved, saver.IsSaved);
        Assert.False(saver.Exists());
    }

    [Fact]
    public void Failing_hold_holds_nothing()
    {
        Ending.HoldWhile(() => throw new InvalidOperationException("No idea."));
        Assert.False(Ending.IsHeld);
        Assert.Single(Complaints);
    }

    private sealed class Saver : Component
    {
        public double Seconds { get; set; }

        public bool IsSaved { get; private set; }

        protected override void OnQuit()
        {
            var saving = StartSteps(Save());
            Ending.HoldWhile(() => !saving.IsEnded);
        }

        private IEnumerator<Wait> Save()
        {
            yield return Wait.RealSeconds(Seconds);
            IsSaved = true;
        }
    }
}
