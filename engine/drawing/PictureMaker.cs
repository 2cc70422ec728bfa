using System.Numerics;
using Moonforge.Engine.Assets;
using Moonforge.Engine.Scene;
using Moonforge.Engine.Values;
using SkiaSharp;

namespace Moonforge.Engine.Drawing;

/// <summary>Makes pictures of chosen objects alone, on a transparent ground, or of all that the window shows.</summary>
public static class PictureMaker
{
    private static readonly TreeDrawer s_drawer = new();

    /// <summary>What the window would show now.</summary>
    public static RenderTexture OfWindow()
    {
        var picture = new RenderTexture((int)Display.PixelSize.X, (int)Display.PixelSize.Y);
        Redraw.Request();
        Renderer.Draw(picture);
        return picture;
    }

    /// <summary>A sprite alone, so many pixels wide.</summary>
    public static RenderTexture Of(Sprite sprite, int width)
    {
        var height = (int)MathF.Round(width * sprite.Size.Y / sprite.Size.X);
        var picture = new RenderTexture(width, height);
        sprite.Artwork.Draw(picture.BeginDrawing(), width, height);
        return picture;
    }

    /// <summary>A picture of an object, as large as its rectangle, with so many pixels to a unit.</summary>
    public static RenderTexture Of(SceneObject sceneObject, float scale = 1) => Of([sceneObject], sceneObject.GetBounds(), scale);

    /// <summary>A picture of a part of the scene with nothing but some objects, the first at the back.</summary>
    public static RenderTexture Of(IEnumerable<SceneObject> objects, Rect area, float scale = 1)
    {
        var picture = new RenderTexture(
            Math.Max(1, (int)MathF.Round(area.Width * scale)), Math.Max(1, (int)MathF.Round(area.Height * scale)));
        var view = Matrix3x2.CreateTranslation(-area.Left, -area.Top) * Matrix3x2.CreateScale(scale, -scale);
        do
        {
            s_drawer.Begin(picture.Area, isFinal: true);
            foreach (var sceneObject in objects)
                s_drawer.Draw(sceneObject, view, scale);
        }
        while (RasterStore.MakeMissing());
        s_drawer.Paint(picture, SKColors.Empty);
        RasterStore.EndFrame();
        return picture;
    }
}
