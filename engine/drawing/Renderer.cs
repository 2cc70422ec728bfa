using System.Numerics;
using Moonforge.Engine.Scene;
using SkiaSharp;

namespace Moonforge.Engine.Drawing;

/// <summary>Makes the picture of the scene: what cameras show in pictures first, then the window, canvas after canvas.</summary>
public static class Renderer
{
    private static readonly TreeDrawer s_drawer = new();

    /// <summary>How many bytes the pixels of sprites may take before those not seen for a while go; a large window keeps more.</summary>
    public static long SpriteMemoryLimit { get => RasterStore.Limit; set => RasterStore.Limit = value; }

    public static long SpriteMemory => RasterStore.Bytes;

    /// <summary>
    /// Draws what has changed in the scene since the last call, and tells whether anything has. The surface's
    /// <see cref="Surface.Changes"/> say where.
    /// </summary>
    public static bool Draw(Surface surface)
    {
        if (!Redraw.Take())
            return false;
        foreach (var camera in Camera.Active)
        {
            if (camera.Target != null && camera.Blur > 0)
                camera.Blurred!.Draw(camera, camera.Target);
            else if (camera.Target != null)
                DrawNow(camera, camera.Target);
        }
        var column = Display.Column;
        var area = SKRectI.Create((int)column.X, surface.Height - (int)column.Top, (int)column.Width, (int)column.Height);
        do
        {
            s_drawer.Begin(area.And(surface.Area));
            var shown = Canvas.InOrder;
            for (var i = 0; i < shown.Count; i++)
                DrawCanvas(shown[i], new Vector2(column.Center.X, surface.Height - column.Center.Y), Display.Scale);
        }
        while (RasterStore.MakeMissing());
        var isNew = s_drawer.Paint(surface, SKColors.Black) | Surroundings.Draw(surface);
        RasterStore.EndFrame();
        return isNew;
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
        do
        {
            s_drawer.Begin(target.Area);
            foreach (var shown in CanvasList.All)
            {
                if (shown.IsSorted && shown.DrawingCamera == camera)
                    DrawCanvas(shown, new Vector2(target.Width, target.Height) / 2, target.Width / Display.ReferenceWidth);
            }
        }
        while (RasterStore.MakeMissing());
        s_drawer.Paint(target, SKColors.Empty);
    }

    /// <param name="middle">Where the picture shows the camera's own place.</param>
    private static void DrawCanvas(Canvas shown, Vector2 middle, float scale)
    {
        var view = Matrix3x2.CreateTranslation(-(shown.DrawingCamera?.Object.Position ?? Vector2.Zero))
            * Matrix3x2.CreateScale(scale, -scale)
            * Matrix3x2.CreateTranslation(middle);
        s_drawer.Draw(shown.Object, view, scale);
    }
}
