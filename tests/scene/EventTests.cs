using Moonforge.Engine.Logging;
using Moonforge.Engine.Scene;
using Moonforge.Tests.Harness;

namespace Moonforge.Tests.Scene;

public class EventTests : SceneTest
{
    private static event Action? Happened;

    private readonly List<string> _told = [];

    [Fact]
    public void A_failing_handler_does_not_stop_the_others()
    {
        Action<int, string>? handlers = (number, word) => _told.Add($"{word} {number}");
        handlers = (Action<int, string>)((_, _) => throw new Exception("broken")) + handlers;
        handlers.Raise(3, "three");
        Assert.Equal(["three 3"], _told);
        Assert.Equal(["Exception: broken"], Complaints);
        ((Action?)null).Raise();
    }

    [Fact]
    public void A_log_that_fails_harms_neither_the_game_nor_other_logs()
    {
        var terminal = Console.Error;
        Console.SetError(new ClosedTerminal());
        Log.Written += Fail;
        Log.Written += Tell;
        Log.Info("heard");
        Log.Written -= Fail;
        Log.Written -= Tell;
        Console.SetError(terminal);
        Assert.Equal(["heard"], _told);

        static void Fail(LogEntry entry) => throw new IOException("The disk is full.");

        void Tell(LogEntry entry) => _told.Add(entry.Message);
    }

    [Fact]
    public void A_handler_of_something_destroyed_does_nothing_also_in_a_raise_that_is_under_way()
    {
        var killer = new SceneObject("Killer").AddComponent<Listener>();
        var victim = new SceneObject("Victim").AddComponent<Listener>();
        killer.Hear = () => victim.Object.DestroyNow();
        victim.Hear = () => _told.Add("never");
        Happened += killer.Handle;
        Happened += victim.Handle;
        Happened.Raise();
        Happened.RaiseEach(handler => handler());
        Assert.Empty(_told);
        Happened = null;
    }

    private sealed class ClosedTerminal : StringWriter
    {
        public override void WriteLine(object? value) => throw new IOException("Input/output error");
    }

    private sealed class Listener : Component
    {
        public Action? Hear;

        public void Handle() => Hear?.Invoke();
    }
}
