namespace Moonforge.Shop;

/// <summary>Something that the shop offers.</summary>
public interface IShopItemConfig
{
    string? GetName();
}
