using Moonforge.Economy;
using Moonforge.Rules;

namespace Moonforge.Production;

/// <summary>What the levels of a building cost. Prices are kept, since every button asks for them in every frame.</summary>
public class InvestmentCostTrait(string name, InvestmentConfig investment) : BaseInvestmentTrait(name, investment)
{
    private readonly Dictionary<(int level, int count), double> cachedPurchaseCosts = [];
    private readonly Dictionary<int, double> cachedTierCosts = [];
    private int m_maxPurchasableLevels;

    /// <summary>The balance from which on another level can be paid.</summary>
    private double m_nextMaxPurchasableCost;

    /// <summary>The price of the next levels together.</summary>
    public double GetPurchaseCost(int levelsToPurchase)
    {
        var level = CurrentLevel;
        if (levelsToPurchase <= 0 || level < 0)
            return 0;
        if (cachedPurchaseCosts.TryGetValue((level, levelsToPurchase), out var held))
            return held;
        var cost = 0.0;
        for (var i = 1; i <= levelsToPurchase; i++)
            cost += CalculateInvestmentLevelCost(level + i);
        return cachedPurchaseCosts[(level, levelsToPurchase)] = Math.Floor(cost);
    }

    /// <summary>The price of one level, at least 1.</summary>
    public double CalculateInvestmentLevelCost(int level)
    {
        if (cachedTierCosts.TryGetValue(level, out var held))
            return held;
        var cost = Math.Ceiling(investmentConfig.GetCost() * Math.Pow(investmentConfig.GetCostCoefficient(level), level - 1));
        return cachedTierCosts[level] = Math.Max(cost, 1);
    }

    /// <summary>How many levels the player can pay.</summary>
    public int GetMaxPurchasableLevels()
    {
        var balance = ResourceManager.instance.GetResourceAmount(ResourceName.POINTS);
        if (balance >= GetPurchaseCost(m_maxPurchasableLevels) && balance < m_nextMaxPurchasableCost)
            return m_maxPurchasableLevels;
        var level = CurrentLevel;
        var maxLevel = InvestmentManager.instance.GetMaxInvestmentLevel(investmentConfig.name);
        var cost = 0.0;
        for (m_maxPurchasableLevels = 0; level + m_maxPurchasableLevels < maxLevel; m_maxPurchasableLevels++)
        {
            cost += CalculateInvestmentLevelCost(level + m_maxPurchasableLevels + 1);
            if (cost > balance)
            {
                m_nextMaxPurchasableCost = cost;
                return m_maxPurchasableLevels;
            }
        }
        m_nextMaxPurchasableCost = double.PositiveInfinity;
        return m_maxPurchasableLevels;
    }

    public void ClearCachedValues()
    {
        cachedPurchaseCosts.Clear();
        cachedTierCosts.Clear();
        m_maxPurchasableLevels = 0;
        m_nextMaxPurchasableCost = 0;
    }

    public override void AddMultiplier(TraitModifier multiplier)
    {
        base.AddMultiplier(multiplier);
        ClearCachedValues();
    }

    public override void RemoveMultiplier(string id)
    {
        base.RemoveMultiplier(id);
        ClearCachedValues();
    }

    public override void AddAdditive(TraitModifier additive)
    {
        base.AddAdditive(additive);
        ClearCachedValues();
    }

    public override void RemoveAdditive(string id)
    {
        base.RemoveAdditive(id);
        ClearCachedValues();
    }

    protected override void OnInvestmentPurchased(string investmentName, List<IReward>? rewards, bool rankedUp, bool unlocked)
    {
        if (investmentName == investmentConfig.name)
            ClearCachedValues();
    }
}
