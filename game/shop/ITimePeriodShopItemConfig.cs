namespace Moonforge.Shop;

/// <summary>An offer that is there for some time, and then not again for a while.</summary>
public interface ITimePeriodShopItemConfig : IShopItemConfig
{
    /// <summary>In seconds.</summary>
    int GetCooldownPeriod();
}
