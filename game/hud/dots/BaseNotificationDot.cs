using Moonforge.Core;

namespace Moonforge.Hud;

/// <summary>
/// Marks its object with a red dot while there is something to look at. A kind of dot says how to find out; that is done
/// every few seconds, and at once when asked for.
/// </summary>
public abstract class BaseNotificationDot : Component
{
    /// <summary>The kind shows the result itself.</summary>
    public bool overrideDisplay;

    private bool m_forceRefreshOnNextUpdate;
    private Routine? m_refreshCoroutine;

    /// <summary>Real times since the start of the program.</summary>
    public double lastRefreshStartTime { get; private set; }

    public double lastRefreshEndTime { get; private set; }

    /// <summary>Seconds that a look has taken so far.</summary>
    public double averageRefreshDuration { get; private set; }

    public int refreshCount { get; private set; }

    /// <summary>What the last look has found.</summary>
    public bool displayRedDot { get; private set; }

    public SceneObject? redDot { get; private set; }

    /// <summary>Where the kind puts what it finds.</summary>
    protected bool shouldShowRedDotResult { get; set; }

    public void ForceRefreshOnNextUpdate() => m_forceRefreshOnNextUpdate = true;

    public void RefreshRedDot()
    {
        if (overrideDisplay || displayRedDot == redDot.Exists())
            return;
        var dot = NotificationDotUtil.SetNotificationDotVisibility(Object, displayRedDot, NotificationDotUtil.RED_DOT);
        redDot = displayRedDot ? dot : null;
    }

    /// <summary>Seconds of real time.</summary>
    protected virtual float GetRefreshInterval() => 5;

    /// <summary>Looks whether the dot should show.</summary>
    protected abstract IEnumerator<Wait> ShouldShowRedDot();

    protected override void OnUpdate()
    {
        if (!GameManager.IsReady() || m_refreshCoroutine is { IsEnded: false })
            return;
        if (!m_forceRefreshOnNextUpdate && Clock.RealTime <= lastRefreshStartTime + GetRefreshInterval())
            return;
        m_forceRefreshOnNextUpdate = false;
        m_refreshCoroutine = StartSteps(Refresh());
    }

    protected override void OnDisabled() => m_refreshCoroutine?.Stop();

    private IEnumerator<Wait> Refresh()
    {
        refreshCount++;
        lastRefreshStartTime = Clock.RealTime;
        shouldShowRedDotResult = false;
        yield return StartSteps(ShouldShowRedDot());
        displayRedDot = shouldShowRedDotResult;
        RefreshRedDot();
        lastRefreshEndTime = Clock.RealTime;
        averageRefreshDuration += (lastRefreshEndTime - lastRefreshStartTime - averageRefreshDuration) / refreshCount;
    }
}
