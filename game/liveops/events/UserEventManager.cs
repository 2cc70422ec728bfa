using Moonforge.Core;
using Moonforge.Session;

namespace Moonforge.LiveOps;

/// <summary>Runs the timed events, each with a state of the player's own. None is scheduled yet.</summary>
public sealed class UserEventManager : BaseManager<UserEventManager>
{
    private readonly Dictionary<string, UserModel> m_userModels = [];
    private readonly Dictionary<string, string> m_savedTexts = [];
    private string? m_activatedScheduleName;

    /// <summary>The settings of the event that is played; none outside an event.</summary>
    public UserEventTemplateConfig? activatedTemplate { get; set; }

    /// <summary>The run of it.</summary>
    public UserEventScheduleConfig? activatedSchedule { get; set; }

    /// <summary>Events whose state is no longer needed anywhere.</summary>
    public List<string> eventNamesToPrune { get; } = [];

    public UserEventsConfig? config { get; private set; }

    public bool HasActivatedEvent() => activatedTemplate != null;

    /// <summary>The name of the event that is played, under which its state is kept.</summary>
    public string? GetActivatedScheduleName() => m_activatedScheduleName;

    /// <summary>Whether an event is open to the player now.</summary>
    public bool CanActivateEvent(string scheduleName) => m_userModels.ContainsKey(scheduleName);

    public void ActivateEvent(string scheduleName) => m_activatedScheduleName = scheduleName;

    public void DeactivateEvent()
    {
        m_activatedScheduleName = null;
        activatedTemplate = null;
        activatedSchedule = null;
    }

    public UserEventTemplateConfig? GetTemplateConfig(string? templateName) =>
        activatedTemplate?.name == templateName ? activatedTemplate : null;

    /// <summary>The run that is open to the player, if there is one.</summary>
    public UserEventScheduleConfig? GetEligibleScheduleConfig() => activatedSchedule;

    public bool HasEligibleEvent() => GetEligibleScheduleConfig() != null;

    /// <summary>An event begins soon, and may be talked of.</summary>
    public bool HasUpcomingEvent() => false;

    /// <summary>The player has come far enough for events.</summary>
    public bool IsReadyAndUnlocked() => false;

    public UserModel? GetEventUserModel(string? scheduleName) => m_userModels.GetValueOrDefault(scheduleName ?? "");

    public void SetEventUserModel(string scheduleName, UserModel user) => m_userModels[scheduleName] = user;

    /// <summary>For developers: plays the event on from another state.</summary>
    public void OverrideCurrentEventUserModel(UserModel? user)
    {
        if (EnvironmentManager.instance.developmentMode && m_activatedScheduleName is { } scheduleName)
            SetEventUserModel(scheduleName, user ?? new UserModel());
    }

    public UserModel? GetEligibleEventUserModel() => null;

    public UserModel? GetLastExpiredEventUserModel() => null;

    /// <summary>The states that are no longer what was written last, as texts by the names of their events.</summary>
    public IEnumerable<(string scheduleName, string text)> GetChangedEventStates()
    {
        foreach (var (scheduleName, user) in m_userModels)
        {
            var text = UserModel.Serialize(user);
            if (text != m_savedTexts.GetValueOrDefault(scheduleName))
                yield return (scheduleName, text);
        }
    }

    public void MarkSaved(string scheduleName, string text) => m_savedTexts[scheduleName] = text;

    /// <summary>Every event begins anew.</summary>
    public void ResetAllEventUserModels()
    {
        eventNamesToPrune.AddRange(m_userModels.Keys);
        ReloadEventUserModelsOnNextInit();
    }

    /// <summary>The states in memory are those of another player.</summary>
    public void ReloadEventUserModelsOnNextInit()
    {
        m_userModels.Clear();
        m_savedTexts.Clear();
    }

    /// <summary>The key with "_" and the template's name of the running, next or last event behind it, if there is one.</summary>
    public string TryAppendEligibleEventTemplateName(string key) => key;
}
