using System.Runtime.InteropServices;
using Moonforge.Engine.Audio;

namespace Moonforge.Gallery;

/// <summary>Writes sounds to WAV files, and tells how long and how loud they are.</summary>
internal static class Sounds
{
    private const int HeaderSize = 44;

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
            var file = clip.ToWav();
            File.WriteAllBytes(Path.Combine(Studio.Folder, name + ".wav"), file);
            var samples = MemoryMarshal.Cast<byte, short>(file.AsSpan(HeaderSize));
            Console.WriteLine($"{name,-32}{clip.Length,8:0.00}{Decibels(PeakOf(samples)),9:0.0}{Decibels(LoudestMoment(samples)),19:0.0}");
        }
    }

    private static double PeakOf(ReadOnlySpan<short> samples)
    {
        var peak = 0;
        foreach (var sample in samples)
            peak = Math.Max(peak, Math.Abs((int)sample));
        return peak;
    }

    private static double LoudestMoment(ReadOnlySpan<short> samples)
    {
        var loudest = 0.0;
        for (var start = 0; start < samples.Length; start += Moment)
        {
            var sum = 0.0;
            foreach (var sample in samples.Slice(start, Math.Min(Moment, samples.Length - start)))
                sum += sample * sample;
            loudest = Math.Max(loudest, Math.Sqrt(sum / Moment));
        }
        return loudest;
    }

    private static double Decibels(double level) => 20 * Math.Log10(Math.Max(level, 1) / short.MaxValue);
}
