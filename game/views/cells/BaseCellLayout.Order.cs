namespace Moonforge.Views;

/// <summary>How cells are found and ordered.</summary>
public abstract partial class BaseCellLayout<TCell, TData>
{
    /// <summary>The live list.</summary>
    public List<TCell> GetCells() => m_cells;

    public List<string> GetCellIds() => [.. m_cellsById.Keys];

    public TCell? GetCell(string? cellId)
    {
        if (!string.IsNullOrEmpty(cellId))
            return m_cellsById.GetValueOrDefault(cellId);
        Log.Warning("Cannot get cell; cellId is null or empty.", this);
        return null;
    }

    public TCell? GetCell(int index) => m_cells.ElementAtOrDefault(index);

    public int GetCellCount() => m_cells.Count;

    public int GetCellIndexOf(TCell cell) => m_cells.IndexOf(cell);

    /// <summary>Sorts by the cells' own order; cells without one stay as they are.</summary>
    public List<TCell> SortCells() =>
        cellPrefab is IComparable or IComparable<TCell> ? SortCells(Comparer<TCell>.Default) : m_cells;

    public List<TCell> SortCells(IComparer<TCell>? comparer)
    {
        if (comparer == null)
        {
            Log.Warning("Cannot sort cells; comparer is null.", this);
            return m_cells;
        }
        var sorted = m_cells.Order(comparer).ToArray();
        m_cells.Clear();
        m_cells.AddRange(sorted);
        var index = 0;
        foreach (var cell in m_cells.Where(cell => cell.Exists()))
            cell.Object.SiblingIndex = index++;
        return m_cells;
    }
}
