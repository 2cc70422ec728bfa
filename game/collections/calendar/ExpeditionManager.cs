using Moonforge.Content;
using Moonforge.Core;
using Moonforge.Economy;
using Moonforge.Platform;
using Moonforge.Session;
using Moonforge.Tutorials;
using Moonforge.Views;

namespace Moonforge.Collections;

/// <summary>Runs the daily reward calendar.</summary>
public sealed partial class ExpeditionManager : BaseManager<ExpeditionManager>
{
    private const float UPDATE_INTERVAL = 60;

    /// <summary>For who bought the boost before there was a calendar.</summary>
    private const int CATCH_UP_COURSES = 4;

    private double m_lastUpdateTime;

    /// <summary>None when there are no days to claim: then the calendar is off.</summary>
    public ExpeditionConfig? config { get; private set; }

    public bool initialized { get; private set; }

    public IEnumerator<Wait> Initialize()
    {
        config = ConfigManager.instance.GetConfig<ExpeditionConfig>();
        if (config?.courses is not { Count: > 0 })
            config = null;
        if (config == null)
            Log.Error("unable to load config.", this);
        VerifyCalendar();
        initialized = true;
        yield return Wait.NextFrame;
    }

    /// <summary>The town's, also during an event: the days go on there.</summary>
    public ExpeditionModel? GetExpeditionModel()
    {
        if (UserManager.instance.GetUser(GameMode.Default) is { } user)
            return user.expeditionModel ??= new();
        Log.Warning($"Failed to get {nameof(ExpeditionModel)}; user is not set", this);
        return null;
    }

    public bool IsEnabled() => config != null && GameManager.instance.gameMode == GameMode.Default
        && GetExpeditionModel()?.enabled == true && TutorialManager.instance.IsFTUEFinished();

    public bool IsPremium() => GetExpeditionModel() is { } model && model.boostElapsedCourses < model.boostDuration;

    /// <summary>Begins a boost of so many courses. What is left of the last one is gone.</summary>
    public void ActivatePremium(int duration)
    {
        if (GetExpeditionModel() is not { } model)
            return;
        (model.boostElapsedCourses, model.boostDuration) = (0, duration);
        model.ResetPremiumRewards();
        UpdateModel();
        DialogHelper.DisplayNarratorAlertDialog(
            LocalizationManager.instance.GetText("Expedition_Premium_Bought"),
            new() { narratorName = "Prospector" });
    }

    public void UpdateModel()
    {
        m_lastUpdateTime = Clock.RealTime;
        if (config != null)
            GetExpeditionModel()?.Update(config);
    }

    /// <summary>The player is here: today isn't missed.</summary>
    public void CountToday()
    {
        if (config is { enabled: true })
            UpdateModel();
    }

    /// <summary>The calendar comes by itself, once a day.</summary>
    public bool ShouldShowPopup() =>
        GetExpeditionModel() is { } model && GetDaysSince(model.lastLogin) >= 1 && TutorialManager.instance.IsFTUEFinished();

    /// <summary>Whoever has paid for the boost gets the calendar too.</summary>
    public void VerifyCalendar()
    {
        if (config is not { enabled: true } || !IsPremium() || GetExpeditionModel() is not { enabled: false } model)
            return;
        UpdateModel();
        model.RestartCurrentCourse();
        model.enabled = true;
        model.lastLogin = TimeManager.instance.GetServerTime();
        ActivatePremium(CATCH_UP_COURSES);
    }

    public List<Course>? GetCourses() => config?.courses;

    public List<CourseModel>? GetCourseModels() => GetExpeditionModel()?.courses;

    public int GetCurrentCourseIndex() => GetExpeditionModel()?.currentCourse ?? 0;

    public CourseModel? GetCurrentCourse() => GetCourseModels()?.ElementAtOrDefault(GetCurrentCourseIndex());

    /// <summary>Whole days from a moment until now; below 0 when it lies ahead.</summary>
    public int GetDaysSince(int timestamp)
    {
        var now = TimeManager.instance.GetServerTime();
        return config is { useCalendarDays: true }
            ? (TimeUtil.GetLocalDateTime(now).Date - TimeUtil.GetLocalDateTime(timestamp).Date).Days
            : (now - timestamp) / TimeUtil.SECONDS_PER_DAY;
    }

    internal void TrackCourseAction(string courseAction, List<IReward>? dailyRewards = null, List<IReward>? milestoneRewards = null) =>
        AnalyticsHelper.TrackEvent(new DailyRewardsAnalyticsEvent
        {
            courseAction = courseAction,
            dailyRewards = dailyRewards,
            milestoneRewards = milestoneRewards,
            boostActive = IsPremium(),
            courseRestartedCount = GetCurrentCourse()?.restarts ?? 0,
        });

    protected override void OnUpdate()
    {
        if (initialized && Clock.RealTime >= m_lastUpdateTime + UPDATE_INTERVAL && GameManager.IsReady())
            CountToday();
    }
}
