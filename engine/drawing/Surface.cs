using SkiaSharp;

namespace Moonforge.Engine.Drawing;

/// <summary>Something to draw on: a window's memory, or a picture.</summary>
public abstract class Surface : IDisposable
{
    private protected Surface(SKSurface surface, int width, int height)
    {
        Skia = surface;
        Width = width;
        Height = height;
    }

    public int Width { get; }

    public int Height { get; }

    /// <summary>Blue, green, red, alpha: the order that the processor draws fastest.</summary>
    internal const SKColorType PixelOrder = SKColorType.Bgra8888;

    internal SKSurface Skia { get; }

    internal SKCanvas Canvas => Skia.Canvas;

    public virtual void Dispose()
    {
        Skia.Dispose();
        GC.SuppressFinalize(this);
    }
}
