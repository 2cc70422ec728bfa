namespace Moonforge.Engine.Logging;

/// <summary>The one log of the program. Whoever wants to keep, print or check it listens to <see cref="Written"/>.</summary>
public static class Log
{
    public static event Action<LogEntry>? Written;

    public static void Info(string message, object? context = null) => Write(LogType.Info, message, "", context);

    public static void Warning(string message, object? context = null) => Write(LogType.Warning, message, "", context);

    public static void Error(string message, object? context = null) =>
        Write(LogType.Error, message, Environment.StackTrace, context);

    public static void Exception(Exception failure, object? context = null) =>
        Write(LogType.Exception, $"{failure.GetType().Name}: {failure.Message}", failure.ToString(), context);

    private static void Write(LogType type, string message, string stackTrace, object? context)
    {
        foreach (var listener in Delegate.EnumerateInvocationList(Written))
        {
            try
            {
                listener(new LogEntry(type, message, stackTrace, context));
            }
            catch (Exception failure)
            {
                // A full disk, for instance, must not end the game.
                Report(failure);
            }
        }
    }

    private static void Report(Exception failure)
    {
        try
        {
            Console.Error.WriteLine(failure);
        }
        catch (IOException)
        {
            // The terminal that the game was started from is closed.
        }
    }
}
