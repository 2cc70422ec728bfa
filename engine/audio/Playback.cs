namespace Moonforge.Engine.Audio;

/// <summary>
/// One playing of a clip. The scene sets the fields, the mixer reads them on the device's thread. Every change of volume
/// slides over some milliseconds, so that none is heard as a click.
/// </summary>
internal sealed class Playback(AudioClip clip, string group, double start)
{
    private const float SlidePerSample = 1f / (0.01f * AudioMixer.SampleRate);

    private double _position = start * clip.Rate;
    private float _gain = -1;

    public string Group { get; } = group;

    public float Volume { get; set; }

    public float Pitch { get; set; }

    public bool IsLooping { get; set; }

    /// <summary>Fades out at once, then ends.</summary>
    public bool IsStopped { get; set; }

    public bool IsOver { get; private set; }

    /// <summary>Seconds since the clip's start.</summary>
    public double Time => Volatile.Read(ref _position) / clip.Rate;

    /// <summary>Adds the next moments to the output, and tells whether there is more to come.</summary>
    public bool Mix(Span<float> output, float groupGain, bool isPaused)
    {
        if (clip.Samples is not { } samples)
            return !IsStopped;
        var target = IsStopped ? 0 : Volume * groupGain;
        if (_gain < 0)
            _gain = _position == 0 ? target : 0;
        var step = (double)Pitch * clip.Rate / AudioMixer.SampleRate;
        for (var i = 0; i < output.Length; i += 2)
        {
            _gain += Math.Clamp(target - _gain, -SlidePerSample, SlidePerSample);
            if (_gain == 0 && (IsStopped || isPaused))
                return !IsStopped || End();
            if (!Wrap(samples.Length / 2))
                return End();
            Add(samples, output.Slice(i, 2));
            _position += step;
        }
        return true;
    }

    /// <summary>Lets time pass unheard, and tells whether there is more to come.</summary>
    public bool Skip(double seconds)
    {
        if (IsStopped)
            return End();
        _position += seconds * Pitch * clip.Rate;
        return Wrap(clip.Length * clip.Rate) || End();
    }

    private bool Wrap(double length)
    {
        if (_position < length)
            return true;
        if (!IsLooping || length < 1)
            return false;
        _position %= length;
        return true;
    }

    private void Add(short[] samples, Span<float> output)
    {
        var at = (int)_position * 2;
        var next = at + 2 < samples.Length ? at + 2 : IsLooping ? 0 : at;
        var share = (float)(_position - (int)_position);
        var gain = _gain / short.MaxValue;
        output[0] += (samples[at] + (samples[next] - samples[at]) * share) * gain;
        output[1] += (samples[at + 1] + (samples[next + 1] - samples[at + 1]) * share) * gain;
    }

    private bool End()
    {
        IsOver = true;
        return false;
    }
}
