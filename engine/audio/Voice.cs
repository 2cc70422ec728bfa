using Moonforge.Engine.Assets;

namespace Moonforge.Engine.Audio;

/// <summary>
/// What a sound is played on: a few pure tones above a note, each dying away in its own time, and a breath of noise.
/// Struck things need no more than that.
/// </summary>
internal sealed class Voice
{
    public List<Tone> Tones { get; } = [];

    /// <summary>Seconds until the note is at its full strength.</summary>
    public float Attack { get; private set; } = 0.001f;

    /// <summary>Seconds in which a held note fades. Without it, notes ring as long as they like.</summary>
    public float? Release { get; private set; }

    /// <summary>The note begins at so many times its pitch...</summary>
    public float GlideFrom { get; private set; } = 1;

    /// <summary>...and gets there within so many seconds.</summary>
    public float GlideTime { get; private set; } = 1;

    public static Voice Read(string file, string text)
    {
        var voice = new Voice();
        foreach (var line in SoundText.Read(file, text))
        {
            var word = line.Word();
            switch (word)
            {
                case "tone" or "noise":
                    voice.Tones.Add(new Tone(line.Positive(), line.Positive(), line.IsAtEnd ? null : line.Positive(), word == "noise"));
                    break;
                case "attack":
                    voice.Attack = line.Positive();
                    break;
                case "release":
                    voice.Release = line.Positive();
                    break;
                case "glide":
                    voice.GlideFrom = line.Positive();
                    voice.GlideTime = line.Positive();
                    break;
                default:
                    throw line.Error($"A voice has no \"{word}\".");
            }
            line.ExpectEnd();
        }
        if (voice.Tones.Count == 0)
            throw new FileException(new FilePlace(file), "The voice has no tone.");
        if (voice.Release == null && voice.Tones.Exists(tone => tone.Decay == null))
            throw new FileException(new FilePlace(file), "A tone without an end needs a release.");
        return voice;
    }

    /// <summary>How long a note is heard.</summary>
    /// <param name="held">How long it is held.</param>
    /// <param name="ring">How much longer than usual it rings.</param>
    public float LengthOf(float held, float ring)
    {
        var fading = Tones.Max(tone => tone.Decay ?? float.PositiveInfinity) * ring + Attack;
        return Release is { } release ? Math.Min(held + release, fading) : fading;
    }

    /// <summary>A pure tone, or noise around it.</summary>
    /// <param name="Ratio">Its pitch above that of the note.</param>
    /// <param name="Decay">Seconds until hardly anything is left; none for a steady tone.</param>
    internal sealed record Tone(float Ratio, float Level, float? Decay, bool IsNoise);
}
