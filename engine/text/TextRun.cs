using Moonforge.Engine.Drawing;
using Moonforge.Engine.Values;
using SkiaSharp;

namespace Moonforge.Engine.Text;

/// <summary>Letters of one font on one line, or a picture. All but the letters is in units.</summary>
internal sealed class TextRun(TextPiece piece, SKTextBlob? letters) : IDisposable
{
    private const int FramesToSettle = 30;

    private Raster? _raster;
    private (Color32 Tint, int Frame) _since;

    public TextPiece Piece { get; } = piece;

    /// <summary>Shaped for the pixels that they are drawn on; none for a picture.</summary>
    public SKTextBlob? Letters { get; } = letters;

    public int Line { get; init; }

    /// <summary>From the start of the line.</summary>
    public float X { get; init; }

    public float Width { get; init; }

    /// <summary>How many characters of the text come before.</summary>
    public int Start { get; init; }

    /// <summary>Where each character begins, from the start of the run; null for a line in a single font.</summary>
    public float[]? Steps { get; init; }

    /// <summary>How much of the run comes before a character of the text.</summary>
    public float WidthBefore(int character, float fontSize)
    {
        var own = character - Start;
        if (own <= 0)
            return 0;
        if (own >= (Steps?.Length ?? Piece.Text.Length))
            return Width;
        return Steps?[own] ?? Fonts.GetShaper(Piece.Weight).Measure(Piece.Text[..own]) * fontSize;
    }

    /// <summary>
    /// The letters as pixels, which are much cheaper to draw, once they have had one colour for a while. They are placed by
    /// the start of their line.
    /// </summary>
    public Raster? Settle(Color32 tint, float scale)
    {
        if (_since.Tint != tint)
        {
            _raster?.Dispose();
            _raster = null;
            _since = (tint, RasterStore.Frame);
        }
        if (_raster == null && RasterStore.Frame - _since.Frame > FramesToSettle)
            _raster = RasterMaker.Make(Letters!, X * scale, tint.ToSkia());
        return _raster;
    }

    public void Dispose()
    {
        _raster?.Dispose();
        Letters?.Dispose();
    }
}
