using Moonforge.Engine.Assets;

namespace Moonforge.Engine.Audio;

/// <summary>A sound as its file describes it: notes, and what becomes of them together.</summary>
internal sealed class SoundRecipe
{
    /// <summary>In seconds.</summary>
    private const float LongestSound = 600;

    /// <summary>How long the room goes on sounding.</summary>
    private const float RoomTime = 1.5f;

    private float _beat = 1;
    private float? _length;

    public List<Note> Notes { get; } = [];

    /// <summary>The loudest moment, from 0 to 1.</summary>
    public float Level { get; private set; } = 0.5f;

    /// <summary>How much of the room is heard.</summary>
    public float Room { get; private set; }

    /// <summary>What still sounds at the end goes on at the beginning, so that the sound can be played in a circle.</summary>
    public bool IsLoop { get; private set; }

    /// <summary>Samples a second. Music is long and has nothing to say above 10 kHz, so that half of them are enough.</summary>
    public int Rate => IsLoop ? AudioMixer.SampleRate / 2 : AudioMixer.SampleRate;

    /// <summary>In seconds.</summary>
    public float Length => _length ?? Notes.Max(note => note.Start + note.Length) + (Room > 0 ? RoomTime : 0);

    public static SoundRecipe Read(string file, string text, Func<string, Voice?> findVoice)
    {
        var recipe = new SoundRecipe();
        SoundTrack? track = null;
        foreach (var line in SoundText.Read(file, text))
        {
            if (!line.IsIndented)
                track = recipe.ReadStatement(line, findVoice);
            else if (track != null)
                track.ReadNotes(line, recipe.Notes);
            else
                throw line.Error("Notes need a voice above them.");
        }
        if (recipe.Notes.Count == 0)
            throw new FileException(new FilePlace(file), "The sound has no note.");
        if (recipe.Notes.Exists(note => note.Start >= recipe.Length))
            throw new FileException(new FilePlace(file), "There are notes after the end.");
        if (recipe.Length > LongestSound || recipe.Notes.Exists(note => note.Length > LongestSound))
            throw new FileException(new FilePlace(file), $"The sound is longer than {LongestSound} seconds.");
        return recipe;
    }

    private SoundTrack? ReadStatement(SoundText line, Func<string, Voice?> findVoice)
    {
        switch (line.Word())
        {
            case "level":
                Level = line.Positive();
                break;
            case "room":
                Room = line.Positive();
                break;
            case "tempo":
                _beat = 60 / line.Positive();
                break;
            case "length":
                _length = line.Positive() * _beat;
                break;
            case "loop":
                _length = line.Positive() * _beat;
                IsLoop = true;
                break;
            case var word:
                return new SoundTrack(findVoice(word) ?? throw line.Error($"There is no voice {word}."), _beat, line);
        }
        line.ExpectEnd();
        return null;
    }
}
