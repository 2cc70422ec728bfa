using Moonforge.Core;
using Moonforge.Session;

namespace Moonforge.Trophies;

/// <summary>
/// Sends scores and reads who is ahead. Whoever wants something puts it on a list; requests of a kind go out one at a
/// time, with a pause between them. A leaderboard bears the name of the statistic that it ranks.
/// </summary>
public sealed partial class LeaderboardManager : ResettableManager<LeaderboardManager>
{
    private readonly Dictionary<string, bool> m_useShortLeaderboardOverrideForStatistic = [];

    public LeaderboardConfig? config { get; private set; }

    public Dictionary<string, LeaderboardModel> leaderboardModelsByName { get; } = [];

    public override IEnumerator<Wait> PreInitialize()
    {
        ForgetAll();
        config = ConfigManager.instance.GetConfigForCurrentGameMode(template => template.GetLeaderboardConfig(), config, this);
        if (config == null)
        {
            StopSteps();
            yield break;
        }
        yield return Wait.NextFrame;
    }

    /// <summary>Whether scores go to the short leaderboards that scripts keep.</summary>
    public bool UseShortLeaderboard() => config?.useShortLeaderboard == true;

    public bool UseShortLeaderboardForStatistic(string statisticName) =>
        m_useShortLeaderboardOverrideForStatistic.TryGetValue(statisticName, out var isShort) ? isShort : UseShortLeaderboard();

    /// <summary>For a leaderboard that another mode's settings speak of.</summary>
    public void SetUseShortLeaderboardOverride(string statisticName, bool useShortLeaderboard) =>
        m_useShortLeaderboardOverrideForStatistic[statisticName] = useShortLeaderboard;

    public void ClearUseShortLeaderboardOverride(string statisticName) =>
        m_useShortLeaderboardOverrideForStatistic.Remove(statisticName);

    public LeaderboardAggregationMethod GetLeaderboardAggregationMethod() =>
        config?.aggregationMethod ?? LeaderboardAggregationMethod.None;

    public LeaderboardModel? GetLeaderboardModel(string? leaderboardName, bool createIfEmpty = false)
    {
        if (string.IsNullOrEmpty(leaderboardName))
            return null;
        if (!leaderboardModelsByName.TryGetValue(leaderboardName, out var model) && createIfEmpty)
            leaderboardModelsByName[leaderboardName] = model = new LeaderboardModel(leaderboardName);
        return model;
    }

    protected override void OnUpdate()
    {
        if (!initialized || !PlayFabManager.instance.IsEnabled())
            return;
        ReadNextLeaderboards();
        SendScores();
    }

    private void ForgetAll()
    {
        leaderboardModelsByName.Clear();
        m_useShortLeaderboardOverrideForStatistic.Clear();
        ForgetReading();
        ForgetScores();
    }
}
