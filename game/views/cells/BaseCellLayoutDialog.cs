using Moonforge.Core;

namespace Moonforge.Views;

/// <summary>A dialog whose contents are one list.</summary>
public abstract class BaseCellLayoutDialog<TLayout, TCell, TCellData> : BaseDialog
    where TLayout : BaseCellLayout<TCell, TCellData>
    where TCell : BaseCell<TCellData>
    where TCellData : class, ICellData
{
    public TLayout? cellLayout;

    /// <summary>A long list is being filled.</summary>
    public bool populating { get; private set; }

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

    /// <summary>
    /// Fills a long list, which shows when it is complete. Until then the dialog is locked; see
    /// <see cref="BaseDialog.DisableSelectableComponents(bool, bool)"/>. It ends also when another dialog covers this one.
    /// </summary>
    public void StartPopulateCellsCoroutine(IReadOnlyList<TCellData>? cellDatas, bool disableCloseButton, bool showSpinner)
    {
        if (populating)
            Log.Warning("Cannot start populate cells coroutine; coroutine is already running.", this);
        else if (FindLayout("start populate cells coroutine") is { } layout)
            ViewManager.instance.StartSteps(PopulateCellsCoroutine(layout, cellDatas, disableCloseButton, showSpinner));
    }

    private IEnumerator<Wait> PopulateCellsCoroutine(
        TLayout layout, IReadOnlyList<TCellData>? cellDatas, bool disableCloseButton, bool showSpinner)
    {
        populating = true;
        SetActive(layout.layoutGroup, false);
        ClearCells();
        DisableSelectableComponents(disableCloseButton, showSpinner);
        yield return ViewManager.instance.StartSteps(layout.PopulateCellsCoroutine(cellDatas, sort: true));
        if (!this.Exists())
            yield break;
        ReenableSelectableComponents();
        SetActive(layout.layoutGroup, true);
        populating = false;
    }

    /// <summary>The list, or a warning of what can't be done without it.</summary>
    private TLayout? FindLayout(string operation)
    {
        if (cellLayout.Exists())
            return cellLayout;
        Log.Warning($"Cannot {operation}; cellLayout is null.", this);
        return null;
    }
}
