using Moonforge.Engine.Logging;

namespace Moonforge.Engine.Assets;

/// <summary>
/// What the files below a data folder hold. Everybody asks by a file's bare name, on any thread; the file is read when
/// that happens first. One that can't be read is an error in the log.
/// </summary>
/// <param name="read">Gives what a file holds, by its bare name and its path.</param>
/// <param name="unreadable">Stands in for files that can't be read.</param>
internal sealed class FileLibrary<T>(string folder, string ending, Func<string, string, T?> read, T? unreadable = null)
    where T : class
{
    private readonly Lock _lock = new();
    private readonly Dictionary<string, T?> _contents = [];
    private Dictionary<string, string>? _paths;

    /// <summary>All names, in order of the paths.</summary>
    public IReadOnlyCollection<string> Names
    {
        get
        {
            lock (_lock)
                return Paths.Keys;
        }
    }

    private Dictionary<string, string> Paths => _paths ??= ListFiles();

    /// <summary>Null when there is no such file.</summary>
    public T? Find(string name)
    {
        lock (_lock)
        {
            if (!_contents.TryGetValue(name, out var content))
                _contents[name] = content = Paths.TryGetValue(name, out var path) ? Read(name, path) : null;
            return content;
        }
    }

    /// <summary>Forgets all, so that changed files are read again.</summary>
    public void Reset()
    {
        lock (_lock)
        {
            _paths = null;
            _contents.Clear();
        }
    }

    private T? Read(string name, string path)
    {
        try
        {
            return read(name, path);
        }
        catch (Exception failure)
        {
            Log.Error(FileException.From(failure, path).Message);
            return unreadable;
        }
    }

    private Dictionary<string, string> ListFiles()
    {
        var paths = new Dictionary<string, string>();
        foreach (var path in DataFolder.Files(folder, ending))
        {
            var name = Path.GetFileNameWithoutExtension(path);
            if (!paths.TryAdd(name, path))
                Log.Error($"Two files are called {name}: {DataFolder.NameOf(paths[name])}, {DataFolder.NameOf(path)}.");
        }
        return paths;
    }
}
