using Moonforge.Core;

namespace Moonforge.Hud;

/// <summary>A row of ways to features. Each comes with its feature.</summary>
public sealed class FeatureButtonsBar : Component
{
    /// <summary>Seconds after which it looks again what there is.</summary>
    public float refreshInterval = 1;

    private List<BaseNotificationDot> m_notifDots = [];
    private float m_lastUpdateTime;

    public List<BaseFeatureButton> featureButtons { get; private set; } = [];

    public void Refresh()
    {
        m_lastUpdateTime = 0;
        foreach (var button in featureButtons.Where(button => button.Exists()))
        {
            if (GameManager.IsReady())
                button.Refresh();
            else
                button.Disable();
        }
    }

    /// <summary>Something waits behind one of them.</summary>
    public bool HasRedDot() => m_notifDots.Exists(dot => dot.Exists() && dot.displayRedDot);

    protected override void OnCreated()
    {
        featureButtons = Object.GetComponentsBelow<BaseFeatureButton>(includeInactive: true);
        m_notifDots = [.. featureButtons.SelectMany(button => button.Object.GetComponentsBelow<BaseNotificationDot>(includeInactive: true))];
    }

    protected override void OnEnabled() => Refresh();

    protected override void OnUpdate()
    {
        m_lastUpdateTime += Clock.DeltaTime;
        if (m_lastUpdateTime >= refreshInterval)
            Refresh();
    }
}
