namespace Moonforge.Core;

/// <summary>Lets features ask for a speed of the game, each under a name. The newest request that stands is in force.</summary>
public sealed class TimeScaleManager : BaseManager<TimeScaleManager>
{
    private readonly List<(string id, float scale)> m_timeScales = [];

    /// <summary>The request in force; none while the game runs at its own speed.</summary>
    public string? currentTimeScaleId => m_timeScales.Count == 0 ? null : m_timeScales[^1].id;

    public bool HasTimeScale(string id) => m_timeScales.Exists(request => request.id == id);

    public bool TryAddTimeScale(string id, float scale)
    {
        if (HasTimeScale(id))
        {
            Log.Warning($"Cannot add game time scale \"{id}\"; id is already registered.", this);
            return false;
        }
        m_timeScales.Add((id, scale));
        Apply();
        return true;
    }

    public bool TryRemoveTimeScale(string id)
    {
        if (m_timeScales.RemoveAll(request => request.id == id) == 0)
        {
            Log.Warning($"Cannot remove game time scale \"{id}\"; id is not registered.", this);
            return false;
        }
        Apply();
        return true;
    }

    public void Reset()
    {
        m_timeScales.Clear();
        Apply();
    }

    protected override void OnDestroyed() => Clock.TimeScale = 1;

    private void Apply() => Clock.TimeScale = m_timeScales.Count == 0 ? 1 : m_timeScales[^1].scale;
}
