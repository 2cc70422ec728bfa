using System.Text;
using SkiaSharp;

namespace Moonforge.Engine.Text;

/// <summary>A text put into lines, in pixels. Made once, then drawn until something changes.</summary>
internal sealed class TextLayout : IDisposable
{
    private const float LineHeight = 1.2f;
    private const float Ascent = 0.92f;
    private const float IconHeight = 1.1f;

    private readonly List<List<TextRun>> _lines = [[]];

    /// <param name="pieces">The text with its marks resolved.</param>
    /// <param name="size">The size of the letters in pixels.</param>
    /// <param name="width">Where lines are broken; infinite for a single line.</param>
    public TextLayout(IEnumerable<TextPiece> pieces, float size, float width)
    {
        Size = size;
        foreach (var piece in pieces)
        {
            if (piece.Sprite != null)
                Add(new TextRun(piece, null, size * IconHeight * piece.Sprite.Size.X / piece.Sprite.Size.Y, isSpace: false), width);
            else
                AddText(piece, width);
        }
        foreach (var line in _lines)
            Width = Math.Max(Width, WidthOf(line));
    }

    public float Size { get; }

    public float Width { get; private set; }

    public float Height => _lines.Count * LineHeight * Size;

    public IReadOnlyList<List<TextRun>> Lines => _lines;

    public float LinePixels => LineHeight * Size;

    public float IconPixels => IconHeight * Size;

    /// <summary>From the top of a line to the foot of its letters.</summary>
    public float Baseline => (LineHeight - 1) / 2 * Size + Ascent * Size * 0.97f;

    /// <summary>The width without the spaces at the end.</summary>
    public static float WidthOf(List<TextRun> line)
    {
        var last = line.FindLast(run => !run.IsSpace);
        return last == null ? 0 : last.X + last.Width;
    }

    public void Dispose()
    {
        foreach (var line in _lines)
            line.ForEach(run => run.Dispose());
    }

    private void AddText(TextPiece piece, float width)
    {
        foreach (var word in SplitWords(piece))
        {
            if (word == "\n")
                _lines.Add([]);
            else
                Add(Shape(piece, word), width);
        }
    }

    private void Add(TextRun run, float width)
    {
        var line = _lines[^1];
        var x = line.Count == 0 ? 0 : line[^1].X + line[^1].Width;
        // Half a pixel of grace, since a width that was measured comes back rounded.
        if (x > 0 && !run.IsSpace && x + run.Width > width + 0.5f)
        {
            _lines.Add(line = []);
            x = 0;
        }
        if (x == 0 && run.IsSpace && _lines.Count > 1)
            return;
        run.X = x;
        line.Add(run);
    }

    private TextRun Shape(TextPiece piece, string word)
    {
        var typeface = Fonts.For(Rune.GetRuneAt(word, 0).Value, piece.Weight);
        var font = Fonts.Get(typeface, Size);
        var shaped = Fonts.GetShaper(typeface).Shape(word, font);
        using var builder = new SKTextBlobBuilder();
        var run = builder.AllocatePositionedRun(font, shaped.Codepoints.Length);
        var glyphs = run.Glyphs;
        for (var i = 0; i < shaped.Codepoints.Length; i++)
            glyphs[i] = (ushort)shaped.Codepoints[i];
        shaped.Points.CopyTo(run.Positions);
        return new TextRun(piece, builder.Build(), shaped.Width, isSpace: word[0] == ' ');
    }

    /// <summary>Words, spaces, line breaks, and letters of other scripts, which may break anywhere.</summary>
    private static IEnumerable<string> SplitWords(TextPiece piece)
    {
        var start = 0;
        var text = piece.Text;
        for (var i = 0; i < text.Length; i++)
        {
            var isAlone = text[i] is ' ' or '\n' || IsForeign(text[i]);
            if (!isAlone)
                continue;
            if (i > start)
                yield return text[start..i];
            var length = char.IsHighSurrogate(text[i]) && i + 1 < text.Length ? 2 : 1;
            yield return text.Substring(i, length);
            i += length - 1;
            start = i + 1;
        }
        if (start < text.Length)
            yield return text[start..];
    }

    private static bool IsForeign(char letter) => letter >= 0x2E80 || Fonts.For(letter, FontWeight.Bold) != Fonts.For('a', FontWeight.Bold);
}
