using System.Numerics;
using Moonforge.Engine.Scene;
using SkiaSharp;

namespace Moonforge.Engine.Drawing;

/// <summary>Makes the picture of the scene: what cameras show in pictures first, then the window, canvas after canvas.</summary>
public static class Renderer
{
    private static readonly TreeDrawer s_drawer = new();

    /// <summary>How many bytes the pixels of sprites may take before those not seen for a while go; by default more in a larger window.</summary>
    public static long? SpriteMemoryLimit { get => RasterStore.Limit; set => RasterStore.Limit = value; }

    public static long SpriteMemory => RasterStore.Bytes;

    /// <summary>Draws the scene if anything has changed since the last call, and tells whether it did.</summary>
    public static bool Draw(Surface surface)
    {
        if (!Redraw.Take())
            return false;
        foreach (var camera in Camera.InOrder)
        {
            if (camera.Target != null && camera.Blur > 0)
                camera.Blurred!.Draw(camera, camera.Target);
            else if (camera.Target != null)
                DrawNow(camera, camera.Target);
        }
        var canvas = surface.BeginDrawing();
        do
            DrawColumn(surface, canvas);
        while (RasterStore.MakeMissing());
        Surroundings.Draw(surface, canvas);
        RasterStore.EndFrame();
        return true;
    }

    /// <summary>Blurs a little picture on another thread, so that the first large one is made as fast as the others.</summary>
    public static Task PreloadBlur() => Task.Run(() =>
    {
        using var picture = new RenderTexture(64, 64);
        picture.BeginDrawing();
        using var small = Blurring.Small(picture, new SKRectI(0, 0, 64, 64), sigma: 8);
        Blurring.Enlarge(small, 64, 64).Dispose();
    });

    /// <summary>Draws what a camera sees into a picture, now.</summary>
    public static void DrawNow(Camera camera, RenderTexture target)
    {
        var canvas = target.BeginDrawing();
        var middle = new Vector2(target.Width, target.Height) / 2;
        do
        {
            canvas.Clear(SKColors.Transparent);
            foreach (var shown in CanvasList.All)
            {
                if (shown.IsSorted && shown.DrawingCamera == camera)
                    DrawCanvas(shown, target, canvas, middle, target.Width / Display.ReferenceWidth);
            }
        }
        while (RasterStore.MakeMissing());
    }

    private static void DrawColumn(Surface surface, SKCanvas canvas)
    {
        var column = Display.Column;
        var middle = new Vector2(column.Center.X, surface.Height - column.Center.Y);
        canvas.Save();
        canvas.ClipRect(SKRect.Create(column.X, surface.Height - column.Top, column.Width, column.Height));
        s_drawer.Clear(canvas, SKColors.Black);
        var shown = Canvas.InOrder;
        for (var i = 0; i < shown.Count; i++)
            DrawCanvas(shown[i], surface, canvas, middle, Display.Scale);
        s_drawer.End();
        canvas.Restore();
    }

    private static void DrawCanvas(Canvas shown, Surface surface, SKCanvas canvas, Vector2 middle, float scale)
    {
        var view = Matrix3x2.CreateTranslation(-(shown.DrawingCamera?.Object.Position ?? Vector2.Zero))
            * Matrix3x2.CreateScale(scale, -scale)
            * Matrix3x2.CreateTranslation(middle);
        s_drawer.Begin(surface, canvas, view, scale);
        s_drawer.Draw(shown.Object);
    }
}
