using System.Numerics;
using Moonforge.Engine.Drawing;
using Moonforge.Engine.Input;
using Moonforge.Engine.Scene;
using Moonforge.Engine.Text;
using Moonforge.Engine.UI;

namespace Moonforge.Engine.Testing;

/// <summary>
/// Uses the scene as a player does, by the names of what is on screen: for tests and the gallery. A path such as
/// "Shop/BuyButton" means a BuyButton anywhere below a Shop. What is covered, hidden or off the screen can't be used.
/// </summary>
public sealed class SimulatedPlayer(Action<int> letFramesPass)
{
    private Vector2 _position;

    /// <summary>Presses and releases; both are handled in the same frame.</summary>
    public void Tap(string path)
    {
        Press(path, frames: 0);
        Release();
    }

    public void Press(string path, int frames = 1)
    {
        _position = PlaceOf(path);
        InputQueue.PointerDown(_position);
        letFramesPass(frames);
    }

    public void Release()
    {
        InputQueue.PointerUp(_position);
        letFramesPass(1);
    }

    /// <summary>Moves the pressed pointer by so many units, evenly over some frames.</summary>
    public void Move(Vector2 units, int frames = 10)
    {
        for (var i = 0; i < frames; i++)
        {
            _position += units * Display.Scale / frames;
            InputQueue.PointerMove(_position);
            letFramesPass(1);
        }
    }

    public void Drag(string path, Vector2 units, int frames = 10)
    {
        Press(path);
        Move(units, frames);
        Release();
    }

    public void Type(string text)
    {
        InputQueue.Text(text);
        letFramesPass(1);
    }

    public void Type(Key key)
    {
        InputQueue.KeyDown(key);
        InputQueue.KeyUp(key);
        letFramesPass(1);
    }

    /// <summary>Turns the wheel; up is positive.</summary>
    public void Wheel(string path, float steps)
    {
        InputQueue.Wheel(PlaceOf(path), new Vector2(0, steps));
        letFramesPass(1);
    }

    /// <summary>Finds an active object.</summary>
    public SceneObject Find(string path) =>
        FindOrNull(path) ?? throw new InvalidOperationException($"Nothing on screen is called {path}.");

    public SceneObject? FindOrNull(string path) =>
        SceneTree.Roots.Select(root => FindBelow(root, path.Split('/'))).FirstOrDefault(match => match != null);

    /// <summary>What can be read on and below an object, from the first in the tree to the last.</summary>
    public IReadOnlyList<string> ReadTexts(string path) =>
    [
        .. Find(path).GetComponentsBelow<Label>()
            .Where(label => label.IsActiveAndEnabled && label.Text != "")
            .Select(label => label.ShownText),
    ];

    private static SceneObject? FindBelow(SceneObject at, ReadOnlySpan<string> names)
    {
        if (!at.ActiveSelf)
            return null;
        if (at.Name == names[0])
            names = names[1..];
        if (names.IsEmpty)
            return at;
        foreach (var child in at.Children)
        {
            if (FindBelow(child, names) is { } found)
                return found;
        }
        return null;
    }

    /// <summary>The middle of an object on the screen, where the pointer must find it.</summary>
    private Vector2 PlaceOf(string path)
    {
        LayoutQueue.Run();
        var target = Find(path);
        var canvas = target.GetComponentInParents<Canvas>()
            ?? throw new InvalidOperationException($"{path} is on no canvas.");
        var place = canvas.WorldToScreen(target.ToWorld(target.LocalRect.Center));
        var hit = HitTest.At(place);
        if (hit != target && hit?.IsBelow(target) != true)
            throw new InvalidOperationException($"The pointer can't reach {path}; it meets {hit?.Name ?? "nothing"} at {place}.");
        return place;
    }
}
