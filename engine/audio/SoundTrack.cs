using Moonforge.Engine.Values;

namespace Moonforge.Engine.Audio;

/// <summary>Notes that one voice plays one after the other.</summary>
internal sealed class SoundTrack
{
    private readonly Voice _voice;
    private readonly float _step;
    private readonly float _level = 1;
    private readonly float _ring = 1;
    private readonly float _pan;
    private float _time;
    private int _sounding;

    /// <summary>Reads how the voice plays, such as "step 0.5 level 0.3".</summary>
    public SoundTrack(Voice voice, float beat, SoundText line)
    {
        _voice = voice;
        _step = beat;
        while (!line.IsAtEnd)
        {
            switch (line.Word())
            {
                case "step":
                    _step = line.Positive() * beat;
                    break;
                case "from":
                    _time = line.Positive() * beat;
                    break;
                case "level":
                    _level = line.Positive();
                    break;
                case "ring":
                    _ring = line.Positive();
                    break;
                case "pan":
                    _pan = line.Number().Clamp(-1, 1);
                    break;
                case var word:
                    throw line.Error($"A voice can't be told \"{word}\".");
            }
        }
    }

    /// <summary>
    /// Reads a row such as "D5 . A4*0.5 - D4+A4 x2": notes, a rest, one that is softer, one that is held for another step, two
    /// at once; all of it twice.
    /// </summary>
    public void ReadNotes(SoundText line, List<Note> notes)
    {
        var row = new List<string>();
        while (!line.IsAtEnd)
            row.Add(line.Word());
        var times = 1;
        if (row[^1] is ['x', .. var number])
        {
            times = (int)line.ToNumber(number);
            row.RemoveAt(row.Count - 1);
        }
        for (var i = 0; i < times; i++)
        {
            foreach (var word in row)
                Step(line, word, notes);
        }
    }

    private void Step(SoundText line, string word, List<Note> notes)
    {
        if (word == "-")
            Hold(line, notes);
        else if (word != ".")
            Strike(line, word, notes);
        else
            _sounding = 0;
        _time += _step;
    }

    private void Hold(SoundText line, List<Note> notes)
    {
        if (_sounding == 0)
            throw line.Error("There is no note to hold.");
        for (var i = notes.Count - _sounding; i < notes.Count; i++)
            notes[i] = notes[i] with { Held = notes[i].Held + _step };
    }

    private void Strike(SoundText line, string word, List<Note> notes)
    {
        var level = _level;
        if (word.Split('*') is [var chord, var strength])
        {
            word = chord;
            level *= line.ToNumber(strength);
        }
        var names = word.Split('+');
        _sounding = names.Length;
        foreach (var name in names)
        {
            var pitch = Note.PitchOf(name) ?? throw line.Error($"\"{name}\" is no note.");
            notes.Add(new Note(_voice, pitch, _time, _step, level, _ring, _pan));
        }
    }
}
