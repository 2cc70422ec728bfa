namespace Moonforge.Engine.Drawing;

/// <summary>A picture in memory that a camera draws and an image shows.</summary>
public sealed class RenderTexture(int width, int height) : IDisposable
{
    public int Width { get; } = width;

    public int Height { get; } = height;

    public void Dispose() { }
}
