using SkiaSharp;

namespace Moonforge.Engine.Drawing;

/// <summary>The memory that a window shows. Its pixels are blue, green, red and one byte that is ignored.</summary>
public sealed unsafe class WindowSurface : Surface
{
    private readonly SKSurface _surface;

    /// <param name="pixels">The upper left pixel.</param>
    /// <param name="pitch">The bytes from one line to the next.</param>
    public WindowSurface(nint pixels, int width, int height, int pitch)
        : base(width, height)
    {
        _surface = SKSurface.Create(new SKImageInfo(width, height, PixelOrder, SKAlphaType.Opaque), pixels, pitch);
        Pixels = (uint*)pixels;
        Stride = pitch / 4;
        Canvas = _surface.Canvas;
    }

    public override void Dispose() => _surface.Dispose();
}
