using Moonforge.Content;
using Moonforge.Core;
using Moonforge.Engine.Audio;
using Moonforge.Engine.Drawing;
using Moonforge.Engine.Scene;
using Moonforge.Engine.Templates;
using Moonforge.Engine.Time;
using Moonforge.Engine.UI;
using Moonforge.Hud;
using Moonforge.Session;
using Moonforge.Tests.Harness;

namespace Moonforge.Tests.Content;

public sealed class AudioManagerTests : GameTest
{
    private readonly AudioManager _audio;

    public AudioManagerTests()
    {
        EnvironmentManager.instance.Initialize();
        _audio = TemplateLibrary.Find("AudioManager")!.Copy().GetComponent<AudioManager>()!;
        _audio.StartSteps(_audio.Initialize());
        WaitUntil(() => _audio.initialized);
        Frames(2);
        Assert.Empty(Complaints);
    }

    private IEnumerable<AudioSource> Effects => _audio.Object.Components.OfType<AudioSource>();

    [Fact]
    public void Twelve_effects_play_at_once_and_their_sources_are_used_again()
    {
        for (var i = 0; i < 13; i++)
            _audio.PlayEffect("UI_ButtonTap");
        Assert.Equal(12, Effects.Count(source => source.IsPlaying));
        Assert.Empty(Complaints);
        Pass(0.3);
        Pass(0.3);
        Assert.All(Effects, source => Assert.False(source.Enabled));
        _audio.PlayEffect("UI_Next");
        Assert.Equal(12, Effects.Count());
        Assert.Equal("UI_Next", Assert.Single(Effects, source => source.IsPlaying).Clip!.Name);
    }

    [Fact]
    public void Pitch_and_delay_are_the_effects_own()
    {
        RandomSource.Next = () => 0.75;
        var config = _audio.GetAudioClipConfig("UI_Next")!;
        (config.pitchOffset, config.minimumDelay) = (0.5f, 0.5f);
        _audio.PlayEffect("UI_Next");
        Assert.Equal(1.5f, Effects.Single().Pitch);
        Pass(0.2);
        _audio.PlayEffect("UI_Next", supressWarning: true);
        Assert.Empty(Complaints);
        _audio.PlayEffect("UI_Next");
        Assert.Equal(["UI_Next cannot be played, not enough time has passed since last playing this sound."], Complaints);
        Pass(0.3);
        config.pitchRange = 0.2f;
        _audio.PlayEffect("UI_Next");
        Assert.Equal(1.6f, Effects.Single(source => source.IsPlaying).Pitch, 0.0001f);
    }

    [Fact]
    public void Buttons_are_heard_as_they_go_down_and_when_they_refuse()
    {
        var button = Show("ButtonGreen").GetComponent<Button>()!;
        Player.Tap("ButtonGreen(Clone)");
        Assert.Equal("UI_Press", Effects.Single(source => source.IsPlaying).Clip!.Name);
        Pass(0.3);
        Pass(0.3);

        button.Interactable = false;
        Player.Tap("ButtonGreen(Clone)");
        Assert.Equal("UI_Refuse", Effects.Single(source => source.IsPlaying).Clip!.Name);
    }

    [Fact]
    public void Amounts_tick_together_while_they_count()
    {
        List<IconAndAmountBehaviour> rows = [.. "ab".Select(_ => Show("AmountRow").GetComponent<IconAndAmountBehaviour>()!)];
        rows.ForEach(row => row.RefreshAmount(10, 0));
        Frames(2);
        Assert.Empty(Effects);

        rows.ForEach(row => row.RefreshAmount(900, 0));
        Frames(2);
        Assert.Equal("UI_Count", Assert.Single(Effects).Clip!.Name);
        Frames(30);
        Assert.DoesNotContain(Effects, source => source.IsPlaying);
        Assert.Empty(Complaints);
    }

