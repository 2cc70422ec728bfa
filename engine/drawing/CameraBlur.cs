using SkiaSharp;

namespace Moonforge.Engine.Drawing;

/// <summary>What a camera sees, out of focus.</summary>
internal sealed class CameraBlur
{
    private readonly SlowPicture _soft = new(secondsBetween: 0.25);
    private RenderTexture? _sharp;

    /// <summary>The next picture is made at once.</summary>
    public void Restart() => _soft.Restart();

    public void Draw(Camera camera, RenderTexture target)
    {
        if (_soft.IsDue)
            Begin(camera);
        if (_soft.Take() is { } picture)
            target.Picture = picture;
    }

    /// <summary>The sharp picture is as large as the window's, so that all sprites are at hand in their sizes.</summary>
    private void Begin(Camera camera)
    {
        _soft.Finish();
        int width = (int)Display.Column.Width, height = (int)Display.Column.Height;
        if (_sharp == null || _sharp.Width != width || _sharp.Height != height)
        {
            _sharp?.Dispose();
            _sharp = new RenderTexture(width, height);
        }
        Renderer.DrawNow(camera, _sharp);
        var (sharp, sigma) = (_sharp, camera.Blur * Display.Scale);
        _soft.Begin(() =>
        {
            using var small = Blurring.Small(sharp, new SKRectI(0, 0, width, height), sigma);
            return Blurring.Enlarge(small, width, height);
        });
    }
}
