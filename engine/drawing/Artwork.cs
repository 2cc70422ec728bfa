using System.Numerics;
using System.Xml;
using Moonforge.Engine.Assets;
using Moonforge.Engine.Logging;
using SkiaSharp;
using Svg.Skia;

namespace Moonforge.Engine.Drawing;

/// <summary>The vectors behind a sprite, read from the file when they are first needed, on any thread.</summary>
internal sealed class Artwork
{
    /// <summary>The longer side, in pixels, that the picture in which a part's edges are looked for has at most.</summary>
    private const int ProbeSize = 512;

    private readonly Lazy<SKPicture> _picture;
    private readonly SKRect? _region;
    private string? _failure;

    /// <param name="path">The file; the placeholder is drawn without one.</param>
    /// <param name="part">A named group that is shown in place of those beside it.</param>
    public Artwork(string? path, string? part = null) => _picture = new Lazy<SKPicture>(() => Load(path, part));

    private Artwork(SKPicture picture, SKRect? region = null)
    {
        _picture = new Lazy<SKPicture>(picture);
        _region = region;
        Size = region is { } part ? new Vector2(part.Width, part.Height) : default;
    }

    /// <summary>The size of a part in units.</summary>
    public Vector2 Size { get; }

    /// <summary>Something that nobody overlooks, for pictures that aren't there.</summary>
    public static Artwork Placeholder { get; } = new(DrawPlaceholder());

    /// <summary>A part of a figure, cut to its edges; null when nothing of it can be seen.</summary>
    public static Artwork? OfPart(string svg, Vector2 figureSize, out Vector2 corner)
    {
        corner = default;
        using var reader = XmlReader.Create(new StringReader(svg), SvgHeader.Settings);
        var picture = Read(reader);
        var region = FindEdges(picture);
        if (region.IsEmpty)
            return null;
        corner = new Vector2(region.Left, figureSize.Y - region.Bottom);
        return new Artwork(picture, region);
    }

    /// <summary>Reads the file now. Safe on any thread.</summary>
    public void Load() => _ = _picture.Value;

    /// <summary>Logs, once, why the file could not be read.</summary>
    public void TellFailure()
    {
        if (_failure != null)
            Log.Error(_failure);
        _failure = null;
    }

    /// <summary>Draws the picture so that it fills a size in pixels; a negative one mirrors it.</summary>
    public void Draw(SKCanvas canvas, float width, float height, SKPaint? paint = null)
    {
        var picture = _picture.Value;
        var region = _region ?? picture.CullRect;
        canvas.Scale(width / region.Width, height / region.Height);
        canvas.Translate(-region.Left, -region.Top);
        canvas.DrawPicture(picture, paint);
    }

    private SKPicture Load(string? path, string? part)
    {
        try
        {
            if (path != null)
            {
                using var reader = part == null ? XmlReader.Create(path, SvgHeader.Settings) : SvgParts.Show(path, part);
                return Read(reader);
            }
        }
        catch (Exception failure)
        {
            _failure = SvgHeader.Describe(failure, path!);
        }
        return DrawPlaceholder();
    }

    private static SKPicture Read(XmlReader reader)
    {
        using var svg = new SKSvg();
        var picture = svg.Load(reader) ?? throw new FormatException("The file holds no picture.");
        // A copy that outlives the reader, which holds much more than the picture.
        using var recorder = new SKPictureRecorder();
        recorder.BeginRecording(picture.CullRect).DrawPicture(picture);
        return recorder.EndRecording();
    }

    private static SKRect FindEdges(SKPicture picture)
    {
        var size = picture.CullRect;
        // A power of two, so that edges on whole units stay there.
        var scale = MathF.Pow(2, MathF.Floor(MathF.Log2(ProbeSize / Math.Max(size.Width, size.Height))));
        using var bitmap = new SKBitmap(new SKImageInfo(
            (int)Math.Ceiling(size.Width * scale), (int)Math.Ceiling(size.Height * scale), SKColorType.Alpha8, SKAlphaType.Premul));
        using (var canvas = new SKCanvas(bitmap))
        {
            canvas.Scale(scale);
            canvas.DrawPicture(picture);
        }
        var alpha = bitmap.GetPixelSpan();
        int left = bitmap.Width, top = bitmap.Height, right = 0, bottom = 0;
        for (var y = 0; y < bitmap.Height; y++)
        {
            var row = alpha.Slice(y * bitmap.RowBytes, bitmap.Width);
            var first = row.IndexOfAnyExcept((byte)0);
            if (first < 0)
                continue;
            left = Math.Min(left, first);
            right = Math.Max(right, row.LastIndexOfAnyExcept((byte)0) + 1);
            top = Math.Min(top, y);
            bottom = y + 1;
        }
        return right == 0 ? SKRect.Empty : new SKRect(left / scale, top / scale, right / scale, bottom / scale);
    }

    private static SKPicture DrawPlaceholder()
    {
        using var recorder = new SKPictureRecorder();
        var canvas = recorder.BeginRecording(new SKRect(0, 0, 64, 64));
        using var paint = new SKPaint { Color = new SKColor(0xFF, 0x2D, 0xD4), IsAntialias = true };
        canvas.DrawRoundRect(0, 0, 64, 64, 8, 8, paint);
        paint.Color = SKColors.Black;
        paint.StrokeWidth = 6;
        canvas.DrawLine(14, 14, 50, 50, paint);
        canvas.DrawLine(50, 14, 14, 50, paint);
        return recorder.EndRecording();
    }
}
