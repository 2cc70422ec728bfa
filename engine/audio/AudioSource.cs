using Moonforge.Engine.Scene;

namespace Moonforge.Engine.Audio;

/// <summary>Plays one clip at a time. It falls silent when its object is deactivated.</summary>
public sealed class AudioSource : Component
{
    private Playback? _playback;

    public AudioClip? Clip { get; set; }

    /// <summary>Whose volume it follows, such as "Music" or "Effects".</summary>
    public string Group { get; set; } = "Effects";

    /// <summary>From 0 to 1. Changes slide.</summary>
    public float Volume { get; set => Set(ref field, value); } = 1;

    /// <summary>How fast the clip runs, and so how high it sounds.</summary>
    public float Pitch { get; set => Set(ref field, value); } = 1;

    public bool Loop { get; set => Set(ref field, value); }

    /// <summary>Plays on, unheard.</summary>
    public bool Mute { get; set => Set(ref field, value); }

    /// <summary>False when the clip has ended or was stopped.</summary>
    public bool IsPlaying => _playback is { IsOver: false };

    /// <summary>Seconds since the clip's start. Setting it moves a clip that plays.</summary>
    public double Time
    {
        get => _playback?.Time ?? 0;
        set
        {
            if (IsPlaying)
                Play(value);
        }
    }

    /// <summary>Plays the clip from a place in it, instead of what played before.</summary>
    public void Play(double time = 0)
    {
        Stop();
        if (Clip == null || !IsActiveAndEnabled)
            return;
        Clip.Load();
        _playback = new Playback(Clip, Group, time);
        OnValueChanged();
        AudioMixer.Main.Add(_playback);
    }

    public void Stop()
    {
        _playback?.IsStopped = true;
        _playback = null;
    }

    protected internal override void OnDisabled() => Stop();

    /// <summary>Tells what plays how it is to sound now.</summary>
    protected override void OnValueChanged()
    {
        if (_playback == null)
            return;
        _playback.Volume = Mute ? 0 : Volume;
        _playback.Pitch = Pitch;
        _playback.IsLooping = Loop;
    }
}
