using System.Text;
using SkiaSharp;
using Topten.RichTextKit;

namespace Moonforge.Engine.Text;

/// <summary>
/// Puts a text into lines. A plain line goes a short way; all else (breaks, marks, pictures, other scripts) through the
/// library for paragraphs. Works in units, so that lines break alike in every window.
/// </summary>
internal static class Typesetter
{
    /// <summary>Stands in for a picture: it keeps together with what it touches, as a letter does.</summary>
    private const string Placeholder = "i";

    /// <summary>A width that was measured may come back rounded.</summary>
    private const float Grace = 0.5f;

    private static readonly SKTextBlobBuilder s_builder = new();
    private static readonly TextBlock s_block = OpenBlock();

    /// <summary>What the block holds: a text is measured first, then set.</summary>
    private static (TextPiece[]?, float, float, int) s_laidOut;

    /// <param name="pieces">The text with its marks resolved.</param>
    /// <param name="fontSize">The size of the letters.</param>
    /// <param name="width">Where lines are broken; infinite for none but the text's own breaks.</param>
    /// <param name="maxLines">How many lines there may be; 0 for as many as it takes.</param>
    public static TextSize Measure(TextPiece[] pieces, float fontSize, float width = float.PositiveInfinity, int maxLines = 0)
    {
        if (pieces.Length == 0)
            return new TextSize(0, 0, IsWhole: true);
        if (MeasurePlainLine(pieces, fontSize, width) is { } line)
            return new TextSize(line, 1, IsWhole: true);
        LayOut(pieces, fontSize, width, maxLines);
        return SizeOfBlock();
    }

    /// <summary>Lays a text out to be drawn at so many pixels to a unit.</summary>
    public static TextLayout Set(
        TextPiece[] pieces, float scale, float fontSize, float width = float.PositiveInfinity, int maxLines = 0)
    {
        var size = Measure(pieces, fontSize, width, maxLines);
        if (size.Lines == 0)
            return new TextLayout(fontSize, size, []);
        if (MeasurePlainLine(pieces, fontSize, width) is { } line)
        {
            var (text, weight) = (pieces[0].Text, pieces[0].Weight);
            var letters = Fonts.GetShaper(weight).Set(text, Fonts.Get(weight, fontSize * scale));
            return new TextLayout(fontSize, size, [new TextRun(pieces[0], letters) { Width = line }]);
        }
        var runs = new List<TextRun>();
        for (var i = 0; i < s_block.Lines.Count; i++)
        {
            foreach (var run in s_block.Lines[i].Runs)
                runs.Add(Convert(run, i, scale));
        }
        return new TextLayout(fontSize, size, [.. runs], [.. s_block.Lines.Select(line => line.Width)]);
    }

    /// <summary>The width of a text that fits on a line, in a single font from left to right; null for others.</summary>
    private static float? MeasurePlainLine(TextPiece[] pieces, float fontSize, float width)
    {
        if (pieces is not [{ Sprite: null } piece] || !Fonts.AreOwn(piece.Text))
            return null;
        var line = Fonts.GetShaper(piece.Weight).Measure(piece.Text) * fontSize;
        return line <= width + Grace ? line : null;
    }

    private static TextBlock OpenBlock()
    {
        var fonts = new Fonts();
        FontFallback.CharacterMatcher = fonts;
        return new TextBlock { FontMapper = fonts, Alignment = TextAlignment.Left };
    }

    private static void LayOut(TextPiece[] pieces, float fontSize, float width, int maxLines)
    {
        if (s_laidOut == (pieces, fontSize, width, maxLines))
            return;
        s_laidOut = (pieces, fontSize, width, maxLines);
        s_block.Clear();
        s_block.MaxWidth = float.IsFinite(width) ? width + Grace : null;
        s_block.MaxLines = null;
        var picturesBefore = 0;
        foreach (var piece in pieces)
        {
            var style = new PieceStyle(piece, picturesBefore, fontSize);
            s_block.AddText(piece.Sprite == null ? piece.Text : Placeholder, style);
            picturesBefore += piece.Sprite == null ? 0 : 1;
        }
        s_block.Layout();
        // A block of just as many lines as it may have would count as cut off.
        if (maxLines > 0 && s_block.Lines.Count > maxLines)
        {
            s_block.MaxLines = maxLines;
            s_block.Layout();
        }
    }

    private static TextSize SizeOfBlock() =>
        new(s_block.Lines.Max(line => line.Width), s_block.Lines.Count, !s_block.Truncated && !BreaksWord());

    /// <summary>A word that is too long for a line of its own is broken anywhere.</summary>
    private static bool BreaksWord()
    {
        for (var i = 0; i < s_block.Lines.Count - 1; i++)
        {
            var end = s_block.Lines[i].End;
            if (IsInWord(s_block.CodePoints[end - 1]) && IsInWord(s_block.CodePoints[end]))
                return true;
        }
        return false;
    }

    /// <summary>Asian scripts may break between any letters. Half a letter, as of a name cut short, comes as a negative one.</summary>
    private static bool IsInWord(int letter) => letter is >= 0 and < 0x1100 && Rune.IsLetterOrDigit(new Rune(letter));

    private static TextRun Convert(FontRun run, int line, float scale)
    {
        var style = (PieceStyle)run.Style;
        return new TextRun(style.Piece, style.Piece.Sprite == null ? SetLetters(run, scale) : null)
        {
            Line = line,
            X = run.XCoord,
            Width = run.Width,
            Start = run.Start - style.PicturesBefore,
            Steps = [.. run.RelativeCodePointXCoords],
        };
    }

    private static SKTextBlob? SetLetters(FontRun run, float scale)
    {
        if (run.Glyphs.Length == 0)
            return null;
        var letters = s_builder.AllocateRawPositionedRun(Fonts.Get(run.Typeface, run.Style.FontSize * scale), run.Glyphs.Length);
        var foot = run.Line.YCoord + run.Line.BaseLine;
        for (var i = 0; i < run.Glyphs.Length; i++)
        {
            var place = run.GlyphPositions[i];
            letters.Glyphs[i] = run.Glyphs[i];
            letters.Positions[i] = new SKPoint((place.X - run.XCoord) * scale, (place.Y - foot) * scale);
        }
        return s_builder.Build();
    }

    /// <summary>Tells the paragraph how a piece looks, and its runs where they come from.</summary>
    private sealed class PieceStyle : Style
    {
        public PieceStyle(TextPiece piece, int picturesBefore, float fontSize)
        {
            Piece = piece;
            PicturesBefore = picturesBefore;
            FontSize = fontSize;
            FontWeight = (int)piece.Weight;
            if (piece.Sprite is { } sprite)
            {
                var width = TextLayout.IconSize(fontSize) * sprite.Size.X / sprite.Size.Y;
                LetterSpacing = width - Fonts.GetShaper(piece.Weight).Measure(Placeholder) * fontSize;
            }
        }

        public TextPiece Piece { get; }

        public int PicturesBefore { get; }
    }
}
