using Moonforge.Content;
using Moonforge.Core;
using Moonforge.Prestige;
using Moonforge.Rules;
using Moonforge.Session;
using Moonforge.Tutorials;
using Moonforge.Views;

namespace Moonforge.LiveOps;

/// <summary>
/// Runs the timed events. Each is a game of its own beside the main one, with settings and a player's state of its own; a
/// run of it goes by the name of its schedule.
/// </summary>
public sealed partial class UserEventManager : ResettableManager<UserEventManager>
{
    public const string NAVIGATION_BUTTON_HIGHLIGHT_LAST_SEEN = "NavigationButtonHighlightEventLastSeen";

    public UserEventsConfig? config { get; private set; }

    public Dictionary<string, UserEventTemplateConfig> templateConfigsByName { get; } = [];

    /// <summary>In the order of the file.</summary>
    public OrderedDictionary<string, UserEventScheduleConfig> scheduleConfigsByName { get; } = [];

    /// <summary>The settings of the event that is played; none outside an event.</summary>
    public UserEventTemplateConfig? activatedTemplate { get; private set; }

    /// <summary>The run of it.</summary>
    public UserEventScheduleConfig? activatedSchedule { get; private set; }

    public override IEnumerator<Wait> PreInitialize()
    {
        ReloadEventUserModelsOnNextInit();
        templateConfigsByName.Clear();
        scheduleConfigsByName.Clear();
        config = ConfigManager.instance.GetConfig<UserEventsConfig>(suppressError: true);
        yield return Wait.NextFrame;
        foreach (var template in config?.templates ?? [])
        {
            if (!string.IsNullOrEmpty(template?.name))
                templateConfigsByName[template.name] = template;
        }
        foreach (var schedule in config?.schedules ?? [])
            AddSchedule(schedule);
        yield return Wait.NextFrame;
    }

    /// <summary>Every way back to the main game leads through here, and so to what an event that ended meanwhile still owes.</summary>
    public override IEnumerator<Wait> Initialize()
    {
        if (IsAlreadyInitialized(initialized))
            yield break;
        LoadEventUserModels();
        m_refreshRedDotStateOnNextUpdate = true;
        if (GameManager.instance.gameMode == GameMode.Default)
            TryClaimLastExpiredEventRewards();
        initialized = true;
        yield return Wait.NextFrame;
    }

    public bool IsEnabled() => PrerequisiteHelper.CheckPrerequisites(config?.prereqs);

    public bool IsReady() => initialized && IsEnabled() && TutorialManager.instance.IsIntroductionFTUEFinished();

    /// <summary>The player has come far enough for events.</summary>
    public bool IsUnlocked() => GameManager.instance.gameMode == GameMode.UserEvent
        || GetUnlockLevel() <= PrestigeManager.instance.GetTotalPrestigeLevel();

    public bool IsReadyAndUnlocked() => IsReady() && IsUnlocked();

    public int GetUnlockLevel() => config?.unlockLevel ?? 0;

    public void DisplayFeatureLockedDialog() => DialogHelper.DisplayNarratorAlertDialog(
        LocalizationManager.instance.GetPrefixedText(
            "AlertMessage_", "UserEventFeatureLocked", new Dictionary<string, string> { ["level"] = GetUnlockLevel().ToString() }),
        CommonNarrator.PROSPECTOR_NEUTRAL);

    public UserEventTemplateConfig? GetTemplateConfig(string? templateName) => Find(templateConfigsByName, templateName, "template");

    public UserEventScheduleConfig? GetScheduleConfig(string? scheduleName) => Find(scheduleConfigsByName, scheduleName, "schedule");

    public bool HasActivatedEvent() => activatedTemplate != null && activatedSchedule != null;

    public string? GetActivatedTemplateName() => activatedTemplate?.name;

    /// <summary>The name of the event that is played, under which its state is kept.</summary>
    public string? GetActivatedScheduleName() => activatedSchedule?.name;

    /// <summary>Whether a run is open to the player now.</summary>
    public bool CanActivateEvent(string? scheduleName) =>
        IsReadyAndUnlocked() && IsEventEligible(scheduleConfigsByName.GetValueOrDefault(scheduleName ?? ""));

    /// <summary>The next change of mode leads into the run. What it pays in the end is noted in the main game.</summary>
    public void ActivateEvent(string scheduleName)
    {
        var failure = "Unable to activate event " + scheduleName;
        if (!CanActivateEvent(scheduleName))
        {
            Log.Error(failure + ", activation check failed.", this);
            return;
        }
        activatedSchedule = GetScheduleConfig(scheduleName);
        activatedTemplate = GetTemplateConfig(activatedSchedule?.templateName);
        if (HasTierRewards(activatedTemplate))
            UserManager.instance.SetFlag(HAS_UNCLAIMED_USER_EVENT_REWARDS_FLAG + scheduleName, true);
    }

    public void DeactivateEvent()
    {
        activatedTemplate = null;
        activatedSchedule = null;
    }

    /// <summary>A state is stored under the name of its run, where nothing else may stand.</summary>
    private void AddSchedule(UserEventScheduleConfig? schedule)
    {
        if (string.IsNullOrEmpty(schedule?.name))
            return;
        if (schedule.name is SessionManager.USER_KEY or InboxManager.ADMIN_INBOX_KEY || UserModel.GetMember(schedule.name) != null)
            Log.Error($"No event can be named {schedule.name}.", this);
        else
            scheduleConfigsByName[schedule.name] = schedule;
    }

    private T? Find<T>(IReadOnlyDictionary<string, T> configsByName, string? name, string kind)
        where T : class
    {
        if (configsByName.GetValueOrDefault(name ?? "") is { } found)
            return found;
        Log.Warning($"Cannot find user event {kind} config for {name}.", this);
        return null;
    }
}
