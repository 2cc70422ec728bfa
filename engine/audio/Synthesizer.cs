using System.Runtime.InteropServices;

namespace Moonforge.Engine.Audio;

/// <summary>Works out the samples of a sound.</summary>
internal static class Synthesizer
{
    private const int Rate = AudioMixer.SampleRate;

    /// <summary>Tones above this are hardly heard, and would turn into wrong ones.</summary>
    private const float HighestPitch = 16000;

    /// <summary>A sound that is cut off fades within this share of its length.</summary>
    private const float LastPart = 0.2f;

    /// <summary>How many samples share one pitch while a note glides.</summary>
    private const int GlideStep = 32;

    public static unsafe short[] Render(SoundRecipe recipe)
    {
        int length = (int)MathF.Round(recipe.Length * Rate), longest = (int)(recipe.Notes.Max(note => note.Length) * Rate);
        // For music these are tens of megabytes, which the collector would keep long after they are of any use.
        var memory = (float*)NativeMemory.AllocZeroed((nuint)(2L * length + longest), sizeof(float));
        try
        {
            return Render(recipe, new(memory, length), new(memory + length, length), new(memory + 2L * length, longest));
        }
        finally
        {
            NativeMemory.Free(memory);
        }
    }

    /// <param name="space">Enough for the longest note.</param>
    private static short[] Render(SoundRecipe recipe, Span<float> left, Span<float> right, Span<float> space)
    {
        // Music repeats itself: a note that differs only in its place and strength is worked out once.
        foreach (var alike in recipe.Notes.GroupBy(note => note with { Start = 0, Level = 1, Pan = 0 }))
        {
            var samples = space[..(int)(alike.Key.Length * Rate)];
            Render(alike.Key, samples);
            foreach (var note in alike)
                Add(note, samples, left, right, recipe.IsLoop);
        }
        if (recipe.Room > 0)
            Room.Add(left, right, recipe.Room, recipe.IsLoop);
        if (!recipe.IsLoop)
            FadeOut(left, right);
        return Join(Thin(left, recipe), Thin(right, recipe), recipe.Level);
    }

    private static void Add(Note note, ReadOnlySpan<float> samples, Span<float> left, Span<float> right, bool isLoop)
    {
        var (toRight, toLeft) = MathF.SinCos((note.Pan + 1) * MathF.PI / 4);
        (toRight, toLeft) = (toRight * note.Level, toLeft * note.Level);
        var at = (int)(note.Start * Rate);
        foreach (var sample in samples)
        {
            if (at >= left.Length)
            {
                if (!isLoop)
                    break;
                at %= left.Length;
            }
            left[at] += sample * toLeft;
            right[at++] += sample * toRight;
        }
    }

    private static void Render(Note note, Span<float> samples)
    {
        samples.Clear();
        foreach (var tone in note.Voice.Tones)
        {
            var decay = tone.Decay * note.Ring;
            var end = decay == null ? samples.Length : Math.Min(samples.Length, (int)((decay + note.Voice.Attack) * Rate));
            var fade = decay == null ? 1 : MathF.Pow(0.001f, 1 / (decay.Value * Rate));
            if (tone.IsNoise)
                AddNoise(samples[..end], note, tone, fade);
            else
                AddTone(samples[..end], note, tone, fade);
        }
        Shape(samples, note);
    }

    private static void AddTone(Span<float> samples, Note note, Voice.Tone tone, float fade)
    {
        // A point that runs round in a circle gives a sine for four multiplications a sample.
        float x = tone.Level, y = 0;
        float turnX = 0, turnY = 0;
        for (var i = 0; i < samples.Length; i++)
        {
            if (i % GlideStep == 0)
            {
                var pitch = PitchAt(i, note) * tone.Ratio;
                if (pitch > HighestPitch)
                    return;
                (turnY, turnX) = MathF.SinCos(pitch * MathF.Tau / Rate);
                turnX *= fade;
                turnY *= fade;
            }
            samples[i] += y;
            (x, y) = (x * turnX - y * turnY, x * turnY + y * turnX);
        }
    }

    /// <summary>Noise that is strongest around the tone's pitch.</summary>
    private static void AddNoise(Span<float> samples, Note note, Voice.Tone tone, float fade)
    {
        const float width = 0.7f;
        var random = new Random(1);
        var level = tone.Level;
        float low = 0, band = 0, pitch = 0;
        for (var i = 0; i < samples.Length; i++)
        {
            if (i % GlideStep == 0)
                pitch = 2 * MathF.Sin(MathF.PI * Math.Min(PitchAt(i, note) * tone.Ratio, Rate / 6f) / Rate);
            var high = random.NextSingle() * 2 - 1 - low - width * band;
            band += pitch * high;
            low += pitch * band;
            samples[i] += band * level;
            level *= fade;
        }
    }

    private static float PitchAt(int sample, Note note)
    {
        var voice = note.Voice;
        return note.Pitch * (1 + (voice.GlideFrom - 1) * MathF.Exp(-5f * sample / (voice.GlideTime * Rate)));
    }

    /// <summary>Lets a note begin softly, and end when it is no longer held.</summary>
    private static void Shape(Span<float> samples, Note note)
    {
        var attack = Math.Min((int)(note.Voice.Attack * Rate), samples.Length);
        for (var i = 0; i < attack; i++)
            samples[i] *= (float)i / attack;
        if (note.Voice.Release is not { } release)
            return;
        for (var i = (int)(note.Held * Rate); i < samples.Length; i++)
        {
            var left = Math.Max(1 - (i - note.Held * Rate) / (release * Rate), 0);
            samples[i] *= left * left;
        }
    }

    private static void FadeOut(Span<float> left, Span<float> right)
    {
        var count = (int)(left.Length * LastPart);
        for (var i = 1; i <= count; i++)
        {
            left[^i] *= (i - 1f) / count;
            right[^i] *= (i - 1f) / count;
        }
    }

    private static Span<float> Thin(Span<float> samples, SoundRecipe recipe)
    {
        if (recipe.Rate == Rate)
            return samples;
        var half = samples[..(samples.Length / 2)];
        for (var i = 0; i < half.Length; i++)
            half[i] = (samples[2 * i] + samples[2 * i + 1]) / 2;
        return half;
    }

    private static short[] Join(Span<float> left, Span<float> right, float level)
    {
        var peak = 0f;
        for (var i = 0; i < left.Length; i++)
            peak = Math.Max(peak, Math.Max(Math.Abs(left[i]), Math.Abs(right[i])));
        var gain = peak == 0 ? 0 : Math.Min(level, 1) * short.MaxValue / peak;
        var samples = new short[left.Length * 2];
        for (var i = 0; i < left.Length; i++)
        {
            samples[i * 2] = (short)(left[i] * gain);
            samples[i * 2 + 1] = (short)(right[i] * gain);
        }
        return samples;
    }
}
