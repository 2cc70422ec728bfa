using System.Diagnostics.CodeAnalysis;
using System.Numerics;
using Moonforge.Engine.Drawing;
using Moonforge.Engine.UI;
using Moonforge.Engine.Values;

namespace Moonforge.Engine.Text;

/// <summary>
/// A text. Its letters are as large as <see cref="FontSize"/> says, or as much smaller as it takes to fit in, so that
/// nothing is cut off in any language. See <see cref="Markup"/> for colours, pictures and links within it.
/// </summary>
public sealed partial class Label : Graphic, ISized
{
    /// <summary>Letters don't shrink below this share of their size; what is still too long ends with an ellipsis.</summary>
    private const float SmallestShare = 0.4f;

    /// <summary>Smaller sizes are tried in such shares.</summary>
    private const float SizeStep = 1 / 32f;

    /// <summary>What a measured size may lose on its way through the layout.</summary>
    private const float Grace = 0.5f;

    private TextPiece[]? _pieces;
    private TextLayout? _layout;
    private (Vector2 Size, float Scale) _laidOutFor;
    private TextSize? _line;
    private (float Width, TextSize Size)? _wrapped;

    [AllowNull]
    public string Text { get; set => Set(ref field, value ?? ""); } = "";

    /// <summary>The height of the letters in units.</summary>
    public float FontSize { get; set => Set(ref field, value); } = 32;

    public FontWeight Weight { get; set => Set(ref field, value); } = FontWeight.Bold;

    public Alignment Alignment { get; set => Set(ref field, value); } = Alignment.Center;

    /// <summary>May take several lines.</summary>
    public bool Wraps { get; set => Set(ref field, value); }

    /// <summary>How many lines the text may take; with more than one it wraps. 0 leaves that to <see cref="Wraps"/>.</summary>
    public int MaxLines { get; set => Set(ref field, value); }

    /// <summary>
    /// Down to this share letters shrink before a text takes a second line, which would often hold a single word. With 1,
    /// texts side by side have letters of one size.
    /// </summary>
    public float OneLineShare { get; set => Set(ref field, value); } = 0.88f;

    public bool UpperCase { get; set => Set(ref field, value); }

    /// <summary>Without it, marks are shown as they are written: for what players write.</summary>
    public bool HeedsMarks { get; set => Set(ref field, value); } = true;

    /// <summary>A rim for letters that stand on the open scene.</summary>
    public Color? Outline { get; set => Set(ref field, value); }

    /// <summary>What the player reads: the text without its marks.</summary>
    public string ShownText => string.Concat(Pieces.Select(piece => piece.Text));

    /// <summary>The width of the text on one line.</summary>
    public float PreferredWidth => Line.Width;

    /// <summary>The height of its lines at the width that the object has.</summary>
    public float PreferredHeight => (TakesLines ? MeasureWrapped(Object.Width) : Line).Height(FontSize);

    /// <summary>Letters and their rims go a little beyond the lines.</summary>
    public override Rect Extent
    {
        get
        {
            var rect = Object.LocalRect;
            return new Rect(rect.Left - FontSize, rect.Bottom - FontSize, rect.Width + 2 * FontSize, rect.Height + 2 * FontSize);
        }
    }

    /// <summary>The link under a point, as seen from the object's pivot; null where there is none.</summary>
    public string? LinkAt(Vector2 localPoint)
    {
        var layout = Layout;
        var rect = Object.LocalRect;
        var point = new Vector2(localPoint.X - rect.Left, rect.Top - localPoint.Y);
        foreach (var run in layout.Runs)
        {
            var offset = point - PlaceOf(run, layout);
            if (offset.X >= 0 && offset.X < run.Width && MathF.Abs(offset.Y) <= layout.FontSize * 0.6f && run.Piece.Link != null)
                return run.Piece.Link;
        }
        return null;
    }

    /// <summary>Where a character of a text on one line begins, or the text ends: from the left side of the object.</summary>
    public float StartOf(int character)
    {
        var layout = Layout;
        var run = Array.FindLast(layout.Runs, run => run.Start <= character);
        return run == null ? 0 : PlaceOf(run, layout).X + run.WidthBefore(character, layout.FontSize);
    }

    protected internal override void OnDestroyed() => Forget();

    private TextPiece[] Pieces => _pieces ??= UpperCase
        ? Array.ConvertAll(ReadPieces(), piece => piece with { Text = Raise(piece.Text) })
        : ReadPieces();

    /// <summary>The German sharp s has no capital that people write.</summary>
    private static string Raise(string text) => text.ToUpperInvariant().Replace("ß", "SS");

    private TextSize Line => _line ??= Typesetter.Measure(Pieces, FontSize);

    /// <summary>The text as it fits into the rectangle.</summary>
    private TextLayout Layout
    {
        get
        {
            var wanted = (Object.Size, Display.Scale);
            if (_layout != null && _laidOutFor == wanted)
                return _layout;
            _layout?.Dispose();
            _laidOutFor = wanted;
            return _layout = TakesLines ? FitLines(Object.Size) : FitLine(Object.Width);
        }
    }

    private bool TakesLines => (Wraps || MaxLines > 1) && Object.Width > 0
        && (Line.Lines > 1 || Line.Width * OneLineShare > Object.Width + Grace);

    private TextLayout FitLine(float width)
    {
        var fontSize = FontSize;
        if (width > 0 && Line.Width > width + Grace)
            fontSize = MathF.Max(Smallest, MathF.Floor(width / Line.Width / SizeStep) * SizeStep * FontSize);
        var isCut = width > 0 && Line.Width * fontSize / FontSize > width + Grace;
        return isCut
            ? Typesetter.Set(Pieces, Display.Scale, fontSize, width, Line.Lines)
            : Typesetter.Set(Pieces, Display.Scale, fontSize);
    }

    private TextLayout FitLines(Vector2 room)
    {
        for (var share = 1f; ; share -= SizeStep)
        {
            var fontSize = MathF.Max(Smallest, share * FontSize);
            var size = Typesetter.Measure(Pieces, fontSize, room.X, MaxLines);
            var fits = size.IsWhole && (room.Y <= 0 || size.Height(fontSize) <= room.Y + Grace);
            if (fits || fontSize == Smallest)
                return Typesetter.Set(Pieces, Display.Scale, fontSize, room.X, MaxLines);
        }
    }

    private TextPiece[] ReadPieces() => HeedsMarks || Text == "" ? Markup.Parse(Text, Weight) : [new TextPiece(Text, Weight)];

    private float Smallest => SmallestShare * FontSize;

    private TextSize MeasureWrapped(float width)
    {
        if (_wrapped?.Width != width)
            _wrapped = (width, Typesetter.Measure(Pieces, FontSize, width, MaxLines));
        return _wrapped.Value.Size;
    }

    protected override void OnValueChanged()
    {
        Forget();
        base.OnValueChanged();
        LayoutQueue.Mark(Object);
    }

    private void Forget()
    {
        _layout?.Dispose();
        _layout = null;
        _pieces = null;
        _line = null;
        _wrapped = null;
    }
}
