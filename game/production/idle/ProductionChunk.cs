namespace Moonforge.Production;

/// <summary>Where a town's goods are after it has worked for a while.</summary>
internal sealed class ProductionChunk
{
    /// <summary>What the generators and the collector hold then.</summary>
    public Dictionary<string, double> Storages { get; } = [];

    /// <summary>What the collector took from each generator.</summary>
    public Dictionary<string, double> Collected { get; } = [];

    /// <summary>What generators made that nobody carries; the wallet is their storage.</summary>
    public Dictionary<string, double> MadeForWallet { get; } = [];

    /// <summary>What the seller is paid.</summary>
    public double Sold { get; set; }
}
