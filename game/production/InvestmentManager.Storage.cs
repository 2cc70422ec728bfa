using Moonforge.Economy;
using Moonforge.Rules;

namespace Moonforge.Production;

/// <summary>What waits at the buildings. Where nobody carries it, the wallet is the storage.</summary>
public sealed partial class InvestmentManager
{
    /// <summary>Whether a generator makes something else than what the collector carries.</summary>
    public bool InvestmentUsesGlobalStorage(string? investmentName) => GetActiveCollectorConfig() is { } collector
        && GetInvestmentConfig(investmentName) is { type: InvestmentType.Generator } investment
        && investment.GetResource() != collector.GetResource();

    public double GetInvestmentStorage(string? investmentName) => InvestmentUsesGlobalStorage(investmentName)
        ? ResourceManager.instance.GetResourceAmount(GetInvestmentConfig(investmentName)!.GetResource() ?? "")
        : GetInvestment(investmentName)?.storage ?? 0;

    /// <summary>Adds or takes, and tells what is there then. What is taken counts as collected.</summary>
    public double ModifyInvestmentStorage(string? investmentName, double delta)
    {
        if (InvestmentUsesGlobalStorage(investmentName))
        {
            ModifyGlobalStorage(investmentName!, delta);
            return 0;
        }
        if (GetInvestment(investmentName) is not { } investment)
        {
            Log.Warning($"Cannot update investment storage; investment is not set for {investmentName}", this);
            return 0;
        }
        investment.storage += delta;
        if (delta < 0)
            CountCollected(investmentName, -delta);
        investmentStorageModifiedEvent.Raise(investmentName!, delta);
        return investment.storage;
    }

    /// <summary>Sets what is there, at least 0; nothing counts as collected. It never empties the wallet.</summary>
    public void OverrideInvestmentStorage(string? investmentName, double value)
    {
        if (InvestmentUsesGlobalStorage(investmentName))
        {
            ModifyGlobalStorage(investmentName!, value > 0 ? value - GetInvestmentStorage(investmentName) : 0);
        }
        else if (GetInvestment(investmentName, createIfEmpty: true) is { } investment)
        {
            value = Math.Max(value, 0);
            var delta = value - investment.storage;
            investment.storage = value;
            investmentStorageModifiedEvent.Raise(investmentName!, delta);
        }
    }

    internal void CountCollected(string? investmentName, double amount)
    {
        if (GetInvestmentConfig(investmentName) is { } investment)
            Count(StatisticName.INVESTMENT_COLLECT_PREFIX, investment, amount);
    }

    private void ModifyGlobalStorage(string investmentName, double delta)
    {
        if (delta != 0)
            ResourceManager.instance.ModifyResourceAmount(GetInvestmentConfig(investmentName)!.GetResource(), delta);
        investmentStorageModifiedEvent.Raise(investmentName, delta);
    }

    /// <summary>A change of the wallet is one of every storage that the wallet stands for.</summary>
    private void OnResourceModified(string resourceName, double delta)
    {
        foreach (var investment in enabledInvestmentConfigs ?? [])
        {
            if (investment.GetResource() == resourceName && InvestmentUsesGlobalStorage(investment.name))
                investmentStorageModifiedEvent.Raise(investment.name!, delta);
        }
    }
}
