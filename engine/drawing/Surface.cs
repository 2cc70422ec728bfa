using SkiaSharp;

namespace Moonforge.Engine.Drawing;

/// <summary>Something to draw on: a window's memory, or a picture.</summary>
public abstract unsafe class Surface(int width, int height) : IDisposable
{
    /// <summary>Blue, green, red, alpha: the order that the processor draws fastest.</summary>
    internal const SKColorType PixelOrder = SKColorType.Bgra8888;

    public int Width { get; } = width;

    public int Height { get; } = height;

    /// <summary>The first pixel, for what is drawn without the canvas; null where there is no memory to draw in.</summary>
    internal uint* Pixels { get; private protected set; }

    /// <summary>The pixels from one line to the next.</summary>
    internal int Stride { get; private protected set; }

    internal abstract SKCanvas BeginDrawing();

    public abstract void Dispose();
}
