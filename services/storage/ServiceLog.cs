using System.Globalization;
using Moonforge.Engine.Logging;

namespace Moonforge.Services;

/// <summary>A readable file of what the game tells services that a desktop doesn't have. A full one is kept beside the next.</summary>
public sealed class ServiceLog(string path) : IDisposable
{
    private const long LargestSize = 5_000_000;

    private readonly Lock _lock = new();
    private StreamWriter? _file;

    /// <summary>Who tells something goes on, also when it can't be written down.</summary>
    public void Write(string kind, string text)
    {
        try
        {
            lock (_lock)
                WriteLine($"{DateTime.Now.ToString("yyyy-MM-dd HH:mm:ss", CultureInfo.InvariantCulture)} {kind}: {text}");
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"{path} can't be written: {failure.Message}");
        }
    }

    public void Dispose() => _file?.Dispose();

    private void WriteLine(string line)
    {
        if (_file?.BaseStream.Length > LargestSize)
            StartAgain();
        _file ??= new StreamWriter(path, append: true) { AutoFlush = true };
        _file.WriteLine(line);
    }

    private void StartAgain()
    {
        _file!.Dispose();
        _file = null;
        File.Move(path, path + ".old", overwrite: true);
    }
}
