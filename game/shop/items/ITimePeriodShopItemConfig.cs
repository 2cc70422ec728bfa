namespace Moonforge.Shop;

/// <summary>An offer that is there for some time, and then not again for a while. Both in seconds.</summary>
public interface ITimePeriodShopItemConfig : IShopItemConfig
{
    int GetActivePeriod();

    int GetCooldownPeriod();
}
