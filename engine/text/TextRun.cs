using Moonforge.Engine.Assets;
using Moonforge.Engine.Values;
using SkiaSharp;

namespace Moonforge.Engine.Text;

/// <summary>Letters of one font and colour on one line, or a picture, in pixels from the start of its line.</summary>
internal sealed class TextRun(TextPiece piece, SKTextBlob? letters, float width, bool isSpace) : IDisposable
{
    public SKTextBlob? Letters { get; } = letters;

    public float Width { get; } = width;

    /// <summary>Falls away at the end of a line.</summary>
    public bool IsSpace { get; } = isSpace;

    public Sprite? Sprite => piece.Sprite;

    public Color? Color => piece.Color;

    public string? Link => piece.Link;

    public float X { get; set; }

    public void Dispose() => Letters?.Dispose();
}
