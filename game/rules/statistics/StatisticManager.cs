using Halvix;
using Moonforge.Core;
using Moonforge.Session;

namespace Moonforge.Rules;

/// <summary>Counts what the player does, by name and over several periods, in the state of each game mode.</summary>
public sealed class StatisticManager : ResettableManager<StatisticManager>
{
    public const string DAILY_STATISTICS_RESET_TIMER_KEY = "DailyStatisticsResetTimer";
    private const float UPDATE_INTERVAL = 1;

    // Due at once, so that the first frame after the start looks at the day.
    private float m_updateInterval = UPDATE_INTERVAL;

    /// <summary>A statistic grew.</summary>
    public static event Action<string>? statisticModifiedEvent;

    public static event Action? dailyStatisticsResetEvent;

    public static event Action? prestigeStatisticsResetEvent;

    public StatisticsConfig? config { get; private set; }

    internal void Configure(StatisticsConfig statisticsConfig) => config = statisticsConfig;

    public override IEnumerator<Wait> PreInitialize()
    {
        config = ConfigManager.instance.GetConfig<StatisticsConfig>();
        if (IsConfigMissing(config, "statistics"))
            yield break;
        yield return Wait.NextFrame;
    }

    public override IEnumerator<Wait> Initialize()
    {
        if (IsAlreadyInitialized(initialized))
            yield break;
        initialized = true;
        TryResetDailyStatistics();
        yield return Wait.NextFrame;
    }

    public Dictionary<string, StatisticModel>? GetStatistics(GameMode gameMode = GameMode.None) =>
        UserManager.instance.GetUser(gameMode) is { } user ? user.statistics ??= [] : null;

    public StatisticModel? GetStatistic(string statName, bool createIfEmpty = false, GameMode gameMode = GameMode.None)
    {
        if (GetStatistics(gameMode) is not { } statistics)
            return null;
        var statistic = statistics.GetValueOrDefault(statName);
        if (statistic == null && createIfEmpty)
            statistics[statName] = statistic = new StatisticModel();
        return statistic;
    }

    /// <summary>One value of a statistic; 0 when it was never counted.</summary>
    public double GetStatisticValue(string? statType, string statName, string? statContext, GameMode gameMode = GameMode.None)
    {
        if (GetStatistic(statName, createIfEmpty: false, gameMode) is not { } statistic)
            return 0;
        switch (statType)
        {
            case StatisticType.PRESTIGE: return statistic.prestige;
            case StatisticType.ASCEND: return statistic.ascend;
            case StatisticType.ASCEND_MAX: return statistic.ascendMax;
            case StatisticType.CAREER: return statistic.career;
            case StatisticType.CAREER_MAX: return statistic.careerMax;
            case StatisticType.DAY: return statistic.day;
            case StatisticType.CONTEXT: return statistic.GetValueForContext(statContext);
            default:
                Log.Error($"Unspported stat type {statType}, unable to retrieve stat {statName}", this);
                return 0;
        }
    }

    public double GetStatisticPrestigeValue(string statName, GameMode gameMode = GameMode.None) =>
        GetStatisticValue(StatisticType.PRESTIGE, statName, "", gameMode);

    public double GetStatisticAscendValue(string statName, GameMode gameMode = GameMode.None) =>
        GetStatisticValue(StatisticType.ASCEND, statName, "", gameMode);

    public double GetStatisticAscendMaxValue(string statName, GameMode gameMode = GameMode.None) =>
        GetStatisticValue(StatisticType.ASCEND_MAX, statName, "", gameMode);

    public double GetStatisticCareerValue(string statName, GameMode gameMode = GameMode.None) =>
        GetStatisticValue(StatisticType.CAREER, statName, "", gameMode);

    public double GetStatisticCareerMaxValue(string statName, GameMode gameMode = GameMode.None) =>
        GetStatisticValue(StatisticType.CAREER_MAX, statName, "", gameMode);

    public double GetStatisticDayValue(string statName, GameMode gameMode = GameMode.None) =>
        GetStatisticValue(StatisticType.DAY, statName, "", gameMode);

    public double GetStatisticContextValue(string statName, string? statContext, GameMode gameMode = GameMode.None) =>
        GetStatisticValue(StatisticType.CONTEXT, statName, statContext, gameMode);

    /// <summary>Overwrites one value, for developer tools; raises no event.</summary>
    public void SetStatisticValue(
        string? statType, string statName, string? statContext, double value, GameMode gameMode = GameMode.None)
    {
        if (GetStatistic(statName, createIfEmpty: true, gameMode) is not { } statistic)
            return;
        switch (statType)
        {
            case StatisticType.PRESTIGE: statistic.prestige = value; break;
            case StatisticType.ASCEND: statistic.ascend = value; break;
            case StatisticType.ASCEND_MAX: statistic.ascendMax = value; break;
            case StatisticType.CAREER: statistic.career = value; break;
            case StatisticType.CAREER_MAX: statistic.careerMax = value; break;
            case StatisticType.DAY: statistic.day = value; break;
            case StatisticType.CONTEXT: statistic.SetValueForContext(statContext, value); break;
            default: Log.Error($"Unsupported stat type {statType}", this); break;
        }
    }

