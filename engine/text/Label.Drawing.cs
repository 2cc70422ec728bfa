/*
 * Draws a label's text in layers: rims first if an outline is set, then the letters over them,
 * then the pictures. Draw takes the layout, which is kept until a value, the size or the display
 * scale changes, and hands it to each pass so that they agree on places. PlaceOf gives the start
 * of a run in units with y down; letters go on from there in pixels, pictures in the object's own
 * units with y up.
 */
using System.Numerics;
using Moonforge.Engine.Drawing;
using Moonforge.Engine.Values;
using SkiaSharp;

namespace Moonforge.Engine.Text;

/// <summary>How a label gets into the picture.</summary>
public sealed partial class Label
{
    /// <summary>
    /// A share of the letter size, like the two below: size 32 at a display scale of 2 gives a rim
    /// of 0.16 * 64 = 10.24 pixels.
    /// </summary>
    private const float OutlineWidth = 0.16f;
    private const float UnderlineDepth = 0.12f;
    private const float UnderlineWidth = 0.07f;

    protected internal override void Draw(DrawContext context)
    {
        var layout = Layout;
        if (layout.Runs.Length == 0)
            return;
        var rect = Object.LocalRect;
        // Runs are placed in pixels, so the scale first turns these back into units for the
        // context's matrix.
        var place = Matrix3x2.CreateScale(1 / Display.Scale) * context.PlaceOf(rect);
        // At rest the letters stand on whole pixels.
        if (MathF.Abs(place.M11 - 1) < 0.001f && place.M21 == 0)
            place = Matrix3x2.CreateTranslation(MathF.Round(place.M31), MathF.Round(place.M32));
        if (Outline != null)
            DrawLetters(context, layout, place, OutlineWidth * layout.FontSize * Display.Scale);
        DrawLetters(context, layout, place);
        DrawPictures(context, layout, rect);
    }

    /// <param name="rim">The width of the letters' rims in pixels, to draw these instead.</param>
    private void DrawLetters(DrawContext context, TextLayout layout, Matrix3x2 place, float rim = 0)
    {
        foreach (var run in layout.Runs)
        {
            if (run.Letters == null || run.Width <= 0)
                continue;
            // A run's own colour still fades with the label: alpha 0.5 in a label of 0.5 gives
            // 0.25.
            var color = (rim > 0 ? Outline : run.Piece.Color) is { } own ? own.WithAlpha(own.A * Color.A) : Color;
            DrawRun(context, run, layout, new() { Place = place, Tint = context.Fade(color), Detail = new(rim, 0, 0, 0), IsWhole = true });
        }
    }

    /// <summary>Draws in pixels from the upper left corner of the label. Lines begin on whole ones.</summary>
    private void DrawRun(DrawContext context, TextRun run, TextLayout layout, DrawCall call)
    {
        var corner = PlaceOf(run, layout) * Display.Scale;
        var start = run.X * Display.Scale;
        // The run's offset is left out of the rounding, so that runs of one line share its start:
        // corner 20.7 less 10.3 rounds to 10, and the run begins at 20.3.
        var line = new Vector2(MathF.Round(corner.X - start), MathF.Round(corner.Y + layout.Rise * Display.Scale));
        var rim = call.Detail.X;
        // The exact 1 can be asked for because Draw replaces a nearly unscaled matrix with a pure
        // translation.
        var isAtRest = call.Place is { M11: 1, M12: 0 } && rim == 0;
        if (isAtRest && run.Settle(call.Tint, Display.Scale) is { } raster)
        {
            context.Copy(raster, line + call.Place.Translation);
        }
        else
        {
            var reach = run.Letters!.Bounds;
            reach.Offset(line.X + start, line.Y);
            call.Paint = Paintings.Write;
            call.What = run.Letters;
            call.Detail = new(rim, line.X + start, line.Y, 0);
            context.Add(call, call.Place.Reach(SKRect.Inflate(reach, rim, rim)));
        }
        if (!run.Piece.IsUnderlined)
            return;
        call.Paint = Paintings.Fill;
        var letters = layout.FontSize * Display.Scale;
        call.Area = SKRect.Create(line.X + start, line.Y + UnderlineDepth * letters, run.Width * Display.Scale, UnderlineWidth * letters);
        context.Add(call, call.Place.Reach(SKRect.Inflate(call.Area, rim, rim)));
    }

    private void DrawPictures(DrawContext context, TextLayout layout, Rect rect)
    {
        foreach (var run in layout.Runs)
        {
            if (run.Piece.Sprite == null)
                continue;
            var place = PlaceOf(run, layout);
            var height = TextLayout.IconSize(layout.FontSize);
            // The rectangle wants its lower edge, with y up: a middle 20 below a top of 50, at
            // height 10, gives 25.
            var area = new Rect(rect.Left + place.X, rect.Top - place.Y - height / 2, run.Width, height);
            context.DrawSprite(run.Piece.Sprite, area, Color.White.WithAlpha(Color.A));
        }
    }

    /// <summary>The start of a run, on the middle of its line: from the upper left corner of the label, y down.</summary>
    private Vector2 PlaceOf(TextRun run, TextLayout layout)
    {
        // Alignment counts three to a row: 5 is column 2, row 1, so all the free width and half
        // the free height go before the text.
        var free = Object.Size - new Vector2(layout.WidthOf(run.Line), layout.Height);
        return new Vector2(
            free.X * ((int)Alignment % 3) / 2 + run.X, free.Y * ((int)Alignment / 3) / 2 + layout.MiddleOf(run.Line));
    }
}
