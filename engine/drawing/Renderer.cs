using System.Numerics;
using Moonforge.Engine.Scene;
using Moonforge.Engine.Time;
using SkiaSharp;

namespace Moonforge.Engine.Drawing;

/// <summary>Makes the picture of the scene: what cameras show in pictures first, then the window, canvas after canvas.</summary>
public static class Renderer
{
    private const double SecondsBetweenBlurs = 0.25;

    private static readonly TreeDrawer s_drawer = new();
    private static RenderTexture? s_sharp;

    /// <summary>How many bytes the pixels of sprites may take before those not seen for a while go.</summary>
    public static long SpriteMemoryLimit { get => RasterStore.Limit; set => RasterStore.Limit = value; }

    public static long SpriteMemory => RasterStore.Bytes;

    /// <summary>Draws the scene if anything has changed since the last call, and tells whether it did.</summary>
    public static bool Draw(Surface surface)
    {
        if (!Redraw.Take())
            return false;
        foreach (var camera in Camera.InOrder)
        {
            if (camera.Target != null)
                DrawPicture(camera, camera.Target);
        }
        var canvas = surface.BeginDrawing();
        do
            DrawColumn(surface, canvas);
        while (RasterStore.MakeMissing());
        if (!Surroundings.Draw(surface, canvas))
            Redraw.Request();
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

    private static void DrawPicture(Camera camera, RenderTexture target)
    {
        if (camera.Blur <= 0)
        {
            DrawNow(camera, target);
            return;
        }
        if (Clock.RealTime < camera.BlurDue)
        {
            // What has changed must be seen in the end, even when nothing else happens.
            Redraw.Request();
            return;
        }
        camera.BlurDue = Clock.RealTime + SecondsBetweenBlurs;
        DrawBlurred(camera, target);
    }

    /// <summary>The picture is drawn as large as the window, so that all sprites are at hand in their sizes.</summary>
    private static void DrawBlurred(Camera camera, RenderTexture target)
    {
        int width = (int)Display.Column.Width, height = (int)Display.Column.Height;
        if (s_sharp == null || s_sharp.Width != width || s_sharp.Height != height)
        {
            s_sharp?.Dispose();
            s_sharp = new RenderTexture(width, height);
        }
        DrawNow(camera, s_sharp);
        using var small = Blurring.Small(s_sharp, new SKRectI(0, 0, width, height), camera.Blur * Display.Scale);
        target.Picture = Blurring.Enlarge(small, width, height);
    }
}
