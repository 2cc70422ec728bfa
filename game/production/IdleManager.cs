using Moonforge.Core;

namespace Moonforge.Production;

/// <summary>Credits what the town makes while nobody looks.</summary>
public sealed class IdleManager : BaseManager<IdleManager>
{
    private bool m_paused;

    public bool initialized { get; private set; }

    public void Pause() => m_paused = true;

    public void Unpause() => m_paused = false;
}
