using System.Text.RegularExpressions;
using Moonforge.Engine.Assets;
using Moonforge.Engine.Audio;
using Moonforge.Tests.Harness;

namespace Moonforge.Tests.Audio;

public sealed partial class SoundFileTests : SceneTest
{
    private readonly string _shipped = DataFolder.Root;
    private readonly string _folder = Directory.CreateTempSubdirectory("moonforge-sounds").FullName;

    public SoundFileTests() => SoundLibrary.Reset();

    [Fact]
    public void Notes_sound_at_their_time_and_pitch()
    {
        Write("voices/Pure", "tone 1 1 0.2");
        Write("sounds/Two", "tempo 120\nlevel 0.5\nPure step 0.5 pan -1\n  A4 . A5  # an octave\n");
        var clip = SoundLibrary.Find("Two");
        Assert.Empty(Complaints);
        Assert.Equal(0.701, clip!.Length, 0.001);
        var left = LeftOf(clip);
        Assert.Equal(0.5, left.Max(sample => Math.Abs((int)sample)) / (double)short.MaxValue, 0.01);
        Assert.Equal(440, PitchOf(left, 0.02), 25.0);
        Assert.Equal(880, PitchOf(left, 0.52), 25.0);
        Assert.All(left[(int)(0.3 * AudioMixer.SampleRate)..(int)(0.49 * AudioMixer.SampleRate)], sample => Assert.Equal(0, sample));
    }

    [Theory]
    [InlineData("Pure\n  D4 H4", "sounds/Bad.txt(2): \"H4\" is no note.")]
    [InlineData("Pure\n  D4*loud", "sounds/Bad.txt(2): \"loud\" is no number up to 1000.")]
    [InlineData("Pure\n  D4 x1e9", "sounds/Bad.txt(2): \"1e9\" is no number up to 1000.")]
    [InlineData("tempo 1\nlength 11\nPure\n  D4", "sounds/Bad.txt: The sound is longer than 600 seconds.")]
    [InlineData("\nFlute\n  D4", "sounds/Bad.txt(2): There is no voice Flute.")]
    [InlineData("Pure stop 2\n  D4", "sounds/Bad.txt(1): A voice can't be told \"stop\".")]
    [InlineData("level\nPure\n  D4", "sounds/Bad.txt(1): Something is missing at the end.")]
    [InlineData("tempo 0", "sounds/Bad.txt(1): 0 is not above 0.")]
    [InlineData("level 1 2", "sounds/Bad.txt(1): \"2\" makes no sense here.")]
    [InlineData("  D4", "sounds/Bad.txt(1): Notes need a voice above them.")]
    [InlineData("Pure\n  . - D4", "sounds/Bad.txt(2): There is no note to hold.")]
    [InlineData("level 0.5", "sounds/Bad.txt: The sound has no note.")]
    [InlineData("loop 1\nPure\n  D4 D4", "sounds/Bad.txt: There are notes after the end.")]
    [InlineData("Endless\n  D4", "voices/Endless.txt: A tone without an end needs a release.")]
    public void What_makes_no_sense_is_an_error_with_its_place(string text, string error)
    {
        Write("voices/Pure", "tone 1 1 0.2");
        Write("voices/Endless", "tone 1 1");
        Write("sounds/Bad", text);
        Assert.Null(SoundLibrary.Find("Bad"));
        Assert.Equal(Path.Combine("data", error), Assert.Single(Complaints));
    }

    [Fact]
    public void Shipped_sounds_fit_together()
    {
        var clips = SoundLibrary.Names.Select(SoundLibrary.Find).ToList();
        Assert.Empty(Complaints);
        Assert.NotEmpty(clips);
        Assert.All(clips.Where(clip => clip!.Name.StartsWith("UI_", StringComparison.Ordinal)), clip => Assert.InRange(clip!.Length, 0, 0.1501));
        foreach (var path in DataFolder.Files("data/sounds", ".txt"))
        {
            var notes = NoteNames().Matches(File.ReadAllText(path)).Select(match => match.Value).Distinct();
            Assert.All(notes, note => Assert.Contains(note, "D F G A C"));
        }
    }

    [Fact]
    public void Music_goes_round_without_a_click()
    {
        Write("voices/Long", "attack 0.3\nrelease 1\ntone 1 1\n");
        Write("sounds/Round", "loop 2\nroom 0.5\nLong step 0.7\n  D4 A4 F4\n");
        var left = LeftOf(SoundLibrary.Find("Round")!);
        Assert.Equal(AudioMixer.SampleRate, left.Length);
        var largest = left.Zip(left.Skip(1)).Max(pair => Math.Abs(pair.First - pair.Second));
        Assert.InRange(Math.Abs(left[0] - left[^1]), 0, largest);
        Assert.Contains(left[..1000], sample => Math.Abs((int)sample) > 500);
    }

    public override void Dispose()
    {
        DataFolder.Root = _shipped;
        SoundLibrary.Reset();
        Directory.Delete(_folder, recursive: true);
        base.Dispose();
    }

    [GeneratedRegex(@"(?<=^ .*)[A-G][#b]?(?=\d)", RegexOptions.Multiline)]
    private static partial Regex NoteNames();

    private static short[] LeftOf(AudioClip clip)
    {
        clip.Load().Wait();
        return [.. clip.Samples!.Where((_, i) => i % 2 == 0)];
    }

    /// <summary>How often a tenth of a second crosses the middle upwards.</summary>
    private static double PitchOf(short[] samples, double from)
    {
        var part = samples.AsSpan((int)(from * AudioMixer.SampleRate), AudioMixer.SampleRate / 10).ToArray();
        return part.Zip(part.Skip(1)).Count(pair => pair.First < 0 && pair.Second >= 0) * 10;
    }

    private void Write(string name, string text)
    {
        DataFolder.Root = _folder;
        var path = Path.Combine(_folder, "data", name + ".txt");
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        File.WriteAllText(path, text);
    }
}
