using Moonforge.Engine.Audio;

namespace Moonforge.Gallery;

/// <summary>Writes sounds to WAV files, and tells how long and how loud they are.</summary>
internal static class Sounds
{
    /// <summary>About as long as an ear takes to judge loudness.</summary>
    private const int Moment = AudioMixer.SampleRate / 20 * 2;

    public static void Save(string part)
    {
        Directory.CreateDirectory(Studio.Folder);
        Console.WriteLine($"{"",-32}{"seconds",8}{"peak dB",9}{"loudest moment dB",19}");
        foreach (var name in SoundLibrary.Names.Where(name => name.Contains(part, StringComparison.OrdinalIgnoreCase)))
        {
            if (SoundLibrary.Find(name) is not { } clip)
                continue;
            clip.Load().Wait();
            var samples = clip.Samples!;
            WriteWav(Path.Combine(Studio.Folder, name + ".wav"), samples, clip.Rate);
            Console.WriteLine($"{name,-32}{clip.Length,8:0.00}{Decibels(PeakOf(samples)),9:0.0}{Decibels(LoudestMoment(samples)),19:0.0}");
        }
    }

    private static void WriteWav(string path, short[] samples, int rate)
    {
        var size = samples.Length * sizeof(short);
        using var file = new BinaryWriter(File.Create(path));
        file.Write("RIFF"u8);
        file.Write(36 + size);
        file.Write("WAVEfmt "u8);
        file.Write(16);
        file.Write((short)1);
        file.Write((short)2);
        file.Write(rate);
        file.Write(rate * 4);
        file.Write((short)4);
        file.Write((short)16);
        file.Write("data"u8);
        file.Write(size);
        foreach (var sample in samples)
            file.Write(sample);
    }

    private static double PeakOf(short[] samples) => samples.Select(sample => Math.Abs((int)sample)).DefaultIfEmpty().Max();

    private static double LoudestMoment(short[] samples) =>
        samples.Chunk(Moment).Select(moment => Math.Sqrt(moment.Sum(sample => (double)sample * sample) / Moment)).DefaultIfEmpty().Max();

    private static double Decibels(double level) => 20 * Math.Log10(Math.Max(level, 1) / short.MaxValue);
}
