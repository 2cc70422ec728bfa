using System.Globalization;
using Halvix;
using Moonforge.Engine;
using Moonforge.Engine.Window;
using Moonforge.Platform;
using Moonforge.Session;

namespace Moonforge.Core;

/// <summary>Decides how many frames are drawn, and measures how many really are.</summary>
public sealed class PerformanceManager : BaseManager<PerformanceManager>
{
    private const int MAX_FRAMECOUNT = int.MaxValue;

    private double m_timeChunk;
    private int m_frameCount;
    private int m_secondFrameCount;
    private bool m_initialSecondCheck;

    /// <summary>The fewest frames of a whole second since the start; 0 while there was none.</summary>
    public float minFPS { get; private set; }

    public float averageFPS => m_frameCount < MAX_FRAMECOUNT && m_timeChunk > 0 ? (float)(m_frameCount / m_timeChunk) : 0;

    public IEnumerator<Wait> PreInitialize()
    {
        m_timeChunk = 0;
        m_frameCount = m_secondFrameCount = 0;
        UpdateFPS();
        StartSteps(CountSeconds());
        yield return Wait.NextFrame;
    }

    public void UpdateFPS() => FrameRate.Target = QualitySettingsHelper.IsLowEndDevice() ? 15
        : PlayerPrefsManager.instance.lowPowerMode ? 30
        : 45;

    /// <summary>Reports how the first minute went.</summary>
    public void InitializeTracking()
    {
        foreach (var delay in new[] { 10, 30, 60 })
            StartSteps(Report(delay));
    }

    protected override void OnUpdate()
    {
        if (m_frameCount == MAX_FRAMECOUNT)
            return;
        if (FrameLoop.IsPaused)
        {
            m_initialSecondCheck = false;
            return;
        }
        m_frameCount++;
        m_secondFrameCount++;
        m_timeChunk += Clock.UnscaledDeltaTime;
    }

    /// <summary>The first second after the start or a pause still has its aftermath in it.</summary>
    private IEnumerator<Wait> CountSeconds()
    {
        while (true)
        {
            yield return Wait.Seconds(1);
            if (!GameManager.instance.initialized)
                continue;
            if (m_initialSecondCheck && (minFPS == 0 || m_secondFrameCount < minFPS))
                minFPS = m_secondFrameCount;
            m_initialSecondCheck = true;
            m_secondFrameCount = 0;
        }
    }

    private IEnumerator<Wait> Report(int delay)
    {
        yield return Wait.Seconds(delay);
        AnalyticsHelper.TrackFPSEvent(
            $"start_up_{delay}s", minFPS.ToString(CultureInfo.InvariantCulture), averageFPS.ToString(CultureInfo.InvariantCulture));
    }
}
