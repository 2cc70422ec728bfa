namespace Moonforge.Workers;

/// <summary>A number that the shop goes by for workers of a rarity.</summary>
public class WorkerRarityShopItemSettingsConfig
{
    public WorkerRarity rarity;

    public double value;
}
