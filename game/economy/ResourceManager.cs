using Moonforge.Core;
using Moonforge.LiveOps;

namespace Moonforge.Economy;

/// <summary>The player's wallet.</summary>
public sealed class ResourceManager : BaseManager<ResourceManager>
{
    /// <summary>Resources of events have texts and icons for each event.</summary>
    public string TryAppendEligibleEventTemplateName(string resourceName, GameMode gameMode) => gameMode == GameMode.UserEvent
        ? UserEventManager.instance.TryAppendEligibleEventTemplateName(resourceName)
        : resourceName;
}
