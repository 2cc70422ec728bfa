using System.Globalization;
using Moonforge.Engine.Assets;

namespace Moonforge.Engine.Audio;

/// <summary>One line of a sound's file: words and numbers, taken one after the other.</summary>
internal sealed class SoundText
{
    /// <summary>More than any sound needs, and little enough to be worked out.</summary>
    private const float LargestNumber = 1000;

    private readonly FilePlace _place;
    private readonly string[] _words;
    private int _next;

    private SoundText(string file, int line, string text)
    {
        _place = new FilePlace(file, line);
        _words = text.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        IsIndented = text[0] == ' ';
    }

    /// <summary>Belongs to the line above that isn't indented.</summary>
    public bool IsIndented { get; }

    public bool IsAtEnd => _next == _words.Length;

    /// <summary>The lines of a file that say something. What follows a # is for people.</summary>
    public static IEnumerable<SoundText> Read(string file, string text)
    {
        var number = 0;
        foreach (var line in text.Split('\n'))
        {
            number++;
            var comment = line.StartsWith('#') ? 0 : line.IndexOf(" #", StringComparison.Ordinal);
            var said = (comment < 0 ? line : line[..comment]).TrimEnd().Replace('\t', ' ');
            if (said != "")
                yield return new SoundText(file, number, said);
        }
    }

    public string Word() => IsAtEnd ? throw Error("Something is missing at the end.") : _words[_next++];

    public float Number() => ToNumber(Word());

    /// <summary>A number that has to be above 0.</summary>
    public float Positive() => Number() is > 0 and var number ? number : throw Error($"{_words[_next - 1]} is not above 0.");

    public float ToNumber(string word) =>
        float.TryParse(word, NumberStyles.Float, CultureInfo.InvariantCulture, out var number) && MathF.Abs(number) <= LargestNumber
            ? number
            : throw Error($"\"{word}\" is no number up to {LargestNumber}.");

    public void ExpectEnd()
    {
        if (!IsAtEnd)
            throw Error($"\"{_words[_next]}\" makes no sense here.");
    }

    public FileException Error(string message) => new(_place, message);
}
