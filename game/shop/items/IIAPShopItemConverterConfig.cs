using Moonforge.Economy;

namespace Moonforge.Shop;

/// <summary>An offer for a resource that can be sold for real money instead.</summary>
public interface IIAPShopItemConverterConfig : ITimePeriodShopItemConfig
{
    ResourceCost? GetResourceCost();
}
