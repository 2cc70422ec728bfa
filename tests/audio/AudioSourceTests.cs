using Moonforge.Engine.Audio;
using Moonforge.Engine.Scene;
using Moonforge.Tests.Harness;

namespace Moonforge.Tests.Audio;

public sealed class AudioSourceTests : SceneTest
{
    private const int Second = AudioMixer.SampleRate;

    private readonly AudioSource _source;

    public AudioSourceTests()
    {
        _source = new SceneObject("Speaker").AddComponent<AudioSource>();
        _source.Clip = Steady(seconds: 1);
    }

    [Theory]
    [InlineData(Second)]
    [InlineData(Second / 2)]
    public async Task Clip_plays_to_its_end_with_or_without_a_device(int rate)
    {
        _source.Clip = Steady(seconds: 1, rate);
        _source.Play();
        Assert.Equal(0.5f, Mix(0.5)[^1], 0.001f);
        Assert.True(_source.IsPlaying);
        Assert.Equal(0.5, _source.Time, 0.001);
        Assert.Equal(0, Mix(0.6)[^1]);
        Assert.False(_source.IsPlaying);

        _source.Clip.Unload();
        _source.Play();
        await _source.Clip.Load();
        Assert.Equal(0.5f, Mix(0.1)[^1], 0.001f);

        _source.Play();
        Frames(59);
        Assert.True(_source.IsPlaying);
        Frames(2);
        Assert.False(_source.IsPlaying);
    }

    [Fact]
    public void Pitch_loop_and_seek_move_the_place_in_the_clip()
    {
        _source.Pitch = 2;
        _source.Loop = true;
        _source.Play(0.25);
        Mix(0.5);
        Assert.Equal(0.25, _source.Time, 0.001);
        _source.Time = 0.9;
        _source.Pitch = 0.5f;
        Mix(0.1);
        Assert.Equal(0.95, _source.Time, 0.001);
    }

    [Theory]
    [InlineData("volume")]
    [InlineData("mute")]
    [InlineData("group")]
    [InlineData("stop")]
    [InlineData("deactivate")]
    [InlineData("seek")]
    [InlineData("minimise")]
    public void No_change_is_heard_as_a_click(string change)
    {
        _source.Group = "Music";
        _source.Play();
        var before = Mix(0.1);
        switch (change)
        {
            case "volume": _source.Volume = 0.1f; break;
            case "mute": _source.Mute = true; break;
            case "group": AudioMixer.Main.SetVolume("MusicVolume", -80); break;
            case "stop": _source.Stop(); break;
            case "deactivate": _source.Object.SetActive(false); break;
            case "seek": _source.Time = 0.5; break;
            case "minimise":
                Engine.FrameLoop.SetPaused(true);
                Frames(1, 0);
                break;
        }
        float[] heard = [before[^1], .. Mix(0.1)];
        Assert.All(heard.Zip(heard.Skip(1)), pair => Assert.InRange(Math.Abs(pair.First - pair.Second), 0, 0.01f));
        Assert.Equal(change switch { "volume" => 0.05f, "seek" => 0.5f, _ => 0 }, heard[^1], 0.001f);
    }

    [Fact]
    public void Sounds_of_a_paused_game_go_on_where_they_were()
    {
        _source.Play();
        Mix(0.2);
        Engine.FrameLoop.SetPaused(true);
        Frames(120);
        Mix(0.5);
        Assert.Equal(0.21, _source.Time, 0.001);
        Assert.True(_source.IsPlaying);
    }

    [Fact]
    public void Many_loud_sounds_stay_within_bounds()
    {
        for (var i = 0; i < 12; i++)
        {
            var source = _source.Object.AddComponent<AudioSource>();
            source.Clip = _source.Clip;
            source.Play();
        }
        Assert.All(Mix(0.1), sample => Assert.InRange(sample, 0.5f, 1));
    }

    /// <summary>The left channel of the next moments.</summary>
    private static float[] Mix(double seconds)
    {
        var output = new float[(int)(seconds * Second) * 2];
        AudioMixer.Main.Mix(output);
        return output.Where((_, i) => i % 2 == 0).ToArray();
    }

    private static AudioClip Steady(int seconds, int rate = Second)
    {
        var clip = new AudioClip("Steady", seconds, () => Enumerable.Repeat((short)(short.MaxValue / 2), seconds * rate * 2).ToArray(), rate);
        clip.Load().Wait();
        return clip;
    }
}
