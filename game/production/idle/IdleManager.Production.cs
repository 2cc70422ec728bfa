namespace Moonforge.Production;

/// <summary>What the town makes in a time, worked out instead of played.</summary>
public sealed partial class IdleManager
{
    /// <summary>
    /// What a period yields, by resource; none for a period below a second. Unless it is to be applied, nothing changes.
    /// </summary>
    public Dictionary<string, double>? AccelerateProductionByTime(
        int startTimestamp, int timePeriod, bool letBonusExpire, bool applyTimeWarp, bool applyOfflinePenalty)
    {
        if (applyTimeWarp)
            onAccelerateProductionByTimePeriod.RaiseEach(handler => handler(timePeriod));
        return ProcessOfflineResourcesEarned(timePeriod, isIdle: false, returnResourcesGained: true);
    }

    public Dictionary<string, double>? ProcessOfflineResourcesEarned(float processDuration, bool isIdle, bool returnResourcesGained)
    {
        onResourceGeneratedCallbacks.RaiseEach(handler => handler("", 0));
        return null;
    }
}