    /// <summary>The one way in which features count. Statistics only grow.</summary>
    public void ModifyStatistic(string statName, double delta, GameMode gameMode = GameMode.None)
    {
        if (!(delta > 0))
        {
            Log.Warning(FormattableString.Invariant($"delta for {statName} is <= 0, {delta}"), this);
            return;
        }
        if (GetStatistic(statName, createIfEmpty: true, gameMode) is not { } statistic)
            return;
        statistic.ModifyValue(delta);
        statisticModifiedEvent.Raise(statName);
    }

    /// <summary>Begins a named sub-total at 0.</summary>
    public void AddContextToStatistic(string statName, string statContext, GameMode gameMode = GameMode.None) =>
        GetStatistic(statName, createIfEmpty: true, gameMode)?.AddContext(statContext);

    public void RemoveContextFromStatistic(string statName, string statContext, GameMode gameMode = GameMode.None) =>
        GetStatistic(statName, createIfEmpty: true, gameMode)?.RemoveContext(statContext);

    public void RenameContextFromStatistic(
        string statName, string statContext, string newStatContext, GameMode gameMode = GameMode.None)
    {
        GetStatistic(statName, createIfEmpty: true, gameMode)?.RenameContext(statContext, newStatContext);
        Log.Info($"rename context:{statContext}:=>{newStatContext}", this);
    }

    public void ResetPrestigeStatistics(GameMode gameMode = GameMode.None)
    {
        if (ForEach(gameMode, statistic => statistic.ResetPrestige()))
            prestigeStatisticsResetEvent.Raise();
    }

    public void ResetDayStatistics(GameMode gameMode = GameMode.None) => ForEach(gameMode, statistic => statistic.ResetDay());

    public void ResetContextStatistics(GameMode gameMode = GameMode.None) =>
        ForEach(gameMode, statistic => statistic.RemoveAllContexts());

    public Dictionary<string, StatisticModel>? GetStatisticModelsWithPrefix(string? prefix, GameMode gameMode = GameMode.None)
    {
        if (string.IsNullOrEmpty(prefix) || UserManager.instance.GetUser(gameMode)?.statistics is not { } statistics)
            return null;
        return statistics
            .Where(entry => entry.Key.StartsWith(prefix, StringComparison.Ordinal) && entry.Value != null)
            .ToDictionary();
    }

    /// <summary>When the next day begins, in server time.</summary>
    public int GetDailyResetTimer() => UserManager.instance.GetTimer(DAILY_STATISTICS_RESET_TIMER_KEY);

    public void SetDailyResetTimer(int timestamp) => UserManager.instance.SetTimer(DAILY_STATISTICS_RESET_TIMER_KEY, timestamp);

    public void ResetTimeBasedStatistics() => TryResetDailyStatistics();

    /// <summary>Begins a new day once the last one is over.</summary>
    public void TryResetDailyStatistics()
    {
        if (config == null)
        {
            Log.Warning("Cannot get config; config is null.", this);
            Log.Warning("Failed to reset daily statistics; statisticsConfig is not set", this);
            return;
        }
        if (UserManager.instance.GetUser() == null)
            return;
        // A moment more than a day ahead comes from a wrong clock and must not hold up the days to come.
        var now = TimeManager.instance.GetServerTime();
        var resetTime = GetDailyResetTimer();
        if (resetTime >= now && resetTime - (long)now <= TimeUtil.SECONDS_PER_DAY)
            return;
        ResetDayStatistics();
        SetDailyResetTimer(TimeHelper.GetDailyExpirationServerTime(config.dailyResetTime));
        dailyStatisticsResetEvent.Raise();
        if (GameManager.IsReady())
            SessionManager.instance.SaveUser();
    }

    protected override void OnUpdate()
    {
        if (!initialized || !GameManager.IsReady())
            return;
        m_updateInterval += Clock.DeltaTime;
        if (m_updateInterval < UPDATE_INTERVAL)
            return;
        m_updateInterval = 0;
        TryResetDailyStatistics();
    }

    private static bool ForEach(GameMode gameMode, Action<StatisticModel> change)
    {
        if (UserManager.instance.GetUser(gameMode)?.statistics is not { } statistics)
            return false;
        foreach (var statistic in statistics.Values)
            change(statistic);
        return true;
    }
}
