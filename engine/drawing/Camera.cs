using System.Numerics;
using Moonforge.Engine.Scene;

namespace Moonforge.Engine.Drawing;

/// <summary>
/// Shows what its canvases hold, in the window or in a picture. Its object's place is the scene point in the middle
/// of the column.
/// </summary>
public sealed class Camera : Component
{
    /// <summary>Lower ones are drawn first.</summary>
    public int Depth { get; set; }

    /// <summary>Where the picture goes; none is the window.</summary>
    public RenderTexture? Target
    {
        get;
        set
        {
            field = value;
            Redraw.Request();
        }
    }

    /// <summary>Blurs the picture by this many units; 0 leaves it sharp.</summary>
    public float Blur
    {
        get;
        set
        {
            field = value;
            Redraw.Request();
        }
    }

    /// <summary>A scene point in pixels of the window, from its lower left corner.</summary>
    public Vector2 WorldToScreen(Vector2 worldPoint) =>
        (worldPoint - Object.Position) * Display.Scale + Display.Column.Center;

    public Vector2 ScreenToWorld(Vector2 screenPoint) =>
        (screenPoint - Display.Column.Center) / Display.Scale + Object.Position;
}
