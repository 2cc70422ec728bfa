using Moonforge.Views;

namespace Moonforge.Shop;

/// <summary>The stalls. Most categories have the common one.</summary>
public sealed class ShopCategoryCellLayout : BaseCellLayout<ShopCategoryCell, ShopCategoryConfig>
{
    public ShopCategoryCell? saleCellPrefab;
    public ShopCategoryCell? workerCellPrefab;
    public ShopCategoryCell? expeditionCellPrefab;
    public ShopCategoryCell? subscriptionCellPrefab;

    protected override ShopCategoryCell? GetCellPrefab(ShopCategoryConfig cellData) => cellData switch
    {
        DynamicShopCategoryConfig => saleCellPrefab,
        { name: ShopCategory.BLACK_MARKET_WORKERS } => workerCellPrefab,
        { name: ShopCategory.EXPEDITION_BOOST } => expeditionCellPrefab,
        { name: ShopCategory.SUBSCRIPTION } => subscriptionCellPrefab,
        _ => cellPrefab,
    };
}
