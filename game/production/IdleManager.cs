using Moonforge.Core;

namespace Moonforge.Production;

/// <summary>Credits what the town makes while nobody looks.</summary>
public sealed class IdleManager : BaseManager<IdleManager>
{
    /// <summary>Nothing is credited meanwhile.</summary>
    public bool paused { get; private set; }

    public bool initialized { get; private set; }

    public void Pause() => paused = true;

    public void Unpause() => paused = false;
}
