using Moonforge.Economy;

namespace Moonforge.Shop;

/// <summary>An offer that is there for a while.</summary>
public abstract class DynamicShopItemConfig : PurchasableShopItemConfig, IIAPShopItemConverterConfig
{
    /// <summary>In seconds, like the next.</summary>
    public int durationTime;

    public int cooldownPeriod;

    /// <summary>How many times its price it is worth; below 2 it promises nothing.</summary>
    public int offerValue;

    public virtual ResourceCost? GetResourceCost() => GetCost() as ResourceCost;

    public virtual int GetActivePeriod() => durationTime;

    public virtual int GetCooldownPeriod() => cooldownPeriod;
}
