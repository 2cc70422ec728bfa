using Halvix;
using Moonforge.Content;
using Moonforge.Core;

namespace Moonforge.Views;

/// <summary>A list whose cells come from the pool and go back there, for lists that are rebuilt often.</summary>
public abstract class BaseAssetPoolCellLayout<TCell, TData> : BaseCellLayout<TCell, TData>
    where TCell : BaseCell<TData>
    where TData : class, ICellData
{
    protected override TCell? InstantiateCell(TData cellData)
    {
        if (GetCellParent(cellData) is not { } parent)
            return null;
        var cell = AssetPoolManager.instance.LoadComponentAsset(GetCellPrefab(cellData));
        if (cell != null)
            SceneObjectUtil.AttachChild(parent, cell.Object);
        return cell;
    }

    protected override void DestroyCell(TCell? cell)
    {
        if (cell.Exists())
            AssetPoolManager.instance.ReleaseAsset(cell.Object);
    }

    protected override void OnDestroyed()
    {
        if (!GameManager.quitting && AssetPoolManager.exists)
            ClearCells();
    }
}
