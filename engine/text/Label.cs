using System.Numerics;
using Moonforge.Engine.Drawing;
using Moonforge.Engine.UI;
using Moonforge.Engine.Values;
using SkiaSharp;

namespace Moonforge.Engine.Text;

/// <summary>
/// A text. What doesn't fit on its line shrinks a little, then wraps, then shrinks as far as it must: nothing is cut
/// off. See <see cref="Markup"/> for colours and icons within it.
/// </summary>
public sealed class Label : Graphic, ISized
{
    /// <summary>Down to here a text stays on one line.</summary>
    private const float LittleShrink = 0.85f;

    private const float SmallestShrink = 0.4f;
    private const float ShrinkStep = 0.94f;

    private static readonly SKPaint s_paint = new() { IsAntialias = true };

    private TextLayout? _layout;
    private TextLayout? _natural;
    private (float Width, float Height, float Scale) _laidOutFor;
    private (float Width, float Height) _measured;

    public string Text { get; set => Set(ref field, value ?? ""); } = "";

    /// <summary>The height of the letters in units.</summary>
    public float FontSize { get; set => Set(ref field, value); } = 32;

    public FontWeight Weight { get; set => Set(ref field, value); } = FontWeight.Bold;

    public Alignment Alignment { get; set => Set(ref field, value); } = Alignment.Center;

    /// <summary>May take several lines.</summary>
    public bool Wraps { get; set => Set(ref field, value); }

    public bool UpperCase { get; set => Set(ref field, value); }

    /// <summary>What the player reads: the text without its marks.</summary>
    public string ShownText => string.Concat(Pieces.Select(piece => piece.Text));

    /// <summary>The width of the text on one line.</summary>
    public float PreferredWidth => MathF.Ceiling(Natural.Width) / Display.Scale;

    /// <summary>The height of its lines at the width that the object has.</summary>
    public float PreferredHeight => (Wraps && Object.Width > 0 ? MeasureHeight(Object.Width) : Natural.Height) / Display.Scale;

    /// <summary>The link under a point, as seen from the object's pivot; null where there is none.</summary>
    public string? LinkAt(Vector2 localPoint)
    {
        var layout = Layout;
        var point = new Vector2(localPoint.X - Object.LocalRect.Left, Object.LocalRect.Top - localPoint.Y) * Display.Scale;
        for (var i = 0; i < layout.Lines.Count; i++)
        {
            var corner = CornerOf(i, layout);
            if (point.Y < corner.Y || point.Y >= corner.Y + layout.LinePixels)
                continue;
            return layout.Lines[i].Find(run => point.X >= corner.X + run.X && point.X < corner.X + run.X + run.Width)?.Link;
        }
        return null;
    }

    protected internal override void Draw(DrawContext context)
    {
        var layout = Layout;
        var rect = Object.LocalRect;
        var canvas = context.Canvas;
        var matrix = context.PixelMatrix(rect).PreConcat(SKMatrix.CreateScale(1 / Display.Scale, 1 / Display.Scale));
        // At rest the lines stand on whole pixels.
        if (MathF.Abs(matrix.ScaleX - 1) < 0.001f && matrix.SkewX == 0)
            matrix = SKMatrix.CreateTranslation(MathF.Round(matrix.TransX), MathF.Round(matrix.TransY));
        canvas.Save();
        canvas.SetMatrix(in matrix);
        for (var i = 0; i < layout.Lines.Count; i++)
        {
            var corner = CornerOf(i, layout);
            foreach (var run in layout.Lines[i])
            {
                s_paint.Color = context.ToSkia(run.Color is { } own ? own.WithAlpha(own.A * Color.A) : Color);
                if (run.Letters != null)
                    canvas.DrawText(run.Letters, MathF.Round(corner.X) + run.X, MathF.Round(corner.Y + layout.Baseline), s_paint);
            }
        }
        canvas.Restore();
        DrawIcons(context, layout, rect);
    }

    protected internal override void OnDestroyed() => Forget();

    private TextLayout Natural => _natural ??= LayOut(1, float.PositiveInfinity);

    /// <summary>The text as it fits into the rectangle.</summary>
    private TextLayout Layout
    {
        get
        {
            var wanted = (Object.Width, Object.Height, Display.Scale);
            if (_layout != null && _laidOutFor == wanted)
                return _layout;
            if (_laidOutFor.Scale != Display.Scale)
                Forget();
            if (_layout != _natural)
                _layout?.Dispose();
            _laidOutFor = wanted;
            return _layout = Fit(Object.Width * Display.Scale, Object.Height * Display.Scale);
        }
    }

    private TextLayout Fit(float width, float height)
    {
        var shrink = Natural.Width <= 0 || width <= 0 ? 1 : Math.Min(1, (width + 0.5f) / Natural.Width);
        if (shrink == 1)
            return Natural;
        if (!Wraps || shrink >= LittleShrink)
            return LayOut(Math.Max(SmallestShrink, shrink), float.PositiveInfinity);
        for (var size = 1f; ; size *= ShrinkStep)
        {
            var layout = LayOut(size, width);
            if ((layout.Height <= height + 1 && layout.Width <= width + 1) || height <= 0 || size < SmallestShrink)
                return layout;
            layout.Dispose();
        }
    }

    private float MeasureHeight(float width)
    {
        if (_measured.Width != width)
        {
            using var layout = LayOut(1, width * Display.Scale);
            _measured = (width, layout.Height);
        }
        return _measured.Height;
    }

    private List<TextPiece> Pieces
    {
        get
        {
            var pieces = Markup.Parse(Text, Weight);
            return UpperCase ? pieces.ConvertAll(piece => piece with { Text = piece.Text.ToUpperInvariant() }) : pieces;
        }
    }

    private TextLayout LayOut(float shrink, float width) => new(Pieces, FontSize * Display.Scale * shrink, width);

    /// <summary>Where a line begins, in pixels from the upper left corner of the rectangle.</summary>
    private Vector2 CornerOf(int line, TextLayout layout)
    {
        var free = Object.Size * Display.Scale - new Vector2(TextLayout.WidthOf(layout.Lines[line]), layout.Height);
        return new Vector2(free.X * ((int)Alignment % 3) / 2, free.Y * ((int)Alignment / 3) / 2 + line * layout.LinePixels);
    }

    private void DrawIcons(DrawContext context, TextLayout layout, Rect rect)
    {
        for (var i = 0; i < layout.Lines.Count; i++)
        {
            foreach (var run in layout.Lines[i])
            {
                if (run.Sprite == null)
                    continue;
                var corner = CornerOf(i, layout) + new Vector2(run.X, (layout.LinePixels - layout.IconPixels) / 2);
                var size = new Vector2(run.Width, layout.IconPixels) / Display.Scale;
                corner /= Display.Scale;
                context.DrawSprite(run.Sprite, new Rect(rect.Left + corner.X, rect.Top - corner.Y - size.Y, size.X, size.Y), Color.White.WithAlpha(Color.A));
            }
        }
    }

    private void Set<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value))
            return;
        field = value;
        Forget();
        OnAppearanceChanged();
        LayoutQueue.Mark(Object);
    }

    private void Forget()
    {
        if (_layout != _natural)
            _layout?.Dispose();
        _natural?.Dispose();
        _layout = _natural = null;
        _measured = default;
    }
}
