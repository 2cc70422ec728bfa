using System.Numerics;
using Moonforge.Engine.Drawing;

namespace Moonforge.Hud;

/// <summary>
/// Shows what fills the screen smaller where the window isn't high enough for it. Within, there is always as much room as
/// in a common portrait window.
/// </summary>
public sealed class LeastHeight : Component
{
    private const float HEIGHT = 1920;

    protected override void OnEnabled()
    {
        Display.Resized += Fit;
        Fit();
    }

    protected override void OnDisabled() => Display.Resized -= Fit;

    private void Fit()
    {
        var scale = Math.Min(1, Display.Size.Y / HEIGHT);
        Object.LocalScale = new Vector2(scale);
        Object.SizeDelta = Display.Size / scale - Display.Size;
    }
}
