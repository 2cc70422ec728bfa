using System.Runtime.CompilerServices;
using SkiaSharp;

namespace Moonforge.Engine.Drawing;

/// <summary>
/// The ways in which things get into the picture. Sprites go by hand, several times as fast as by Skia, which does the rest
/// and all that has soft edges.
/// </summary>
internal static unsafe class Paintings
{
    public static readonly SKSamplingOptions Smooth = new(SKFilterMode.Linear);

    private static readonly SKPaint s_pen = new() { IsAntialias = true, StrokeJoin = SKStrokeJoin.Round };
    private static readonly SKPaint s_pie = new() { IsAntialias = true };
    private static readonly SKPaint s_copy = new();

    /// <summary>A raster on whole pixels.</summary>
    public static void Copy(Surface on, in DrawCall call, SKRectI clip)
    {
        if (call.Edge == null)
            RunCopy.Draw((Raster)call.What!, on.Pixels, on.Stride, clip, (int)call.Place.M31, (int)call.Place.M32, call.Tint.A);
        else
            DrawImage(on, call, clip, ((Raster)call.What!).Image!, ((Raster)call.What).Area, isSmooth: false);
    }

    /// <summary>A raster that is turned, scaled or tinted.</summary>
    public static void CopySmoothly(Surface on, in DrawCall call, SKRectI clip)
    {
        if (call.Edge == null)
            SmoothCopy.Draw((Raster)call.What!, on.Pixels, on.Stride, clip, call.Place, call.Tint);
        else
            DrawImage(on, call, clip, ((Raster)call.What!).Image!, ((Raster)call.What).Area, isSmooth: true);
    }

    /// <summary>
    /// A raster on one side of a line only, with a smooth edge. The detail has a point of the line, its angle clockwise from the
    /// right, and 1 for the side before it or -1 for the one behind.
    /// </summary>
    public static void CutQuarter(Surface on, in DrawCall call, SKRectI clip)
    {
        var (point, alpha, part) = (call.Detail, call.Tint.A, call);
        var (right, down) = (MathF.Sin(point.Z) * point.W, -MathF.Cos(point.Z) * point.W);
        for (var y = clip.Top; y < clip.Bottom; y++)
        {
            var inside = (y + 0.5f - point.Y) * down + (0.5f - point.X) * right + 0.5f;
            for (int x = clip.Left, end; x < clip.Right; x = end)
            {
                part.Tint.A = AlphaAt(x);
                for (end = x + 1; end < clip.Right && AlphaAt(end) == part.Tint.A; end++) { }
                if (part.Tint.A > 0)
                    Copy(on, part, new SKRectI(x, y, end, y + 1));
            }

            byte AlphaAt(int x) => (byte)(Math.Clamp(inside + x * right, 0, 1) * alpha);
        }
    }

    /// <summary>A picture over the area; one that doesn't fit is whole.</summary>
    public static void Show(Surface on, in DrawCall call, SKRectI clip) =>
        DrawImage(on, call, clip, (SKImage)call.What!, call.Area, call.IsWhole);

    /// <summary>The area in a colour, or its rim when there is a width of the pen in the detail.</summary>
    public static void Fill(Surface on, in DrawCall call, SKRectI clip)
    {
        if (!call.IsWhole && call.Place.IsIdentity)
        {
            RunCopy.Fill((uint)SKPMColor.PreMultiply(call.Tint.ToSkia()), on.Pixels, on.Stride, clip);
            return;
        }
        var canvas = Begin(on, call, clip);
        canvas.DrawRect(call.Area, PenFor(call));
        canvas.Restore();
    }

    /// <summary>Letters, or their rims. The detail has the width of the pen and the place.</summary>
    public static void Write(Surface on, in DrawCall call, SKRectI clip)
    {
        var canvas = Begin(on, call, clip);
        canvas.DrawText((SKTextBlob)call.What!, call.Detail.Y, call.Detail.Z, PenFor(call));
        canvas.Restore();
    }

    /// <summary>A piece of a raster, as of a pie: the detail has its middle, where it begins and how far it goes, in degrees.</summary>
    public static void CutPie(Surface on, in DrawCall call, SKRectI clip)
    {
        var canvas = Begin(on, call, clip);
        s_pie.Shader = ((Raster)call.What!).Shader;
        s_pie.Color = SKColors.White.WithAlpha(call.Tint.A);
        // Large enough to hold the corners.
        var reach = call.Area.Width + call.Area.Height;
        var (x, y, start, sweep) = (call.Detail.X, call.Detail.Y, call.Detail.Z, call.Detail.W);
        canvas.DrawArc(SKRect.Create(x - reach, y - reach, 2 * reach, 2 * reach), start, sweep, useCenter: true, s_pie);
        canvas.Restore();
    }

