using Halvix;
using Moonforge.Core;
using Moonforge.Engine.UI;

namespace Moonforge.Views;

/// <summary>
/// A list, grid or row: it makes one cell for each record below its group and keeps them in order. A record whose
/// identifier is already there is refused.
/// </summary>
public abstract partial class BaseCellLayout<TCell, TData> : BaseBehaviour, IEditorial
    where TCell : BaseCell<TData>
    where TData : class, ICellData
{
    /// <summary>A long list takes so small a share of a frame that the whole of it is still over in a sixtieth of a second.</summary>
    public const int TARGET_FRAME_RATE = 250;

    /// <summary>Parent of all cells.</summary>
    public LayoutGroup? layoutGroup;

    public TCell? cellPrefab;

    private readonly List<TCell> m_cells = [];
    private readonly Dictionary<string, TCell> m_cellsById = [];

    /// <summary>A list is being filled over several frames.</summary>
    public bool populating { get; protected set; }

    /// <summary>Rebuilds the list at once.</summary>
    public virtual void PopulateCells(IReadOnlyList<TData>? cellDatas, bool sort)
    {
        ClearCells();
        if (cellDatas == null)
            return;
        AddCells(cellDatas);
        if (sort)
            SortCells();
    }

    /// <summary>Fills the list to its end, also when a dialog covers it meanwhile.</summary>
    public void StartPopulateCellsCoroutine(IReadOnlyList<TData>? cellDatas, bool sort)
    {
        if (populating)
            Log.Warning("Cannot start populate cells coroutine; coroutine is already running.", this);
        else
            ViewManager.instance.StartSteps(PopulateCellsCoroutine(cellDatas, sort));
    }

    /// <summary>Rebuilds the list, with frames in between so that the picture doesn't stand still.</summary>
    public virtual IEnumerator<Wait> PopulateCellsCoroutine(IReadOnlyList<TData>? cellDatas, bool sort)
    {
        populating = true;
        try
        {
            ClearCells();
            if (cellDatas == null)
                yield break;
            var yielder = new TargetFrameRateYielder(TARGET_FRAME_RATE);
            // The caller's list may change meanwhile.
            foreach (var cellData in cellDatas.ToArray())
            {
                AddCell(cellData);
                if (!yielder.Check())
                    continue;
                yield return Wait.NextFrame;
                if (!this.Exists())
                    yield break;
                yielder = new TargetFrameRateYielder(TARGET_FRAME_RATE);
            }
            if (sort)
                SortCells();
        }
        finally
        {
            populating = false;
        }
    }

    public void ClearCells()
    {
        foreach (var cell in m_cells)
            DestroyCell(cell);
        m_cells.Clear();
        m_cellsById.Clear();
    }

    /// <summary>Makes and fills a cell; null when the record is refused.</summary>
    public virtual TCell? AddCell(TData? cellData)
    {
        if (cellData == null)
        {
            Log.Warning("Cannot add cell; cellData is null.", this);
            return null;
        }
        var cellId = cellData.GetId();
        if (!string.IsNullOrEmpty(cellId) && GetCell(cellId).Exists())
        {
            Log.Warning($"Cannot add cell; cell panel already contains {cellId}.", this);
            return null;
        }
        if (InstantiateCell(cellData) is not { } cell)
            return null;
        cell.Populate(cellData);
        m_cells.Add(cell);
        if (!string.IsNullOrEmpty(cellId))
            m_cellsById[cellId] = cell;
        return cell;
    }

    /// <summary>The cells that were made; null when there was none to make.</summary>
    public List<TCell>? AddCells(IReadOnlyList<TData>? cellDatas)
    {
        if (cellDatas == null)
        {
            Log.Warning("Cannot add cells; cellDatas is null.", this);
            return null;
        }
        List<TCell> cells = [.. cellDatas.Select(AddCell).OfType<TCell>()];
        return cells.Count > 0 ? cells : null;
    }

    public virtual void RemoveCell(TCell? cell, bool animate = false)
    {
        if (!cell.Exists())
            return;
        m_cells.Remove(cell);
        if (cell.GetId() is { Length: > 0 } cellId)
            m_cellsById.Remove(cellId);
        DestroyCell(cell);
    }

    public void RemoveCell(string cellId, bool animate = false) => RemoveCell(GetCell(cellId), animate);

    public void RemoveCells(IReadOnlyList<TCell>? cells, bool animate = false)
    {
        foreach (var cell in cells?.ToArray() ?? [])
            RemoveCell(cell, animate);
    }

    public virtual void RefreshCells()
    {
        foreach (var cell in m_cells.ToArray().Where(cell => cell.Exists()))
            cell.Refresh();
    }

    public virtual List<SceneObject>? EditorPopulate() => EditorialUtil.Populate(layoutGroup, cellPrefab);

    public virtual void EditorUnpopulate() => EditorialUtil.Unpopulate(layoutGroup);

    public virtual bool EditorApply() => EditorialUtil.Apply(layoutGroup);

    /// <summary>The parent of a record's cell.</summary>
    protected virtual LayoutGroup? GetLayoutGroup(TData cellData) => layoutGroup;

    /// <summary>The template of a record's cell.</summary>
    protected virtual TCell? GetCellPrefab(TData cellData) => cellPrefab;

    protected virtual TCell? InstantiateCell(TData cellData) => GetCellParent(cellData) is { } parent
        ? SceneObjectUtil.AddChildComponent(parent, GetCellPrefab(cellData))
        : null;

    protected virtual void DestroyCell(TCell? cell)
    {
        if (cell.Exists())
            cell.Object.Destroy();
    }

    protected SceneObject? GetCellParent(TData cellData)
    {
        if (GetLayoutGroup(cellData) is { } group && group.Exists())
            return group.Object;
        Log.Warning("Cannot instantiate cell; layoutGroup is null.", this);
        return null;
    }
}
