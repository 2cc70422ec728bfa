using System.Globalization;
using Moonforge.Engine.Assets;
using Moonforge.Engine.Logging;

namespace Moonforge.Desktop;

/// <summary>
/// Keeps the log in the player's folder, and on the console. Every line is handed to the system at once, so that none is
/// lost when the program fails. The file of the run before is kept beside it.
/// </summary>
internal sealed class LogFile : IDisposable
{
    private const long LargestSize = 10_000_000;

    private readonly Lock _lock = new();
    private readonly string _path = UserFolder.PathOf("moonforge.log");
    private StreamWriter _file;

    public LogFile()
    {
        _file = StartFile();
        Log.Written += Write;
        AppDomain.CurrentDomain.UnhandledException += (_, e) => Log.Exception((Exception)e.ExceptionObject);
        TaskScheduler.UnobservedTaskException += (_, e) => Log.Exception(e.Exception);
    }

    public void Dispose()
    {
        Log.Written -= Write;
        _file.Dispose();
    }

    private StreamWriter StartFile()
    {
        if (File.Exists(_path))
            File.Move(_path, Path.ChangeExtension(_path, ".old.log"), overwrite: true);
        // What a full disk refuses mustn't wait in a buffer, and fail again at the end.
        return new StreamWriter(_path, new FileStreamOptions { Mode = FileMode.Create, Access = FileAccess.Write, BufferSize = 0 }) { AutoFlush = true };
    }

    private void Write(LogEntry entry)
    {
        var line = $"{DateTime.Now.ToString("yyyy-MM-dd HH:mm:ss.fff", CultureInfo.InvariantCulture)} {entry.Type,-9} {entry.Message}";
        if (entry.Type is LogType.Error or LogType.Exception)
            line += Environment.NewLine + entry.StackTrace.TrimEnd();
        lock (_lock)
        {
            if (_file.BaseStream.Length > LargestSize)
            {
                _file.Dispose();
                _file = StartFile();
            }
            // The game can outlive the terminal that it was started from.
            try
            {
                Console.WriteLine(line);
            }
            finally
            {
                _file.WriteLine(line);
            }
        }
    }
}
