namespace Moonforge.Engine.Audio;

/// <summary>
/// Adds up what all sources play. A device asks for the sum on a thread of its own; without one, the frames move the
/// sounds on, so that they end all the same.
/// </summary>
public sealed class AudioMixer
{
    public const int SampleRate = 48000;

    /// <summary>Groups at or below this many decibels are silent.</summary>
    private const float Silence = -80;

    private readonly Lock _lock = new();
    private readonly List<Playback> _playing = [];
    private readonly Dictionary<string, float> _decibels = [];
    private bool _isPaused;

    /// <summary>The mixer that the sources of the scene play through.</summary>
    public static AudioMixer Main { get; } = new();

    /// <summary>Whether a device takes the sound; else the frames move it on.</summary>
    internal bool HasDevice { get; set; }

    /// <summary>Sets a named volume in decibels. The group "Music" goes by "MusicVolume", and so on.</summary>
    public void SetVolume(string name, float decibels)
    {
        lock (_lock)
            _decibels[name] = decibels;
    }

    public float GetVolume(string name)
    {
        lock (_lock)
            return _decibels.GetValueOrDefault(name);
    }

    /// <summary>Writes the next moments of everything that plays, left and right in turn.</summary>
    public void Mix(Span<float> output)
    {
        output.Clear();
        lock (_lock)
        {
            for (var i = _playing.Count - 1; i >= 0; i--)
            {
                var playback = _playing[i];
                if (!playback.Mix(output, _isPaused ? 0 : GainOf(playback.Group), _isPaused))
                    _playing.RemoveAt(i);
            }
        }
        foreach (ref var sample in output)
            sample = Soften(sample);
    }

    internal void Add(Playback playback)
    {
        lock (_lock)
            _playing.Add(playback);
    }

    /// <summary>The game's sound stands still with its time.</summary>
    internal void BeginFrame(bool isPaused, double seconds)
    {
        lock (_lock)
        {
            _isPaused = isPaused;
            if (!HasDevice && !isPaused && _playing.Count > 0)
                Skip(seconds);
        }
    }

    internal void Reset()
    {
        lock (_lock)
        {
            _playing.Clear();
            _decibels.Clear();
            _isPaused = false;
        }
    }

    private float GainOf(string group)
    {
        var decibels = _decibels.GetValueOrDefault(group + "Volume");
        return decibels <= Silence ? 0 : MathF.Pow(10, decibels / 20);
    }

    /// <summary>Bends what is too loud instead of cutting it off, which would crackle.</summary>
    private static float Soften(float sample)
    {
        const float loud = 0.8f;
        var size = MathF.Abs(sample);
        return size <= loud ? sample : MathF.CopySign(loud + (1 - loud) * MathF.Tanh((size - loud) / (1 - loud)), sample);
    }

    private void Skip(double seconds) => _playing.RemoveAll(playback => !playback.Skip(seconds));
}
