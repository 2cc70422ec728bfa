namespace Moonforge.Views;

/// <summary>A row of tabs, one of them selected. Who fills it selects the first.</summary>
public sealed class TabCellLayout : BaseCellLayout<TabCell, IconAndLabelCell.CellData>
{
    public event Action<int>? tabChangedEvent;

    public int tabIndex { get; private set; }

    public override TabCell? AddCell(IconAndLabelCell.CellData? cellData)
    {
        var cell = base.AddCell(cellData);
        cell?.clickEvent += tab => SetTabIndex(GetCellIndexOf(tab));
        return cell;
    }

    public void SetTabIndex(int tabIndex)
    {
        this.tabIndex = tabIndex;
        foreach (var (index, tab) in GetCells().Index())
        {
            if (tab.Exists())
                tab.selected = index == tabIndex;
        }
        tabChangedEvent.Raise(tabIndex);
    }

    public SceneObject? GetTabPanel(int tabIndex) => GetCell(tabIndex)?.panel;
}
