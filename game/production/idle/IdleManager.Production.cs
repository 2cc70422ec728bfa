using Moonforge.Core;
using Moonforge.Economy;
using Moonforge.Rules;

namespace Moonforge.Production;

/// <summary>What the town makes in a time, worked out instead of played.</summary>
public sealed partial class IdleManager
{
    /// <summary>
    /// What a period yields, by resource; none for a period below a second. Unless it is to be applied, nothing changes.
    /// Boosts that ran out meanwhile count until then.
    /// </summary>
    public Dictionary<string, double>? AccelerateProductionByTime(
        int startTimestamp, int timePeriod, bool letBonusExpire, bool applyTimeWarp, bool applyOfflinePenalty)
    {
        if (timePeriod < 1)
            return null;
        var gains = new Dictionary<string, double>();
        var remaining = timePeriod;
        if (letBonusExpire)
        {
            var actions = GenerateOfflineActions(startTimestamp, startTimestamp + timePeriod);
            actions.ApplyAllBonuses();
            foreach (var timestamp in actions.GetSortedTimestamps())
            {
                var chunkDuration = remaining - (startTimestamp + timePeriod - timestamp);
                ProcessOfflineChunk(chunkDuration, applyTimeWarp, applyOfflinePenalty, gains);
                actions.RemoveBonuses(timestamp);
                remaining -= chunkDuration;
            }
        }
        ProcessOfflineChunk(remaining, applyTimeWarp, applyOfflinePenalty, gains);
        if (applyTimeWarp)
            onAccelerateProductionByTimePeriod.RaiseEach(handler => handler(timePeriod));
        return gains;
    }

    /// <summary>For developers: what the town earns in a second.</summary>
    public Dictionary<string, double>? CalculateProductionPerSecond() => AccelerateProductionByTime(
        TimeManager.instance.GetServerTime(), 1, letBonusExpire: false, applyTimeWarp: false, applyOfflinePenalty: true);

    /// <summary>Time away shortens the board's work, but not the wait for what comes by itself.</summary>
    private void ProcessOfflineChunk(int chunkDuration, bool applyTimeWarp, bool applyOfflinePenalty, Dictionary<string, double> gains)
    {
        var chunk = CalculateAcceleratedStoragesForOfflineChunk(chunkDuration * (applyOfflinePenalty ? GetOfflineTimeMultiplier() : 1));
        AddGains(chunk, gains);
        if (applyTimeWarp)
            Apply(chunk);
        ProcessOfflineResourcesEarned(chunkDuration, isIdle: false, applyTimeWarp, gains);
    }

    /// <summary>The resources that come by themselves. Their traits pay them out.</summary>
    private static void ProcessOfflineResourcesEarned(
        float processDuration, bool isIdle, bool apply, Dictionary<string, double>? gains = null)
    {
        foreach (var name in ResourceManager.instance.generatedResourceNames)
        {
            if (TraitUtil.GetResourceGeneratorBonusTrait(name) is not { } generator)
                continue;
            var amount = apply
                ? generator.ApplyResourceGeneratorBonus(processDuration, isIdle)
                : generator.CalculateResourceGeneratorBonus(processDuration);
            if (amount <= 0)
                continue;
            if (gains != null)
                ResourceManager.AccumulateResources(gains, name, amount);
            if (apply)
                TellOfPayout(name, amount);
        }
    }

    private static void TellOfPayout(string resourceName, double amount) =>
        onResourceGeneratedCallbacks.RaiseEach(handler => handler(resourceName, amount));

    /// <summary>What ended only after the last second that is credited helped all the time.</summary>
    private static OfflineActions GenerateOfflineActions(int lastIdleTime, int offlineEndTime)
    {
        var actions = new OfflineActions();
        var untilNow = TimeManager.instance.GetServerTime() + 1;
        foreach (var (name, endTime) in AbilityManager.instance.GetAbilitiesThatExpiredBetweenTimestamps(lastIdleTime, untilNow) ?? [])
            actions.AddAction(Math.Min(endTime, offlineEndTime), new AbilityExpiredOfflineAction(name));
        return actions;
    }
}
