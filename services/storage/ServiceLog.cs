using System.Globalization;

namespace Moonforge.Services;

/// <summary>A readable file of what the game tells services that a desktop doesn't have. A full one is kept beside the next.</summary>
public sealed class ServiceLog(string path) : IDisposable
{
    private const long LargestSize = 5_000_000;

    private readonly Lock _lock = new();
    private StreamWriter? _file;

    public void Write(string kind, string text)
    {
        lock (_lock)
        {
            if (_file?.BaseStream.Length > LargestSize)
                StartAgain();
            _file ??= new StreamWriter(path, append: true) { AutoFlush = true };
            _file.WriteLine($"{DateTime.Now.ToString("yyyy-MM-dd HH:mm:ss", CultureInfo.InvariantCulture)} {kind}: {text}");
        }
    }

    public void Dispose() => _file?.Dispose();

    private void StartAgain()
    {
        _file!.Dispose();
        _file = null;
        File.Move(path, path + ".old", overwrite: true);
    }
}
