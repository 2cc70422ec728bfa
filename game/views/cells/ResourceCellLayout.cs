namespace Moonforge.Views;

public sealed class ResourceCellLayout : BaseCellLayout<ResourceCell, ResourceCell.CellData>
{
    public void PopulateCells(IReadOnlyList<string>? resourceNames, Action<ResourceCell>? clickListener) => PopulateCells(
        resourceNames?.Select(name => new ResourceCell.CellData { resourceName = name, clickListener = clickListener }).ToList(),
        sort: true);
}
