using Moonforge.Workers;

namespace Moonforge.Shop;

/// <summary>A number for the workers of a rarity.</summary>
public class WorkerRarityShopItemSettingsConfig
{
    public WorkerRarity rarity;

    public double value;
}
