namespace Moonforge.Shop;

/// <summary>An item whose rewards are a named set.</summary>
public interface IRewardSetShopItemConfig : IShopItemConfig
{
    string? GetRewardSetName();
}
