using Moonforge.Engine.Logging;

namespace Moonforge.Engine.Scene;

/// <summary>
/// Raises events so that a failing handler doesn't stop the others, and a handler of something destroyed does nothing.
/// </summary>
public static class EventExtensions
{
    public static void Raise(this Action? handlers)
    {
        foreach (var handler in Delegate.EnumerateInvocationList(handlers))
        {
            if (IsLive(handler))
                Guard(handler, static call => call());
        }
    }

    public static void Raise<T>(this Action<T>? handlers, T argument)
    {
        foreach (var handler in Delegate.EnumerateInvocationList(handlers))
        {
            if (IsLive(handler))
                Guard((handler, argument), static call => call.handler(call.argument));
        }
    }

    public static void Raise<T1, T2>(this Action<T1, T2>? handlers, T1 first, T2 second)
    {
        foreach (var handler in Delegate.EnumerateInvocationList(handlers))
        {
            if (IsLive(handler))
                Guard((handler, first, second), static call => call.handler(call.first, call.second));
        }
    }

    /// <summary>For events with a delegate type of their own: <c>onLoaded.RaiseEach(handler => handler(screen))</c>.</summary>
    public static void RaiseEach<TDelegate>(this TDelegate? handlers, Action<TDelegate> call)
        where TDelegate : Delegate
    {
        foreach (var handler in Delegate.EnumerateInvocationList(handlers))
        {
            if (IsLive(handler))
                Guard((handler, call), static both => both.call(both.handler));
        }
    }

    private static bool IsLive(Delegate handler) => handler.Target switch
    {
        Component component => component.Exists(),
        SceneObject sceneObject => sceneObject.Exists(),
        _ => true,
    };

    private static void Guard<T>(T state, Action<T> call)
    {
        try
        {
            call(state);
        }
        catch (Exception failure)
        {
            Log.Exception(failure);
        }
    }
}
