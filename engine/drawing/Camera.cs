using System.Numerics;
using Moonforge.Engine.Scene;

namespace Moonforge.Engine.Drawing;

/// <summary>
/// Shows what its canvases hold, in the window or in a picture; they aren't shown while it is disabled. Its object's
/// place is the scene point in the middle of the column.
/// </summary>
public sealed class Camera : Component
{
    private static readonly List<Camera> s_active = [];

    /// <summary>Where the picture goes; none is the window.</summary>
    public RenderTexture? Target { get; set => Set(ref field, value); }

    /// <summary>Shows in the window as well what goes into a picture.</summary>
    public bool ShowsInWindow
    {
        get;
        set
        {
            if (field == value)
                return;
            // Without OnValueChanged: the picture needn't be blurred anew.
            field = value;
            Redraw.Request();
        }
    }

    /// <summary>
    /// Blurs a picture by this many units; 0 leaves it sharp. A blurred picture is made anew a few times a second only.
    /// Doesn't show in the window.
    /// </summary>
    public float Blur { get; set => Set(ref field, value); }

    /// <summary>Those that see something now.</summary>
    internal static IReadOnlyList<Camera> Active => s_active;

    internal CameraBlur? Blurred { get; private set; }

    /// <summary>A scene point in pixels of the window, from its lower left corner.</summary>
    public Vector2 WorldToScreen(Vector2 worldPoint) =>
        (worldPoint - Object.Position) * Display.Scale + Display.Column.Center;

    public Vector2 ScreenToWorld(Vector2 screenPoint) =>
        (screenPoint - Display.Column.Center) / Display.Scale + Object.Position;

    protected internal override void OnCreated() => Blurred = new CameraBlur();

    protected internal override void OnEnabled()
    {
        Blurred!.Restart();
        s_active.Add(this);
    }

    protected internal override void OnDisabled() => s_active.Remove(this);

    protected override void OnValueChanged()
    {
        Blurred?.Restart();
        Redraw.Request();
    }
}
