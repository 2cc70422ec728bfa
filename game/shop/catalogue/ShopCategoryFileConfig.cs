namespace Moonforge.Shop;

/// <summary>A file of the catalogue: a category and what it sells.</summary>
public class ShopCategoryFileConfig
{
    public ShopCategoryConfig? shopCategoryConfig;

    public ShopItemsConfig? shopItemsConfig;
}
