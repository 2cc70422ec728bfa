using Moonforge.Core;
using Moonforge.Rules;

namespace Moonforge.Trophies;

/// <summary>
/// Runs whatever there is to reach: achievements, daily tasks, the goals of an event and the quests of a crater. A record
/// says what each tier takes and pays; the player's own record only counts tiers.
/// </summary>
public sealed partial class TrophyManager : ResettableManager<TrophyManager>
{
    private const float UPDATE_INTERVAL = 6;

    private float m_intervalTimer;

    /// <summary>Waits for the player, and mustn't go on in another crater.</summary>
    private Routine? m_orphanQuests;

    /// <summary>All files could be read, so that a record without a trophy really has none.</summary>
    private bool m_isConfigComplete;

    /// <summary>Trophies of a type have moved on.</summary>
    public static event Action<string>? trophiesUpdatedEvent;

    /// <summary>A tier was paid: the trophy's name, its type and the tier.</summary>
    public static event Action<string, string, int>? trophyTierClaimedEvent;

    /// <summary>The player asks for the pay, with the cell that was pressed.</summary>
    public static event Action<Component>? trophyCellCollectClickEvent;

    public TrophiesConfig? config { get; private set; }

    public override IEnumerator<Wait> PreInitialize()
    {
        ClearConfigs();
        config = ConfigManager.instance.GetConfigForCurrentGameMode(template => template.GetTrophiesConfig(), null, this);
        if (config == null)
        {
            Log.Error("Unable to load trophies config.", this);
            StopSteps();
            yield break;
        }
        yield return Wait.NextFrame;
        AddTrophyConfigs(config.GetTrophyConfigs(out m_isConfigComplete));
        yield return Wait.NextFrame;
    }

    public override IEnumerator<Wait> Initialize()
    {
        if (IsAlreadyInitialized(initialized))
            yield break;
        CleanupInvalidTrophies();
        foreach (var trophyType in trophyConfigsByType.Keys)
            BeginTrophies(trophyType);
        // An update may ask for less than before, and then there may be nothing left to do that would be noticed.
        GetInProgressTrophies(TrophyType.QUEST).ForEach(questName => AdvanceQuest(GetTrophyConfig(questName)));
        UpdateCurrentlyDisplayedQuests();
        m_orphanQuests = StartSteps(ClearOrphanQuests());
        // Due at once.
        m_intervalTimer = UPDATE_INTERVAL;
        initialized = true;
        yield return Wait.NextFrame;
    }

    protected override void OnReset() => m_orphanQuests?.Stop();

    public TrophiesConfig? GetConfig()
    {
        if (config == null)
            Log.Warning($"{nameof(TrophyManager)} is not initialized yet.", this);
        return config;
    }

    /// <summary>Now and then, and before the player leaves: by the next time the day may be over, or the event.</summary>
    public void UpdateAchievedTiers()
    {
        if (!initialized || !GameManager.IsReady())
            return;
        m_intervalTimer = 0;
        UpdateAchievedTiers(TrophyType.TROPHY);
        UpdateAchievedTiers(TrophyType.DAILY);
        UpdateAchievedTiers(TrophyType.USER_EVENT_ACHIEVEMENT);
    }

    public void OnTrophyCellCollectClick(Component trophyCell) => trophyCellCollectClickEvent.Raise(trophyCell);

    protected override void OnCreated()
    {
        StatisticManager.dailyStatisticsResetEvent += OnDailyStatisticsReset;
        StatisticManager.statisticModifiedEvent += OnStatisticModified;
    }

    protected override void OnUpdate()
    {
        m_intervalTimer += Clock.DeltaTime;
        if (m_intervalTimer >= UPDATE_INTERVAL)
            UpdateAchievedTiers();
    }

    protected override void OnPause(bool paused)
    {
        if (paused)
            UpdateAchievedTiers();
    }

    protected override void OnQuit() => UpdateAchievedTiers();

    protected override void OnDestroyed()
    {
        StatisticManager.dailyStatisticsResetEvent -= OnDailyStatisticsReset;
        StatisticManager.statisticModifiedEvent -= OnStatisticModified;
    }
}
