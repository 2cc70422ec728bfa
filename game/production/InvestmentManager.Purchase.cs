using System.Globalization;
using Moonforge.Content;
using Moonforge.Core;
using Moonforge.Economy;
using Moonforge.Platform;
using Moonforge.Rules;
using Moonforge.Session;
using Moonforge.Views;

namespace Moonforge.Production;

/// <summary>Buying levels, and what reaching them brings.</summary>
public sealed partial class InvestmentManager
{
    /// <summary>Buys levels. Whether the building may be bought at all is for the button to ask.</summary>
    public bool PurchaseInvestment(string? investmentName, int levelsToPurchase)
    {
        if (GetInvestmentConfig(investmentName) is not { name: { } name } investment)
        {
            Log.Warning($"investment config for {investmentName} is null.", this);
            return false;
        }
        var fromLevel = GetInvestmentLevel(name);
        if (GetMaxInvestmentLevel(name) < fromLevel + levelsToPurchase)
        {
            Log.Warning($"Buying {levelsToPurchase} {name} will break the max of {GetMaxInvestmentLevel(name)}.", this);
            return false;
        }
        var price = GetInvestmentPurchaseCost(name, levelsToPurchase);
        if (!ResourceManager.instance.HasResourceAmount(ResourceName.POINTS, price))
            return false;
        Pay(price);
        AddLevels(investment, fromLevel, levelsToPurchase);
        return true;
    }

    /// <summary>Gives the reward of each milestone between two levels, and tells what came of it.</summary>
    public List<IReward>? GrantInvestmentMilestoneRewards(InvestmentConfig investmentConfig, int fromLevel, int toLevel)
    {
        var milestones = (GetInvestmentTypeConfig(investmentConfig.type)?.purchaseLevelMilestones ?? [])
            .SkipWhile(level => level <= fromLevel).TakeWhile(level => level <= toLevel).ToList();
        if (milestones.Count == 0 || LootManager.instance.GetInvestmentPurchaseMilestoneReward(investmentConfig.type) is not { } reward)
            return null;
        var record = new EconomyAnalyticsEvent
        {
            type = "MilestoneReward",
            context = investmentConfig.name,
            summary = milestones[^1].ToString(CultureInfo.InvariantCulture),
        };
        var granted = new List<IReward>();
        foreach (var _ in milestones)
        {
            reward.Apply(1, displayMessage: false, dooberOriginTransform: null, modifierIndex: 0);
            granted.AddRange(RewardHelper.GetAppliedRewards(reward) ?? []);
        }
        if (granted.Count == 0)
            return null;
        AnalyticsHelper.TrackEvent(record);
        return granted;
    }

    private void AddLevels(InvestmentConfig investment, int fromLevel, int levels)
    {
        var name = investment.name!;
        var oldRank = GetInvestmentCurrentRank(name);
        var toLevel = ModifyInvestmentLevel(name, levels);
        var rewards = GrantInvestmentMilestoneRewards(investment, fromLevel, toLevel);
        Count(StatisticName.INVESTMENT_PURCHASE_PREFIX, investment, levels);
        // The first rank comes with the first level.
        var rankGain = GetInvestmentCurrentRank(name) - Math.Max(oldRank, 1);
        if (rankGain > 0)
            Count(StatisticName.INVESTMENT_RANK_PREFIX, investment, rankGain);
        var unlocked = fromLevel == 0 && toLevel > 0;
        investmentPurchasedEvent.RaiseEach(handler => handler(name, rewards, rankGain > 0, unlocked));
        var purchases = UserManager.instance.IncrementCounter("InvestmentUnlocks_" + name);
        SessionManager.instance.SaveUser();
        if (!unlocked || purchases > 1)
        {
            // A held button buys faster than it can be heard.
            AudioManager.instance.PlayEffect("Investment_Purchase", supressWarning: true);
            return;
        }
        // What the board opens by itself, it opens before anybody looks.
        if (GameManager.IsReady())
            DialogHelper.DisplayInvestmentUnlockDialog(investment);
        AudioManager.instance.PlayEffect("Investment_Unlock_" + name);
    }

    private static void Pay(double price)
    {
        if (price > 0)
            ResourceManager.instance.ModifyResourceAmount(ResourceName.POINTS, -price);
    }

    /// <summary>Counts something for the building, for its type and for all together.</summary>
    private static void Count(string prefix, InvestmentConfig investment, double amount)
    {
        var statistics = StatisticManager.instance;
        statistics.ModifyStatistic(prefix + investment.name, amount);
        statistics.ModifyStatistic($"{prefix}Type_{investment.type}", amount);
        statistics.ModifyStatistic(prefix + StatisticName.ALL_SUBJECT, amount);
    }
}
