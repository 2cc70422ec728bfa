using HarfBuzzSharp;
using SkiaSharp;
using SkiaSharp.HarfBuzz;
using Buffer = HarfBuzzSharp.Buffer;

namespace Moonforge.Engine.Text;

/// <summary>
/// Sets a line in a single font. The tools are kept from line to line, since amounts change all the time and must leave
/// hardly any garbage.
/// </summary>
internal sealed class LineShaper
{
    private static readonly Buffer s_buffer = new();
    private static readonly SKTextBlobBuilder s_builder = new();

    private readonly Font _font;
    private readonly float _em;

    public LineShaper(SKTypeface typeface)
    {
        using var data = typeface.OpenStream(out var index).ToHarfBuzzBlob();
        using var face = new Face(data, index);
        _em = typeface.UnitsPerEm;
        _font = new Font(face);
        _font.SetScale(typeface.UnitsPerEm, typeface.UnitsPerEm);
        _font.SetFunctionsOpenType();
    }

    /// <summary>The width of a text in letters of size 1.</summary>
    public float Measure(string text)
    {
        Shape(text);
        var width = 0;
        foreach (var position in s_buffer.GetGlyphPositionSpan())
            width += position.XAdvance;
        return width / _em;
    }

    public SKTextBlob? Set(string text, SKFont font)
    {
        Shape(text);
        var glyphs = s_buffer.GetGlyphInfoSpan();
        var positions = s_buffer.GetGlyphPositionSpan();
        if (glyphs.Length == 0)
            return null;
        var run = s_builder.AllocateRawPositionedRun(font, glyphs.Length);
        var scale = font.Size / _em;
        var x = 0;
        for (var i = 0; i < glyphs.Length; i++)
        {
            run.Glyphs[i] = (ushort)glyphs[i].Codepoint;
            run.Positions[i] = new SKPoint((x + positions[i].XOffset) * scale, -positions[i].YOffset * scale);
            x += positions[i].XAdvance;
        }
        return s_builder.Build();
    }

    private void Shape(string text)
    {
        s_buffer.ClearContents();
        s_buffer.AddUtf16(text);
        s_buffer.GuessSegmentProperties();
        _font.Shape(s_buffer);
    }
}
