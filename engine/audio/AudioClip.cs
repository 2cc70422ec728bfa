using Moonforge.Engine.Logging;

namespace Moonforge.Engine.Audio;

/// <summary>A sound that sources can play. Its samples are worked out on another thread, when they are first needed.</summary>
/// <param name="length">In seconds.</param>
/// <param name="render">Gives the samples, left and right in turn.</param>
/// <param name="rate">How many of them make a second.</param>
public sealed class AudioClip(string name, double length, Func<short[]> render, int rate = AudioMixer.SampleRate)
{
    private volatile short[]? _samples;
    private Task? _loading;

    public string Name { get; } = name;

    /// <summary>In seconds; known from the start.</summary>
    public double Length { get; } = length;

    internal int Rate { get; } = rate;

    /// <summary>Left and right in turn; null until they are ready.</summary>
    internal short[]? Samples => _samples;

    /// <summary>Has the samples worked out, so that they are at hand when the sound is played.</summary>
    public Task Load() => _loading ??= Task.Run(Render);

    /// <summary>Gives the memory back until the sound is played again.</summary>
    public void Unload() => (_samples, _loading) = (null, null);

    /// <summary>The sound as a WAV file, to be listened to or measured elsewhere. Waits until it is ready.</summary>
    public byte[] ToWav()
    {
        Load().Wait();
        var size = Samples!.Length * sizeof(short);
        using var file = new BinaryWriter(new MemoryStream());
        file.Write("RIFF"u8);
        file.Write(36 + size);
        file.Write("WAVEfmt "u8);
        file.Write(16);
        file.Write((short)1);
        file.Write((short)2);
        file.Write(Rate);
        file.Write(Rate * 4);
        file.Write((short)4);
        file.Write((short)16);
        file.Write("data"u8);
        file.Write(size);
        foreach (var sample in Samples)
            file.Write(sample);
        return ((MemoryStream)file.BaseStream).ToArray();
    }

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
