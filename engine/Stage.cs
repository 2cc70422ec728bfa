using System.Numerics;
using Moonforge.Engine.Drawing;
using Moonforge.Engine.Input;
using Moonforge.Engine.Scene;
using Moonforge.Engine.Time;

namespace Moonforge.Engine;

/// <summary>
/// Runs the scene without a window, for tests and for pictures: frames pass by hand, objects are found and tapped by
/// their names, and what a player would see can be drawn at any moment.
/// </summary>
public static class Stage
{
    /// <summary>Lets frames pass, each a sixtieth of a second unless told otherwise.</summary>
    public static void RunFrames(ManualTimeSource time, int count = 1, double seconds = 1.0 / 60)
    {
        for (var i = 0; i < count; i++)
        {
            time.Advance(seconds);
            FrameLoop.RunFrame();
        }
    }

    /// <summary>
    /// The first active object of a name; "Shop/BuyButton" is one somewhere below another. The object nearest to the
    /// top of the tree wins.
    /// </summary>
    public static SceneObject? Find(string path)
    {
        IEnumerable<SceneObject> level = SceneTree.Roots;
        SceneObject? found = null;
        foreach (var name in path.Split('/'))
        {
            found = FindBelow(level, name);
            if (found == null)
                return null;
            level = found.Children;
        }
        return found;
    }

    /// <summary>Taps an object in its middle. Fails when there is none, or when something else would get the tap.</summary>
    public static void Tap(string path)
    {
        var target = Find(path) ?? throw new InvalidOperationException($"There is no active {path} to tap.");
        var position = PixelsOf(target);
        var hit = HitTest.At(position);
        if (hit != target && hit?.IsBelow(target) != true)
            throw new InvalidOperationException($"{path} can't be tapped; {hit?.Name ?? "nothing"} is at its place.");
        InputQueue.PointerDown(position);
        InputQueue.PointerUp(position);
    }

    /// <summary>The middle of an object in pixels of the window, from its lower left corner.</summary>
    public static Vector2 PixelsOf(SceneObject sceneObject)
    {
        var middle = sceneObject.ToWorld(sceneObject.LocalRect.Center);
        var camera = sceneObject.GetComponentInParents<Canvas>()?.DrawingCamera;
        return camera?.WorldToScreen(middle) ?? middle * Display.Scale + Display.Column.Center;
    }

    /// <summary>What the window would show now.</summary>
    public static RenderTexture Picture()
    {
        var picture = new RenderTexture((int)Display.PixelSize.X, (int)Display.PixelSize.Y);
        Redraw.Request();
        Renderer.Draw(picture);
        return picture;
    }

    private static SceneObject? FindBelow(IEnumerable<SceneObject> level, string name)
    {
        var waiting = new Queue<SceneObject>(level);
        while (waiting.TryDequeue(out var next))
        {
            if (!next.ActiveInTree)
                continue;
            if (next.Name == name)
                return next;
            foreach (var child in next.Children)
                waiting.Enqueue(child);
        }
        return null;
    }
}