    /// <summary>A band of light on a raster: the detail has its upper left end, its width and its strength.</summary>
    public static void Shine(Surface on, in DrawCall call, SKRectI clip)
    {
        var (x, y, width, strength) = (call.Detail.X, call.Detail.Y, call.Detail.Z, call.Detail.W);
        var light = SKColors.White.WithAlpha((byte)(strength * 255));
        var dark = light.WithAlpha(0);
        using var band = SKShader.CreateLinearGradient(
            new SKPoint(x, y), new SKPoint(x + width, y + width / 4), [dark, light, dark], SKShaderTileMode.Clamp);
        using var shader = SKShader.CreateCompose(((Raster)call.What!).Shader, band, SKBlendMode.SrcIn);
        using var paint = new SKPaint { Shader = shader, Color = SKColors.White.WithAlpha(call.Tint.A) };
        var canvas = Begin(on, call, clip);
        canvas.DrawRect(call.Area, paint);
        canvas.Restore();
    }

    /// <summary>The same on whole pixels. Buildings shine for hours, and Skia takes ten times as long for it.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public static void ShineAtRest(Surface on, in DrawCall call, SKRectI clip)
    {
        if (call.Edge != null)
        {
            Shine(on, call, clip);
            return;
        }
        var (raster, place, band) = ((Raster)call.What!, call.Place, call.Detail);
        var step = 2 / (band.Z * 17 / 16);
        var strength = band.W * call.Tint.A / 255;
        for (var y = clip.Top; y < clip.Bottom; y++)
        {
            var row = (y + 0.5f - place.M32) * place.M22;
            var source = raster.Pixels + (int)row * raster.Width;
            var target = on.Pixels + y * on.Stride;
            for (var x = clip.Left; x < clip.Right; x++)
            {
                var column = (x + 0.5f - place.M31) * place.M11;
                // 0 in the middle of the band, 1 at its edges.
                var distance = Math.Abs((column - band.X + (row - band.Y) / 4) * step - 1);
                var alpha = (uint)((source[(int)column] >> 24) * strength * Math.Max(0, 1 - distance) + 0.5f);
                if (alpha == 0)
                    continue;
                uint below = target[x], rest = 256 - alpha - (alpha >> 7);
                target[x] = alpha * 0x01010101 + ((below & 0x00FF00FF) * rest >> 8 & 0x00FF00FF) + ((below >> 8 & 0x00FF00FF) * rest & 0xFF00FF00);
            }
        }
    }

    /// <summary>The vectors of a sprite, in the size of the area.</summary>
    public static void DrawVectors(Surface on, in DrawCall call, SKRectI clip)
    {
        var canvas = Begin(on, call, clip);
        ((Artwork)call.What!).Draw(canvas, call.Area.Width, call.Area.Height, CopyPaint(call));
        canvas.Restore();
    }

    /// <summary>Gives a canvas on which only the clip can be drawn on, to be restored afterwards.</summary>
    public static SKCanvas Begin(Surface on, in DrawCall call, SKRectI clip)
    {
        on.Canvas.Save();
        on.Canvas.ClipRect(clip);
        call.Edge?.Clip(on.Canvas);
        on.Canvas.SetMatrix(call.Place.ToSkia());
        return on.Canvas;
    }

    /// <summary>Draws pictures in the call's colours.</summary>
    public static SKPaint CopyPaint(in DrawCall call)
    {
        s_copy.Color = SKColors.White.WithAlpha(call.Tint.A);
        s_copy.ColorFilter = ColorFilters.Get(call.Tint with { A = 255 }, call.Grey);
        return s_copy;
    }

    private static void DrawImage(Surface on, in DrawCall call, SKRectI clip, SKImage image, SKRect area, bool isSmooth)
    {
        var canvas = Begin(on, call, clip);
        canvas.DrawImage(image, area, isSmooth ? Smooth : SKSamplingOptions.Default, CopyPaint(call));
        canvas.Restore();
    }

    private static SKPaint PenFor(in DrawCall call)
    {
        s_pen.Color = call.Tint.ToSkia();
        s_pen.StrokeWidth = call.Detail.X;
        s_pen.IsStroke = call.Detail.X > 0;
        return s_pen;
    }
}
