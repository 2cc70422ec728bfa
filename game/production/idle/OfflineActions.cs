namespace Moonforge.Production;

/// <summary>What helped the town while the player was away, by the moment at which it ended.</summary>
public class OfflineActions
{
    private readonly SortedDictionary<int, List<IOfflineAction>> m_actions = [];

    public void AddAction(int timestamp, IOfflineAction actionToAdd)
    {
        if (!m_actions.TryGetValue(timestamp, out var actions))
            m_actions[timestamp] = actions = [];
        actions.Add(actionToAdd);
    }

    /// <summary>Every action counts from the start, once.</summary>
    public void ApplyAllBonuses()
    {
        foreach (var action in m_actions.Values.SelectMany(actions => actions))
        {
            action.RemoveBonus();
            action.ApplyBonus();
        }
    }

    public void RemoveBonuses(int timestamp) => m_actions.GetValueOrDefault(timestamp)?.ForEach(action => action.RemoveBonus());

    public List<int> GetSortedTimestamps() => [.. m_actions.Keys];
}
