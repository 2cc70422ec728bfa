using SkiaSharp;

namespace Moonforge.Engine.Drawing;

/// <summary>Something to draw on: a window's memory, or a picture.</summary>
public abstract unsafe class Surface(int width, int height) : IDisposable
{
    /// <summary>Blue, green, red, alpha: the order that the processor draws fastest.</summary>
    internal const SKColorType PixelOrder = SKColorType.Bgra8888;

    public int Width { get; } = width;

    public int Height { get; } = height;

    internal SKRectI Area => new(0, 0, Width, Height);

    /// <summary>The first pixel, for what is drawn without the canvas.</summary>
    internal uint* Pixels { get; private protected set; }

    /// <summary>The pixels from one line to the next.</summary>
    internal int Stride { get; private protected set; }

    /// <summary>Where the scene's last picture differed from the one before.</summary>
    internal Changes Changes { get; } = new(width, height);

    /// <summary>For what isn't drawn by hand. Whoever changes its state restores it.</summary>
    internal SKCanvas Canvas { get; private protected set; } = null!;

    /// <summary>Comes before anything is drawn. What was drawn before is still there.</summary>
    internal virtual SKCanvas BeginDrawing() => Canvas;

    /// <summary>Gives an area one colour.</summary>
    internal void Fill(SKRectI area, SKColor color)
    {
        for (var y = area.Top; y < area.Bottom; y++)
            new Span<uint>(Pixels + y * Stride + area.Left, area.Width).Fill((uint)color);
    }

    public abstract void Dispose();
}
