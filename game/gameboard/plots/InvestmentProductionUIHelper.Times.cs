using Halvix;
using Moonforge.Production;
using Moonforge.Views;

namespace Moonforge.Board;

/// <summary>How long the ways of porters and carters take, and how much of them is done.</summary>
public static partial class InvestmentProductionUIHelper
{
    /// <summary>From a path point on: what waits there, up to a full load, and the last point that the porter walks to.</summary>
    public static double GetCollectorMaxStorageCollections(int pathIndex, double capacity, out int lastPossiblePathIndex)
    {
        var board = ViewManager.instance.GetGameboard();
        lastPossiblePathIndex = board?.GetGeneratorCount() ?? 0;
        var sum = 0.0;
        for (var i = Math.Max(pathIndex - 1, 0); i < board?.GetGeneratorCount() && sum < capacity; i++)
        {
            var storage = board.GetGeneratorStorage(i);
            if (storage <= 0)
                continue;
            sum += storage;
            lastPossiblePathIndex = i + 1;
        }
        return sum;
    }

    private static float GetCollectorTime(InvestmentConfig config)
    {
        var moveTime = investments.GetDroneMoveTime(config.name);
        var speed = investments.GetInvestmentCurrentProductionSpeed(config.name);
        if (collectorDrone is not { } porter)
            return 1;
        switch (investments.GetInvestmentCollectorState(config.name))
        {
            case InvestmentCollectorState.Idle or InvestmentCollectorState.Waiting:
                return 1;
            case InvestmentCollectorState.CollectFromGenerators or InvestmentCollectorState.Loading:
                var capacity = investments.GetInvestmentCurrentCapacity(config.name);
                if (porter.currentPathIndex < 1 || speed <= 0 || capacity <= 0)
                    return 0;
                var waiting = GetCollectorMaxStorageCollections(porter.currentPathIndex, capacity, out var last);
                return last < 1 ? 0 : GetLoadingTime(Math.Min(capacity, waiting + porter.stashAmount), speed) + moveTime * last;
            default:
                if (porter.returnStartPathIdex < 1)
                    return 0;
                return moveTime * porter.returnStartPathIdex
                    + (porter.stashAmountOnReturnStart > 0 && speed > 0 ? GetLoadingTime(porter.stashAmountOnReturnStart, speed) : 0);
        }
    }

    private static float GetSellerTime(InvestmentConfig config)
    {
        var halfWay = investments.GetDroneMoveTime(config.name) / 2;
        var speed = investments.GetInvestmentCurrentProductionSpeed(config.name);
        var capacity = investments.GetInvestmentCurrentCapacity(config.name);
        return investments.GetInvestmentSellerState(config.name) switch
        {
            InvestmentSellerState.Idle or InvestmentSellerState.Waiting => 1,
            InvestmentSellerState.Loading when capacity > 0 && speed > 0 => halfWay + GetLoadingTime(capacity, speed),
            // His load is sold soon after he leaves, and no longer tells how long he took.
            InvestmentSellerState.Exiting => halfWay + (sellerDrone?.travelLoadingTimer ?? 0),
            _ => halfWay,
        };
    }

    private static double GetGeneratorProgress(InvestmentConfig config, float maxValue)
    {
        switch (investments.GetInvestmentGeneratorState(config.name))
        {
            case InvestmentGeneratorState.Generating:
                var left = ConvertUtil.ToSingle(investments.GetInvestmentTimeLeft(config.name));
                if (maxValue <= 0 || left <= maxValue)
                    return maxValue <= 0 ? maxValue : maxValue - left;
                Log.Warning(
                    $"Failed to calculate current progress for {config.name} type {config.type}; remaining time is greater than max value");
                return maxValue;
            case InvestmentGeneratorState.Ready:
                return maxValue;
            default:
                return 0;
        }
    }

    private static double GetCollectorProgress(InvestmentConfig config, float maxValue) =>
        investments.GetInvestmentCollectorState(config.name) switch
        {
            InvestmentCollectorState.CollectFromGenerators or InvestmentCollectorState.Loading =>
                maxValue - (collectorDrone?.travelLoadingTimer ?? 0) - (collectorDrone?.travelCollectingTimer ?? 0),
            InvestmentCollectorState.ReturnToStart or InvestmentCollectorState.Unloading =>
                (collectorDrone?.travelUnloadingTimer ?? 0) + (collectorDrone?.travelReturningTimer ?? 0),
            _ => maxValue,
        };

    private static double GetSellerProgress(InvestmentConfig config, float maxValue)
    {
        var state = investments.GetInvestmentSellerState(config.name);
        if (state is InvestmentSellerState.Idle or InvestmentSellerState.Waiting)
            return maxValue;
        if (maxValue <= 0)
            return 0;
        return state == InvestmentSellerState.Entering
            ? sellerDrone?.travelEnteringTimer ?? 0
            : maxValue - (sellerDrone?.travelExitingTimer ?? 0) - (sellerDrone?.travelLoadingTimer ?? 0);
    }

    /// <summary>Goods are moved in steps of a second.</summary>
    private static float GetLoadingTime(double amount, double speed) => Math.Max(1, ConvertUtil.ToSingle(amount / speed));
}
