using System.Globalization;
using Moonforge.Engine.Logging;
using Moonforge.Engine.Time;

namespace Moonforge.Services;

/// <summary>
/// A diary of what the game tells services that a desktop doesn't have: a heading for each day, and a line for each thing.
/// A full one is kept beside the next.
/// </summary>
public sealed class ServiceLog(string path) : IDisposable
{
    private const long LargestSize = 5_000_000;

    private readonly Lock _lock = new();
    private StreamWriter? _file;
    private DateTime _day;

    /// <summary>Who tells something goes on, also when it can't be written down.</summary>
    public void Write(string kind, string text)
    {
        try
        {
            lock (_lock)
                Write(Clock.UtcNow.ToLocalTime(), $"{kind}: {text.ReplaceLineEndings(" ")}");
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"{path} can't be written: {failure.Message}");
        }
    }

    public void Dispose() => _file?.Dispose();

    private void Write(DateTime now, string line)
    {
        if (_file?.BaseStream.Length > LargestSize)
            StartAgain();
        // What a full disk refuses mustn't wait in a buffer, and fail again at the end.
        _file ??= new StreamWriter(path, new FileStreamOptions { Mode = FileMode.Append, Access = FileAccess.Write, BufferSize = 0 }) { AutoFlush = true };
        if (_day != now.Date)
            _file.WriteLine(string.Create(CultureInfo.InvariantCulture, $"{Environment.NewLine}{now:dddd, d MMMM yyyy}"));
        _day = now.Date;
        _file.WriteLine(string.Create(CultureInfo.InvariantCulture, $"{now:HH:mm:ss} {line}"));
    }

    private void StartAgain()
    {
        _file!.Dispose();
        _file = null;
        _day = default;
        File.Move(path, path + ".old", overwrite: true);
    }
}
