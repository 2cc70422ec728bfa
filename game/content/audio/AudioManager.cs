/*
 * Loads effect configs and their clips by name, then plays effects on a pool of at most 12 audio
 * sources. Initialize runs as steps over several frames and sets initialized near its end; until
 * then OnUpdate and the lookups hold back. PlayEffect checks config, delay and clip, takes a
 * source from GetFreeSource and sets it up in Play. OnUpdate hands finished sources back, without
 * which the pool would run dry.
 */
using Moonforge.Core;
using Moonforge.Engine.Audio;
using Moonforge.Session;

namespace Moonforge.Content;

/// <summary>Plays the sound effects by their names, and one track of music at a time.</summary>
public sealed partial class AudioManager : BaseManager<AudioManager>
{
    public const float VOLUME_MUTE = -80;
    public const float VOLUME_UNMUTE = 0;
    public const int MAX_SOURCES = 12;
    public const string MIXER_PARAM_MUSIC_VOLUME = "MusicVolume";
    public const string MIXER_PARAM_EFFECTS_VOLUME = "EffectsVolume";

    public string effectsMixerGroup = "Effects";

    /// <summary>The longest that the start works without letting a frame pass, in seconds.</summary>
    public float yieldPeriod = 0.03f;

    /// <summary>The sounds that effects can use; all that are shipped, unless the scene names some.</summary>
    public List<AudioClip>? audioClips;

    private readonly Dictionary<string, AudioClipConfig> audioClipConfigsByName = [];
    private readonly Dictionary<string, AudioClip> audioClipsByName = [];
    private readonly Dictionary<string, double> lastPlayTimeByName = [];
    /// <summary>
    /// A pooled source is either in this list or in freeSources, and the two together hold
    /// m_totalSources entries.
    /// </summary>
    private readonly List<AudioSource> activeSources = [];
    private readonly List<AudioSource> freeSources = [];
    private int m_totalSources;

    public bool initialized { get; private set; }

    private static AudioMixer mixer => AudioMixer.Main;

    public IEnumerator<Wait> Initialize()
    {
        audioClipConfigsByName.Clear();
        audioClipsByName.Clear();
        var config = ConfigManager.instance.GetConfig<AudioConfig>();
        // Ending here leaves initialized false, so the lookups go on returning null.
        if (IsConfigMissing(config, "resources"))
            yield break;

        var lastYieldTime = Clock.RealTime;
        foreach (var clipConfig in config.clips)
        {
            // When two entries share a name, the later config wins; the earlier clip stays only if
            // the later one isn't found.
            audioClipConfigsByName[clipConfig.name] = clipConfig;
            if (FindBuiltInClip(clipConfig.clip) is { } clip)
                audioClipsByName[clipConfig.name] = clip;
            else
                Log.Warning($"Unable to load audio clip resource \"{clipConfig.clip}\".", this);
            // Measured since the last yield: with a period of 0.03, the loop goes on after 0.02 s
            // and lets a frame pass after 0.04 s. The time is taken again after the yield, so the
            // wait itself doesn't count.
            if (Clock.RealTime - lastYieldTime <= yieldPeriod)
                continue;
            yield return Wait.NextFrame;
            lastYieldTime = Clock.RealTime;
        }

        // Has to come before the two mute calls, which read the preferences that it may change.
        ApplyEnvironment();
        MuteMusic(PlayerPrefsManager.instance.muteMusic);
        MuteEffects(PlayerPrefsManager.instance.muteEffects);
        initialized = true;
        yield return Wait.NextFrame;
    }

    public AudioClipConfig? GetAudioClipConfig(string clipName) => Find(audioClipConfigsByName, clipName);

    public AudioClip? GetAudioClip(string clipName) => Find(audioClipsByName, clipName);

