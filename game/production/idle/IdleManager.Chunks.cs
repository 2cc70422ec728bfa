using Moonforge.Economy;

namespace Moonforge.Production;

/// <summary>Works out at once what generators, collector and seller achieve together in a time.</summary>
public sealed partial class IdleManager
{
    private ProductionChunk CalculateAcceleratedStoragesForOfflineChunk(float duration)
    {
        var chunk = new ProductionChunk();
        if (duration <= 0)
            return chunk;
        LetGeneratorsWork(chunk, duration);
        var investments = InvestmentManager.instance;
        var sellable = duration * CalculateInvestmentStoragePerSecond(
            investments.GetActiveSellerConfig()?.name, 1, 1, calculateAsAutomated: false);
        if (investments.GetActiveCollectorConfig() is not { name: { } collectorName })
        {
            chunk.Sold = sellable;
            return chunk;
        }
        var total = investments.GetInvestmentStorage(collectorName)
            + CalculateAcceleratedResourceAndStorageGains(chunk, duration * CalculateCollectorStorageRate(collectorName));
        chunk.Sold = Math.Min(sellable, total);
        chunk.Storages[collectorName] = total - chunk.Sold;
        return chunk;
    }

    private void LetGeneratorsWork(ProductionChunk chunk, float duration)
    {
        var investments = InvestmentManager.instance;
        foreach (var generator in investments.GetActiveGeneratorConfigsByBoardPosition() ?? [])
        {
            var name = generator.name!;
            var made = CalculateInvestmentStoragePerSecond(name, 1, 1, calculateAsAutomated: false) * duration;
            if (investments.InvestmentUsesGlobalStorage(name))
                chunk.MadeForWallet[name] = made;
            else
                chunk.Storages[name] = investments.GetInvestmentStorage(name) + made;
        }
    }

    /// <summary>The collector empties one generator after the other, as far as its strength goes.</summary>
    private static double CalculateAcceleratedResourceAndStorageGains(ProductionChunk chunk, double maxCollection)
    {
        var total = 0.0;
        foreach (var (name, storage) in chunk.Storages.ToArray())
        {
            var taken = Math.Min(maxCollection - total, storage);
            total += taken;
            chunk.Storages[name] = storage - taken;
            chunk.Collected[name] = taken;
        }
        return total;
    }

    /// <summary>Puts the goods where they are then, in whole units, and pays for what was sold.</summary>
    private static void Apply(ProductionChunk chunk)
    {
        var investments = InvestmentManager.instance;
        foreach (var (name, storage) in chunk.Storages)
        {
            if (investments.GetInvestment(name) != null)
                investments.OverrideInvestmentStorage(name, Math.Floor(storage));
        }
        foreach (var (name, amount) in chunk.Collected)
        {
            if (amount > 0)
                investments.CountCollected(name, amount);
        }
        foreach (var (name, amount) in chunk.MadeForWallet)
            investments.ModifyInvestmentStorage(name, amount);
        if (Math.Floor(chunk.Sold) > 0)
            ResourceManager.instance.ModifyResourceAmount(investments.GetActiveSellerConfig()!.GetResource(), Math.Floor(chunk.Sold));
    }

    /// <summary>What a chunk brings the player, by resource. The seller is listed even if it sold nothing.</summary>
    private static void AddGains(ProductionChunk chunk, Dictionary<string, double> gains)
    {
        var investments = InvestmentManager.instance;
        if (investments.GetActiveSellerConfig() is { } seller)
            ResourceManager.AccumulateResources(gains, seller.GetResource(), Math.Floor(chunk.Sold));
        foreach (var (name, amount) in chunk.MadeForWallet)
            ResourceManager.AccumulateResources(gains, investments.GetInvestmentConfig(name)?.GetResource(), amount);
    }
}
