using System.Numerics;
using Moonforge.Engine.Drawing;
using Moonforge.Engine.Scene;
using Moonforge.Engine.Templates;

namespace Moonforge.Tests.Harness;

/// <summary>Base of tests that need something to touch: a canvas over the whole window, and boxes on it.</summary>
public abstract class ScreenTest : SceneTest
{
    protected ScreenTest() => Screen = AddCanvas("Screen");

    protected SceneObject Screen { get; }

    /// <summary>Puts a copy of a template on the screen and lets it settle.</summary>
    protected SceneObject Show(string template)
    {
        var copy = (TemplateLibrary.Find(template) ?? throw new ArgumentException($"There is no template {template}.")).Copy(Screen);
        copy.Name = template;
        Frames(2);
        return copy;
    }

    /// <summary>An object with an image, its middle at a place seen from the middle of its parent.</summary>
    protected static SceneObject Box(string name, SceneObject parent, float width, float height, float x = 0, float y = 0)
    {
        var box = new SceneObject(name, parent) { Size = new Vector2(width, height), AnchoredPosition = new Vector2(x, y) };
        box.AddComponent<Image>();
        return box;
    }

    protected static SceneObject AddCanvas(string name)
    {
        var screen = new SceneObject(name) { Size = Display.Size };
        screen.AddComponent<Canvas>();
        return screen;
    }
}
