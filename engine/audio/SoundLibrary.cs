using Moonforge.Engine.Assets;

namespace Moonforge.Engine.Audio;

/// <summary>The sounds below <c>data/sounds</c>, found by the bare name of their file.</summary>
public static class SoundLibrary
{
    private static readonly FileLibrary<AudioClip> s_clips = new("data/sounds", ".txt", Open);
    private static readonly Dictionary<string, Voice?> s_voices = [];

    public static IReadOnlyCollection<string> Names => s_clips.Names;

    /// <summary>The sound of a name, or null when there is no such file. What is wrong in a file is logged.</summary>
    public static AudioClip? Find(string name) => s_clips.Find(name);

    /// <summary>Forgets all files, so that changed ones are read again.</summary>
    public static void Reset()
    {
        s_clips.Reset();
        s_voices.Clear();
    }

    private static AudioClip Open(string name, string path)
    {
        var recipe = SoundRecipe.Read(DataFolder.NameOf(path), File.ReadAllText(path), FindVoice);
        return new AudioClip(name, recipe.Length, () => Synthesizer.Render(recipe), recipe.Rate);
    }

    private static Voice? FindVoice(string name)
    {
        if (s_voices.TryGetValue(name, out var voice))
            return voice;
        var path = DataFolder.Files("data/voices", ".txt").FirstOrDefault(path => Path.GetFileNameWithoutExtension(path) == name);
        return s_voices[name] = path == null ? null : Voice.Read(DataFolder.NameOf(path), File.ReadAllText(path));
    }
}