    [Fact]
    public void Unknown_effects_warn()
    {
        _audio.PlayEffect("Nonsense");
        _audio.PlayEffect("Nonsense", supressWarning: true);
        Assert.Equal(["Nonsense does not have an audio config."], Complaints);
    }

    [Fact]
    public void Music_fades_out_before_the_next_track_fades_in()
    {
        _audio.PlayMusic(MusicName.GameboardDefault, fade: false, time: 5);
        var (old, next) = (_audio.gameboardDefaultMusicSource!, _audio.gameboardSpringMusicSource!);
        Assert.Equal((MusicName.GameboardDefault, 5, 0.5f), (_audio.activeMusicName, old.Time, old.Volume));

        _audio.PlayMusic(MusicName.GameboardSpring);
        Assert.Equal(MusicName.None, _audio.activeMusicName);
        Frames(30);
        Assert.InRange(old.Volume, 0.01f, 0.49f);
        Assert.False(next.IsPlaying);
        Frames(35);
        Assert.Equal((MusicName.GameboardSpring, 0), (_audio.activeMusicName, old.Volume));
        Assert.True(old.IsPlaying);
        Assert.InRange(next.Volume, 0, 0.2f);
        Frames(65);
        Assert.Equal(0.45f, next.Volume, 0.0001f);
    }

    [Fact]
    public void Only_the_track_asked_for_last_is_started()
    {
        _audio.PlayMusic(MusicName.GameboardDefault, fade: false);
        _audio.PlayMusic(MusicName.GameboardSpring);
        Frames(30);
        _audio.PlayMusic(MusicName.GameboardWinter);
        Frames(120);
        Assert.Equal(MusicName.GameboardWinter, _audio.activeMusicName);
        Assert.False(_audio.gameboardSpringMusicSource!.IsPlaying);
        Assert.InRange(_audio.gameboardWinterMusicSource!.Time, 1.9, 2.1);
    }

    [Fact]
    public void Track_without_a_source_leaves_silence()
    {
        _audio.PlayMusic(MusicName.ComicFTUE, fade: false);
        _audio.PlayMusic(MusicName.None, fade: false);
        Assert.Empty(Complaints);
        Assert.False(_audio.comicFTUEMusicSource!.IsPlaying);
        _audio.PlayMusic(MusicName.Homebase);
        Assert.Equal(["MusicName.Homebase is not supported!"], Complaints);
        Assert.Equal(MusicName.None, _audio.activeMusicName);
    }

    [Fact]
    public void Players_choice_is_kept_and_heard_at_once()
    {
        PlayerPrefsManager.instance.muteMusic = true;
        Assert.Equal(-80, AudioMixer.Main.GetVolume("MusicVolume"));
        Assert.True(_audio.gameboardAutumnMusicSource!.Mute);
        Assert.False(_audio.comicFTUEMusicSource!.Mute);
        Assert.Equal(0, AudioMixer.Main.GetVolume("EffectsVolume"));
        PlayerPrefsManager.instance.muteMusic = false;
        PlayerPrefsManager.instance.muteEffects = true;
        Assert.Equal((0, -80), (AudioMixer.Main.GetVolume("MusicVolume"), AudioMixer.Main.GetVolume("EffectsVolume")));
    }

    [Fact]
    public void Environment_can_mute_but_not_unmute()
    {
        EnvironmentManager.instance.config!["audio"]!["muteMusic"] = true;
        PlayerPrefsManager.instance.muteEffects = true;
        _audio.StartSteps(_audio.Initialize());
        Frames(120);
        Assert.True(PlayerPrefsManager.instance.muteMusic);
        Assert.True(PlayerPrefsManager.instance.muteEffects);
    }

    private void WaitUntil(Func<bool> isDone)
    {
        for (var i = 0; i < 1000 && !isDone(); i++)
            Frames(1);
        Assert.True(isDone());
    }

    private static SceneObject Show(string template)
    {
        var screen = new SceneObject("Screen") { Size = Display.Size };
        screen.AddComponent<Canvas>();
        return TemplateLibrary.Find(template)!.Copy(screen);
    }
}
