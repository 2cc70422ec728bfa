using System.Numerics;

namespace Moonforge.Hud;

/// <summary>Shows what would be wider than its parent smaller, as a whole.</summary>
public sealed class FitsParent : Component
{
    protected override void OnSizeChanged() =>
        Object.LocalScale = new Vector2(Math.Min(1, Object.Parent!.Width / Math.Max(1, Object.Width)));
}
