using SkiaSharp;

namespace Moonforge.Engine.Drawing;

/// <summary>The memory that a window shows. Its pixels are blue, green, red and one byte that is ignored.</summary>
/// <param name="pixels">The upper left pixel.</param>
/// <param name="pitch">The bytes from one line to the next.</param>
public sealed class WindowSurface(nint pixels, int width, int height, int pitch)
    : Surface(SKSurface.Create(new SKImageInfo(width, height, PixelOrder, SKAlphaType.Opaque), pixels, pitch), width, height);
