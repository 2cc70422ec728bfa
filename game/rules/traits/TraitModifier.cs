using Moonforge.Core;

namespace Moonforge.Rules;

/// <summary>
/// A number that changes traits. Several traits may hold the same modifier and read its value live. Removal works by
/// id, and ids need not be unique.
/// </summary>
public class TraitModifier(string? id, double value)
{
    public const string DEFAULT_ID = "default_Id";

    protected double m_modValue = value;
    private int m_lastFrameUpdate = -1;
    private int m_lastFrameLateUpdate = -1;
    private int m_lastFrameCalculation = -1;

    public string id { get; } = string.IsNullOrEmpty(id) ? DEFAULT_ID : id;

    /// <summary>Computed at most once a frame.</summary>
    public double modValue
    {
        get
        {
            if (m_lastFrameCalculation != Clock.FrameCount)
            {
                CalculateModValue();
                m_lastFrameCalculation = Clock.FrameCount;
            }
            return m_modValue;
        }
        set => m_modValue = value;
    }

    public void Update()
    {
        if (m_lastFrameUpdate == Clock.FrameCount)
            return;
        DoUpdate();
        m_lastFrameUpdate = Clock.FrameCount;
    }

    public void LateUpdate()
    {
        if (m_lastFrameLateUpdate == Clock.FrameCount || !GameManager.IsReady())
            return;
        DoLateUpdate();
        m_lastFrameLateUpdate = Clock.FrameCount;
    }

    protected virtual void DoUpdate() { }

    protected virtual void DoLateUpdate() { }

    protected virtual void CalculateModValue() { }
}
