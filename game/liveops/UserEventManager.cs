using Moonforge.Core;
using Moonforge.Session;

namespace Moonforge.LiveOps;

/// <summary>Runs the timed events. None is scheduled yet.</summary>
public sealed class UserEventManager : BaseManager<UserEventManager>
{
    /// <summary>The settings of the event that is played; none outside an event.</summary>
    public UserEventTemplateConfig? activatedTemplate { get; set; }

    public bool HasActivatedEvent() => activatedTemplate != null;

    /// <summary>The name of the event that is played, under which its state is kept.</summary>
    public string? GetActivatedScheduleName() => null;

    public UserModel? GetEventUserModel(string? scheduleName) => null;

    public UserModel? GetEligibleEventUserModel() => null;

    public UserModel? GetLastExpiredEventUserModel() => null;

    /// <summary>The key with "_" and the template's name of the running, next or last event behind it, if there is one.</summary>
    public string TryAppendEligibleEventTemplateName(string key) => key;
}
