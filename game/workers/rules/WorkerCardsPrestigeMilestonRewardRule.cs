namespace Moonforge.Workers;

/// <summary>Offers the cards that are needed in parts, so that several rewards share them.</summary>
public class WorkerCardsPrestigeMilestonRewardRule : WorkerCardsLootTableRule
{
    public double minDivider;

    public double maxDivider;

    protected override double GetMaxRewardAmount(string rewardName, int prestigeLevel)
    {
        if (GetRewardCountsToGrantByWorkerWithinPrestigeLevelPadding(prestigeLevel) is not { } needs)
            return maxRewardAmount;
        return Math.Min(maxRewardAmount, Divide(needs.GetValueOrDefault(rewardName), maxDivider));
    }

    protected override double GetMinRewardAmount(string rewardName, int prestigeLevel) =>
        Math.Max(minRewardAmount, Divide(GetMaxRewardAmount(rewardName, prestigeLevel), minDivider));

    /// <summary>Amounts up to the divider stay whole.</summary>
    private static double Divide(double amount, double divider) => divider > 0 && amount > divider ? amount / divider : amount;
}
