using Moonforge.Core;

namespace Moonforge.LiveOps;

/// <summary>Runs the timed events. None is scheduled yet.</summary>
public sealed class UserEventManager : BaseManager<UserEventManager>
{
    /// <summary>The key with "_" and the template's name of the running, next or last event behind it, if there is one.</summary>
    public string TryAppendEligibleEventTemplateName(string key) => key;
}