    /// <summary>Plays an effect, unless all sources are busy.</summary>
    public void PlayEffect(string clipName, bool loop = false, bool supressWarning = false)
    {
        // The first check that fails ends the attempt. With a minimumDelay of 0.5 and a last play
        // at 10.0, a call at 10.3 is refused and one at 10.5 plays. When all sources are busy,
        // nothing is logged and the last play time stays as it was.
        if (!audioClipConfigsByName.TryGetValue(clipName, out var config))
            Warn("does not have an audio config.");
        else if (config.minimumDelay > 0 && lastPlayTimeByName.TryGetValue(clipName, out var lastPlayTime)
            && Clock.Time - lastPlayTime < config.minimumDelay)
            Warn("cannot be played, not enough time has passed since last playing this sound.");
        else if (!audioClipsByName.TryGetValue(clipName, out var clip))
            Warn("has not been added.");
        else if (GetFreeSource() is { } source)
        {
            Play(source, clip, config, loop);
            lastPlayTimeByName[clipName] = Clock.Time;
        }

        void Warn(string message)
        {
            if (!supressWarning)
                Log.Warning($"{clipName} {message}", this);
        }
    }

    public void MuteEffects(bool mute) => mixer.SetVolume(MIXER_PARAM_EFFECTS_VOLUME, mute ? VOLUME_MUTE : VOLUME_UNMUTE);

    protected override void OnUpdate()
    {
        if (!initialized)
            return;
        // Backwards, because RemoveAt shifts the entries behind the removed one. A looping effect
        // keeps its source for as long as it plays.
        for (var i = activeSources.Count - 1; i >= 0; i--)
        {
            var source = activeSources[i];
            if (source.IsPlaying)
                continue;
            source.Enabled = false;
            activeSources.RemoveAt(i);
            freeSources.Add(source);
        }
    }

    /// <summary>
    /// The environment can only switch muting on; false or a missing value leaves the player's
    /// preference alone.
    /// </summary>
    private static void ApplyEnvironment()
    {
        var environment = EnvironmentManager.instance.GetConfigValue("audio");
        if (environment?.Value<bool?>("muteMusic") == true)
            PlayerPrefsManager.instance.muteMusic = true;
        if (environment?.Value<bool?>("muteEffects") == true)
            PlayerPrefsManager.instance.muteEffects = true;
    }

    /// <summary>
    /// A list from the scene replaces the library entirely, even when it is empty, and its last
    /// clip of that name wins.
    /// </summary>
    private AudioClip? FindBuiltInClip(string name) =>
        audioClips == null ? SoundLibrary.Find(name) : audioClips.FindLast(clip => clip.Name == name);

    /// <summary>
    /// Gives null before Initialize is done, even for a name already loaded, so callers don't work
    /// with a half-filled table.
    /// </summary>
    private T? Find<T>(Dictionary<string, T> byName, string clipName)
        where T : class
    {
        if (!initialized)
            Log.Warning($"{nameof(AudioManager)} is not initialized yet.", this);
        return initialized ? byName.GetValueOrDefault(clipName) : null;
    }

    /// <summary>
    /// Reuses the source that has been free longest, and only then adds a new one, up to
    /// MAX_SOURCES. Finished sources are disabled and kept, so m_totalSources only grows.
    /// </summary>
    private AudioSource? GetFreeSource()
    {
        AudioSource source;
        if (freeSources.Count > 0)
        {
            source = freeSources[0];
            freeSources.RemoveAt(0);
        }
        else if (m_totalSources < MAX_SOURCES)
        {
            source = Object.AddComponent<AudioSource>();
            m_totalSources++;
        }
        else
        {
            return null;
        }
        source.Enabled = true;
        activeSources.Add(source);
        return source;
    }

    private void Play(AudioSource source, AudioClip clip, AudioClipConfig config, bool loop)
    {
        source.Group = effectsMixerGroup;
        source.Clip = clip;
        source.Volume = config.volume;
        source.Loop = loop;
        // An offset of 0.1 with a range of 0.05 gives a pitch between 1.05 and 1.15. It is set
        // afresh because a reused source still has the pitch of its last effect.
        source.Pitch = 1 + config.pitchOffset;
        if (config.pitchRange > 0)
            source.Pitch += RandomSource.Range(-config.pitchRange, config.pitchRange);
        source.Play();
    }
}
