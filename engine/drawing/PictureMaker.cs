using System.Numerics;
using Moonforge.Engine.Scene;
using Moonforge.Engine.Values;
using SkiaSharp;

namespace Moonforge.Engine.Drawing;

/// <summary>Makes pictures of chosen objects alone, on a transparent ground, or of all that the window shows.</summary>
public static class PictureMaker
{
    /// <summary>What the window would show now.</summary>
    public static RenderTexture OfWindow()
    {
        var picture = new RenderTexture((int)Display.PixelSize.X, (int)Display.PixelSize.Y);
        Redraw.Request();
        Renderer.Draw(picture);
        return picture;
    }

    /// <summary>A picture of an object, as large as its rectangle, with so many pixels to a unit.</summary>
    public static RenderTexture Of(SceneObject sceneObject, float scale = 1)
    {
        var rect = sceneObject.LocalRect;
        var corner = sceneObject.ToWorld(new Vector2(rect.Left, rect.Bottom));
        return Of([sceneObject], new Rect(corner.X, corner.Y, rect.Width, rect.Height), scale);
    }

    /// <summary>A picture of a part of the scene with nothing but some objects, the first at the back.</summary>
    public static RenderTexture Of(IEnumerable<SceneObject> objects, Rect area, float scale = 1)
    {
        var picture = new RenderTexture(
            Math.Max(1, (int)MathF.Round(area.Width * scale)), Math.Max(1, (int)MathF.Round(area.Height * scale)));
        picture.Canvas.Clear(SKColors.Transparent);
        Renderer.DrawObjects(objects, picture, area, scale);
        return picture;
    }
}
