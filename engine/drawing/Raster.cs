using SkiaSharp;

namespace Moonforge.Engine.Drawing;

/// <summary>
/// A sprite in pixels, ready to be copied into the picture, cut to what can be seen of it and one empty pixel around that.
/// </summary>
internal sealed unsafe class Raster : IDisposable
{
    private SKShader? _shader;

    /// <param name="image">None when nothing of the sprite can be seen.</param>
    /// <param name="isFull">Whether nothing shows through.</param>
    public Raster(SKImage? image, int left, int top, bool isFull)
    {
        IsFull = isFull;
        Image = image;
        Left = left;
        Top = top;
        if (image == null)
            return;
        Width = image.Width;
        Height = image.Height;
        using var pixels = image.PeekPixels();
        Pixels = (uint*)pixels.GetPixels();
        Runs = RunCopy.Find(Pixels, Width, Height);
    }

    public SKImage? Image { get; }

    public int Width { get; }

    public int Height { get; }

    /// <summary>Where the cut picture begins, from the sprite's upper left corner.</summary>
    public int Left { get; }

    public int Top { get; }

    /// <summary>Its own pixels.</summary>
    public SKRectI Area => new(0, 0, Width, Height);

    public bool IsFull { get; }

    /// <summary>The first pixel; one line follows the other without a gap.</summary>
    public uint* Pixels { get; }

    /// <summary>Where it is empty, full or neither; see <see cref="RunCopy"/>.</summary>
    public int[] Runs { get; } = [];

    /// <summary>The pixels and what it takes to keep them.</summary>
    public int Bytes => 1024 + Runs.Length * 4 + Width * Height * 4;

    /// <summary>The frame in which it was last needed.</summary>
    public int LastUsed { get; set; }

    /// <summary>For areas that aren't rectangles, made when first needed.</summary>
    public SKShader Shader => _shader ??= Image!.ToShader(SKShaderTileMode.Clamp, SKShaderTileMode.Clamp, Paintings.Smooth);

    public void Dispose()
    {
        _shader?.Dispose();
        Image?.Dispose();
    }
}
