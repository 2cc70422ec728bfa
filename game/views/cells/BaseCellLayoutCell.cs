using Moonforge.Core;

namespace Moonforge.Views;

/// <summary>A cell whose contents are a list of their own.</summary>
public abstract class BaseCellLayoutCell<TData, TLayout, TCell, TCellData> : BaseCell<TData>
    where TData : class, ICellData
    where TLayout : BaseCellLayout<TCell, TCellData>
    where TCell : BaseCell<TCellData>
    where TCellData : class, ICellData
{
    public TLayout? cellLayout;

    public void PopulateCells(IReadOnlyList<TCellData>? cellDatas) => FindLayout("populate cells")?.PopulateCells(cellDatas, sort: true);

    public void ClearCells() => FindLayout("clear cells")?.ClearCells();

    public void AddCell(TCellData? cellData) => FindLayout("add cell")?.AddCell(cellData);

    public void AddCells(IReadOnlyList<TCellData>? cellDatas) => FindLayout("add cells")?.AddCells(cellDatas);

    public List<TCell>? GetCells() => FindLayout("get cells")?.GetCells();

    public List<string>? GetCellIds() => FindLayout("get cell ids")?.GetCellIds();

    public TCell? GetCell(string? cellId) => FindLayout("get cell")?.GetCell(cellId);

    public TCell? GetCell(int index) => FindLayout("get cell")?.GetCell(index);

    public int GetCellCount() => FindLayout("get cell count")?.GetCellCount() ?? 0;

    public int GetCellIndexOf(TCell cell) => FindLayout("get cell index of")?.GetCellIndexOf(cell) ?? -1;

    public void RefreshCells() => FindLayout("refresh cells")?.RefreshCells();

    public virtual void RemoveCell(TCell? cell, bool animate = false) => FindLayout("remove cell")?.RemoveCell(cell, animate);

    public void RemoveCell(string cellId, bool animate = false) => FindLayout("remove cell")?.RemoveCell(cellId, animate);

    public void RemoveCells(IReadOnlyList<TCell>? cells, bool animate = false) => FindLayout("remove cells")?.RemoveCells(cells, animate);

    public List<TCell>? SortCells() => FindLayout("sort cells")?.SortCells();

    public List<TCell>? SortCells(IComparer<TCell>? comparer) => FindLayout("sort cells")?.SortCells(comparer);

    /// <summary>The list, or a warning of what can't be done without it.</summary>
    private TLayout? FindLayout(string operation)
    {
        if (cellLayout.Exists())
            return cellLayout;
        Log.Warning($"Cannot {operation}; cellLayout is null.", this);
        return null;
    }
}
