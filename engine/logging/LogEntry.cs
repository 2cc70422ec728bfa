namespace Moonforge.Engine.Logging;

/// <summary>One line of the log, as listeners receive it.</summary>
public readonly record struct LogEntry(LogType Type, string Message, string StackTrace, object? Context);
