using System.Numerics;
using Moonforge.Engine.Drawing;
using Moonforge.Engine.Values;
using SkiaSharp;

namespace Moonforge.Engine.Text;

/// <summary>How a label gets into the picture.</summary>
public sealed partial class Label
{
    private const float OutlineWidth = 0.16f;
    private const float UnderlineDepth = 0.12f;
    private const float UnderlineWidth = 0.07f;

    private static readonly SKPaint s_fill = new() { IsAntialias = true };
    private static readonly SKPaint s_outline = new() { IsAntialias = true, IsStroke = true, StrokeJoin = SKStrokeJoin.Round };

    protected internal override void Draw(DrawContext context)
    {
        var layout = Layout;
        if (layout.Runs.Length == 0)
            return;
        var rect = Object.LocalRect;
        var matrix = context.PixelMatrix(rect).PreConcat(SKMatrix.CreateScale(1 / Display.Scale, 1 / Display.Scale));
        // At rest the letters stand on whole pixels.
        if (MathF.Abs(matrix.ScaleX - 1) < 0.001f && matrix.SkewX == 0)
            matrix = SKMatrix.CreateTranslation(MathF.Round(matrix.TransX), MathF.Round(matrix.TransY));
        context.Canvas.SetMatrix(in matrix);
        if (Outline is { } outline)
        {
            s_outline.Color = context.ToSkia(outline.WithAlpha(outline.A * Color.A));
            s_outline.StrokeWidth = OutlineWidth * layout.FontSize * Display.Scale;
            DrawLetters(context, layout, s_outline);
        }
        DrawLetters(context, layout, s_fill);
        context.Canvas.ResetMatrix();
        DrawPictures(context, layout, rect);
    }

    private void DrawLetters(DrawContext context, TextLayout layout, SKPaint paint)
    {
        foreach (var run in layout.Runs)
        {
            var shown = run.WidthOf(ShownCharacters, layout.FontSize);
            if (run.Letters == null || shown <= 0)
                continue;
            if (paint == s_fill)
                paint.Color = context.ToSkia(run.Piece.Color is { } own ? own.WithAlpha(own.A * Color.A) : Color);
            if (shown == run.Width)
            {
                DrawRun(context.Canvas, run, layout, paint);
                continue;
            }
            context.Canvas.Save();
            var place = PlaceOf(run, layout) * Display.Scale;
            var height = 2 * layout.FontSize * Display.Scale;
            context.Canvas.ClipRect(SKRect.Create(place.X, place.Y - height / 2, shown * Display.Scale, height));
            DrawRun(context.Canvas, run, layout, paint);
            context.Canvas.Restore();
        }
    }

    /// <summary>Draws in pixels from the upper left corner of the label. Lines begin on whole ones.</summary>
    private void DrawRun(SKCanvas canvas, TextRun run, TextLayout layout, SKPaint paint)
    {
        var place = PlaceOf(run, layout) * Display.Scale;
        var start = run.X * Display.Scale;
        var x = MathF.Round(place.X - start) + start;
        var foot = MathF.Round(place.Y + layout.Rise * Display.Scale);
        canvas.DrawText(run.Letters, x, foot, paint);
        var letters = layout.FontSize * Display.Scale;
        if (run.Piece.IsUnderlined)
            canvas.DrawRect(x, foot + UnderlineDepth * letters, run.Width * Display.Scale, UnderlineWidth * letters, paint);
    }

    private void DrawPictures(DrawContext context, TextLayout layout, Rect rect)
    {
        foreach (var run in layout.Runs)
        {
            if (run.Piece.Sprite == null || run.Start >= ShownCharacters)
                continue;
            var place = PlaceOf(run, layout);
            var height = TextLayout.IconSize(layout.FontSize);
            var area = new Rect(rect.Left + place.X, rect.Top - place.Y - height / 2, run.Width, height);
            context.DrawSprite(run.Piece.Sprite, area, Color.White.WithAlpha(Color.A));
        }
    }

    /// <summary>The start of a run, on the middle of its line: from the upper left corner of the label, y down.</summary>
    private Vector2 PlaceOf(TextRun run, TextLayout layout)
    {
        var free = Object.Size - new Vector2(layout.WidthOf(run.Line), layout.Height);
        return new Vector2(
            free.X * ((int)Alignment % 3) / 2 + run.X, free.Y * ((int)Alignment / 3) / 2 + layout.MiddleOf(run.Line));
    }
}
