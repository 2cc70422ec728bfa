using Moonforge.Engine.Assets;
using Moonforge.Engine.Logging;

namespace Moonforge.Engine.Audio;

/// <summary>The sounds below <c>data/sounds</c>, found by the bare name of their file.</summary>
public static class SoundLibrary
{
    private static readonly Dictionary<string, AudioClip?> s_clips = [];
    private static readonly Dictionary<string, Voice?> s_voices = [];
    private static readonly HashSet<string> s_missed = [];
    private static Dictionary<string, string>? s_paths;

    /// <summary>All names, in order.</summary>
    public static IReadOnlyCollection<string> Names => Paths.Keys;

    private static Dictionary<string, string> Paths => s_paths ??= ListFiles();

    /// <summary>The sound of a name, or null when there is no such file. What is wrong in a file is logged.</summary>
    public static AudioClip? Find(string name)
    {
        // Templates are loaded on another thread while the game plays.
        lock (s_clips)
        {
            if (!s_clips.TryGetValue(name, out var clip))
                s_clips[name] = clip = Paths.TryGetValue(name, out var path) ? Open(name, path) : null;
            return clip;
        }
    }

    /// <summary>The sound of a name, or null with one warning.</summary>
    public static AudioClip? Get(string name)
    {
        var clip = Find(name);
        if (clip == null && s_missed.Add(name))
            Log.Warning($"There is no sound {name}.");
        return clip;
    }

    /// <summary>Forgets all files, so that changed ones are read again.</summary>
    public static void Reset()
    {
        lock (s_clips)
        {
            s_paths = null;
            s_clips.Clear();
            s_voices.Clear();
            s_missed.Clear();
        }
    }

    private static AudioClip? Open(string name, string path)
    {
        try
        {
            var recipe = SoundRecipe.Read(Path.GetRelativePath(DataFolder.Root, path), File.ReadAllText(path), FindVoice);
            return new AudioClip(name, recipe.Length, () => Synthesizer.Render(recipe));
        }
        catch (FormatException failure)
        {
            Log.Error(failure.Message);
            return null;
        }
    }

    private static Voice? FindVoice(string name)
    {
        if (s_voices.TryGetValue(name, out var voice))
            return voice;
        var path = DataFolder.Files("data/voices", ".txt").FirstOrDefault(path => Path.GetFileNameWithoutExtension(path) == name);
        return s_voices[name] = path == null ? null : Voice.Read(Path.GetRelativePath(DataFolder.Root, path), File.ReadAllText(path));
    }

    private static Dictionary<string, string> ListFiles()
    {
        var paths = new Dictionary<string, string>();
        foreach (var path in DataFolder.Files("data/sounds", ".txt"))
        {
            var name = Path.GetFileNameWithoutExtension(path);
            if (!paths.TryAdd(name, path))
                Log.Warning($"Two sounds are called {name}: {paths[name]}, {path}.");
        }
        return paths;
    }
}
