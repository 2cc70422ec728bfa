using Moonforge.Engine.Logging;

namespace Moonforge.Engine.Audio;

/// <summary>A sound that sources can play. Its samples are worked out on another thread, when they are first needed.</summary>
/// <param name="length">In seconds.</param>
/// <param name="render">Gives the samples, left and right in turn.</param>
/// <param name="rate">See <see cref="Rate"/>.</param>
public sealed class AudioClip(string name, double length, Func<short[]> render, int rate = AudioMixer.SampleRate)
{
    private volatile short[]? _samples;
    private Task? _loading;

    public string Name { get; } = name;

    /// <summary>In seconds; known from the start.</summary>
    public double Length { get; } = length;

    /// <summary>How many samples make a second.</summary>
    public int Rate { get; } = rate;

    /// <summary>Left and right in turn; null until they are ready.</summary>
    public short[]? Samples => _samples;

    /// <summary>Has the samples worked out, so that they are at hand when the sound is played.</summary>
    public Task Load() => _loading ??= Task.Run(Render);

    /// <summary>Gives the memory back until the sound is played again.</summary>
    public void Unload() => (_samples, _loading) = (null, null);

    public override string ToString() => Name;

    private void Render()
    {
        try
        {
            _samples = render();
        }
        catch (Exception failure)
        {
            Log.Exception(failure, this);
            _samples = [];
        }
    }
}
