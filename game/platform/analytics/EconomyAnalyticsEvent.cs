using System.Globalization;
using Moonforge.Core;
using Moonforge.Economy;
using Moonforge.Workers;

namespace Moonforge.Platform;

/// <summary>What an action changed in the player's wallet and cards. Make it before the action and track it afterwards.</summary>
public sealed class EconomyAnalyticsEvent() : AnalyticsEvent("economy_transactions")
{
    public string? type;

    /// <summary>Where it happened.</summary>
    public string? context;

    public string? summary;

    private readonly Dictionary<string, double> resourcesSnapshot = ResourceManager.instance.CloneResources();
    private readonly Dictionary<string, int> workersCardsSnapshot = WorkerManager.instance.CloneWorkersCardsAmounts();

    public override Dictionary<string, object?> PackData()
    {
        var data = base.PackData();
        data["type"] = type;
        data["context_of_offer"] = context;
        if (!string.IsNullOrEmpty(summary))
            data["resources_summary"] = summary;
        foreach (var (name, before) in resourcesSnapshot)
        {
            var delta = ResourceManager.instance.GetResourceAmount(name) - before;
            if (AnalyticsHelper.GetStatKeyForResourceName(name) is { Length: > 0 } key && delta != 0)
                data[key + "_change"] = delta.ToString(CultureInfo.InvariantCulture);
        }
        if (GetCardChanges() is { Count: > 0 } changes)
            data["cards_change"] = JsonUtil.SerializeObject(changes);
        return data;
    }

    private List<Dictionary<string, object?>> GetCardChanges()
    {
        var workers = WorkerManager.instance;
        return [.. from entry in workers.CloneWorkersCardsAmounts()
            let change = entry.Value - workersCardsSnapshot.GetValueOrDefault(entry.Key)
            where change != 0
            select new Dictionary<string, object?>
            {
                ["character_id"] = workers.GetWorkerId(entry.Key),
                ["quantity"] = change,
                ["character_level"] = workers.GetWorkerLevel(entry.Key),
                ["cards_owned"] = entry.Value,
            }];
    }
}
