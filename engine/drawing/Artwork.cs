using System.Text;
using System.Xml;
using Moonforge.Engine.Assets;
using Moonforge.Engine.Logging;
using SkiaSharp;
using Svg;
using Svg.Model;
using Svg.Skia;

namespace Moonforge.Engine.Drawing;

/// <summary>The vectors behind a sprite, read from the file when they are first needed, on any thread.</summary>
internal sealed class Artwork
{
    /// <summary>A picture may not open other files, nor fetch anything.</summary>
    private static readonly SvgParameters s_parameters = new(null, null)
    {
        LoadOptions = new SvgDocumentLoadOptions { ExternalResources = SvgExternalResourcePolicy.SameDocumentAndDataOnly },
    };

    private readonly Lazy<SKPicture> _picture;
    private string? _failure;

    /// <param name="path">The file; the placeholder is drawn without one.</param>
    /// <param name="open">Gives what is to be drawn of the file; without it, all is.</param>
    public Artwork(string? path, Func<XmlReader>? open = null) => _picture = new Lazy<SKPicture>(() => Load(path, open));

    private Artwork(SKPicture picture) => _picture = new Lazy<SKPicture>(picture);

    /// <summary>Something that nobody overlooks, for pictures that aren't there.</summary>
    public static Artwork Placeholder { get; } = new(DrawPlaceholder());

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
        var region = picture.CullRect;
        canvas.Scale(width / region.Width, height / region.Height);
        canvas.Translate(-region.Left, -region.Top);
        canvas.DrawPicture(picture, paint);
    }

    private SKPicture Load(string? path, Func<XmlReader>? open)
    {
        try
        {
            if (path != null)
            {
                using var reader = open?.Invoke() ?? new DataXmlReader(path);
                return Read(reader);
            }
        }
        catch (Exception failure)
        {
            _failure = FileException.From(failure, path!).Message;
        }
        return DrawPlaceholder();
    }

    private static SKPicture Read(XmlReader reader)
    {
        reader.MoveToContent();
        using var text = new MemoryStream(Encoding.UTF8.GetBytes(reader.ReadOuterXml()));
        using var svg = new SKSvg();
        var picture = svg.Load(text, s_parameters) ?? throw new FormatException("The file holds no picture.");
        // A copy that outlives the reader, which holds much more than the picture.
        using var recorder = new SKPictureRecorder();
        recorder.BeginRecording(picture.CullRect).DrawPicture(picture);
        return recorder.EndRecording();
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
