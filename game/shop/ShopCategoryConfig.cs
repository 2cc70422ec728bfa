namespace Moonforge.Shop;

/// <summary>A part of the shop.</summary>
public class ShopCategoryConfig
{
    public string? name;
}
