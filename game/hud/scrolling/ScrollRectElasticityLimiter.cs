using System.Numerics;
using Moonforge.Engine.UI;

namespace Moonforge.Hud;

/// <summary>Keeps a scroll view from being pulled far beyond its ends.</summary>
public sealed class ScrollRectElasticityLimiter : Component
{
    public ScrollView? scrollRect;

    /// <summary>The most that the normalised position may pass either end.</summary>
    public float elasticLimit = 0.05f;

    protected override void OnStart()
    {
        if (scrollRect.Exists())
            scrollRect.Changed += Limit;
    }

    protected override void OnDestroyed()
    {
        if (scrollRect.Exists())
            scrollRect.Changed -= Limit;
    }

    private void Limit(Vector2 position)
    {
        var low = new Vector2(-elasticLimit);
        var high = new Vector2(1 + elasticLimit);
        scrollRect!.NormalizedPosition = Vector2.Min(Vector2.Max(scrollRect.NormalizedPosition, low), high);
    }
}
