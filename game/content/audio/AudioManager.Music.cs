/*
 * Switches between the scene's music sources so that the latest request wins. PlayMusic numbers
 * each request, fades out the active source and lets StartMusic bring in the next one when that
 * fade ends; without a fade, or with nothing active, it starts the track at once. GetMusicSource
 * maps a name to its source, and activeMusicName records which one is current. Initialize applies
 * the player's mute preference through MuteMusic.
 */
using Moonforge.Engine.Animation;
using Moonforge.Engine.Audio;

namespace Moonforge.Content;

/// <summary>One track of music at a time, each with a source of its own in the scene.</summary>
public sealed partial class AudioManager
{
    public const float MUSIC_FADE_DURATION = 1;

    public AudioSource? gameboardDefaultMusicSource;
    public AudioSource? gameboardSpringMusicSource;
    public AudioSource? gameboardAutumnMusicSource;
    public AudioSource? gameboardWinterMusicSource;
    public AudioSource? comicFTUEMusicSource;

    private int m_musicRequests;

    /// <summary>The track that plays or fades in.</summary>
    public MusicName activeMusicName { get; private set; }

    /// <summary>
    /// Built anew on each read, so it holds the sources as they are assigned now. The comic's
    /// source is left out.
    /// </summary>
    private AudioSource?[] gameboardMusicSources =>
        [gameboardDefaultMusicSource, gameboardSpringMusicSource, gameboardAutumnMusicSource, gameboardWinterMusicSource];

    /// <summary>Changes the track. With a fade, the old one goes before the new one comes.</summary>
    public void PlayMusic(MusicName musicName, bool fade = true, float time = 0)
    {
        var request = ++m_musicRequests;
        if (!fade)
        {
            StopActiveMusic();
            StartMusic(musicName, time, fade: false);
        }
        else if (GetMusicSource(activeMusicName) is { } active)
        {
            // Cleared before the fade, so a request made during it finds nothing active and starts
            // its own track at once. The older request's callback then sees a newer number and
            // starts nothing.
            activeMusicName = MusicName.None;
            Fade(active, 0).OnDone(() =>
            {
                active.Clip?.Unload();
                // Meanwhile another track may have been asked for.
                if (request == m_musicRequests)
                    StartMusic(musicName, 0, fade: true);
            });
        }
        else
        {
            StartMusic(musicName, time, fade: true);
        }
    }

    public void MuteMusic(bool mute)
    {
        mixer.SetVolume(MIXER_PARAM_MUSIC_VOLUME, mute ? VOLUME_MUTE : VOLUME_UNMUTE);
        foreach (var source in gameboardMusicSources)
        {
            if (source.Exists())
                source.Mute = mute;
        }
    }

    public void TurnOnExistingMusicSources()
    {
        foreach (var source in gameboardMusicSources.Append(comicFTUEMusicSource))
        {
            if (source.Exists())
                source.Play();
        }
    }

    /// <summary>
    /// A second call does nothing, since None has no source. PlayMusic without a fade relies on
    /// that, because StartMusic stops the music again.
    /// </summary>
    private void StopActiveMusic()
    {
        GetMusicSource(activeMusicName)?.Stop();
        activeMusicName = MusicName.None;
    }

    private void StartMusic(MusicName musicName, float time, bool fade)
    {
        StopActiveMusic();
        if (GetMusicSource(musicName) is not { } source)
            return;
        activeMusicName = musicName;
        Tween.CancelAll(source.Object);
        // The target comes from the component and not from the source, whose Volume may still be 0
        // from an earlier fade.
        var volume = source.GetComponent<MusicVolume>()?.value ?? 1;
        source.Volume = fade ? 0 : volume;
        source.Play(time);
        if (fade)
            Fade(source, volume);
    }

    private static Tween Fade(AudioSource source, float volume)
    {
        // A fade still running on this source would go on writing its volume against the new one.
        Tween.CancelAll(source.Object);
        return Tween.Value(source.Object, source.Volume, volume, MUSIC_FADE_DURATION, value => source.Volume = value);
    }

    private AudioSource? GetMusicSource(MusicName musicName)
    {
        var source = musicName switch
        {
            MusicName.GameboardDefault => gameboardDefaultMusicSource,
            MusicName.GameboardSpring => gameboardSpringMusicSource,
            MusicName.GameboardAutumn => gameboardAutumnMusicSource,
            MusicName.GameboardWinter => gameboardWinterMusicSource,
            MusicName.ComicFTUE => comicFTUEMusicSource,
            _ => null,
        };
        // None means silence and gives null without a warning; Homebase and undefined values give
        // null with one.
        if (musicName is MusicName.Homebase || !Enum.IsDefined(musicName))
            Log.Warning($"MusicName.{musicName} is not supported!", this);
        return source.Exists() ? source : null;
    }
}
