using Moonforge.Content;
using Moonforge.Core;
using Moonforge.Engine.Drawing;
using Moonforge.Engine.Scene;
using Moonforge.Engine.UI;
using Moonforge.Tests.Harness;
using Moonforge.Views;

namespace Moonforge.Tests.Views;

public sealed class CellLayoutTests : ScreenTest
{
    private readonly List _list;

    public CellLayoutTests() => _list = Make<List>();

    private IEnumerable<string> Shown => _list.layoutGroup!.Object.Children.Select(child => child.GetComponent<Cell>()!.data!.Text);

    [Fact]
    public void Each_record_gets_a_cell_but_one_of_the_same_identifier_is_refused()
    {
        _list.PopulateCells([new("a", 1), new("b", 2), new("a", 3), new(null, 4), new(null, 5)], sort: false);
        Assert.Equal(["a1", "b2", "4", "5"], Shown);
        Assert.Equal(["Cannot add cell; cell panel already contains a."], Complaints);
        Assert.Equal("b2", _list.GetCell("b")!.data!.Text);
        Assert.Equal("4", _list.GetCell(2)!.data!.Text);
        Assert.Null(_list.GetCell(4));

        _list.RemoveCell("a");
        Frames();
        Assert.Equal(["b2", "4", "5"], Shown);
        Assert.NotNull(_list.AddCell(new("a", 6)));

        _list.PopulateCells(null, sort: true);
        Frames();
        Assert.Empty(Shown);
    }

    [Fact]
    public void Sorted_cells_stand_first_among_their_neighbours()
    {
        _list.PopulateCells([new("a", 3), new("b", 1), new("c", 2)], sort: true);
        Assert.Equal(["b1", "c2", "a3"], Shown);
    }

    [Fact]
    public void A_long_list_fills_over_several_frames()
    {
        // It fills the lists. On its own it misses the scene's canvas.
        _ = ViewManager.instance;
        Entries.Clear();
        _list.SlowDown = () => Time.Advance(0.0015);
        List<Record> records = [.. Enumerable.Range(0, 20).Select(i => new Record(i.ToString(), i))];
        _list.StartPopulateCellsCoroutine(records, sort: false);
        Assert.InRange(_list.GetCellCount(), 1, 10);
        _list.StartPopulateCellsCoroutine([], sort: false);
        Assert.Equal(["Cannot start populate cells coroutine; coroutine is already running."], Complaints);
        _list.Object.SetActive(false);
        records.Clear();
        Frames(10);
        Assert.Equal(20, _list.GetCellCount());
        Assert.False(_list.populating);

        _list.StartPopulateCellsCoroutine([.. Enumerable.Range(0, 20).Select(i => new Record(i.ToString(), i))], sort: false);
        _list.Object.DestroyNow();
        Frames(10);
        Assert.InRange(_list.GetCellCount(), 1, 10);
        Assert.False(_list.populating);
    }

    [Fact]
    public void Pooled_cells_are_used_again()
    {
        var list = Make<PooledList>();
        list.PopulateCells([new("a", 1), new("b", 2)], sort: false);
        var objects = list.GetCells().Select(cell => cell.Object).ToList();
        list.PopulateCells([new("c", 3), new("d", 4)], sort: false);
        Assert.Equal(objects, list.GetCells().Select(cell => cell.Object));
        Frames(2);
        Assert.Equal(["awake", "release", "awake", "start", "start"], list.GetCells()[0].Calls);

        list.Object.DestroyNow();
        Assert.Equal(2, AssetPoolManager.instance.GetPoolCount("Cell"));
    }

    [Fact]
    public void A_cell_out_of_view_waits_with_its_drawing()
    {
        var cell = Box("Late", Screen, 100, 100, x: 5000).AddComponent<LateCell>();
        cell.spriteRenderer = cell.GetComponent<Image>();
        var child = Box("Child", cell.Object, 10, 10);
        cell.Refresh();
        Frames(2);
        Assert.Equal(0, cell.Drawn);
        Assert.False(child.ActiveSelf);

        cell.Object.AnchoredPosition = default;
        Frames(2);
        Assert.Equal(1, cell.Drawn);
        Assert.True(child.ActiveSelf);

        cell.Object.AnchoredPosition = new(5000, 0);
        Frames(2);
        cell.Object.AnchoredPosition = default;
        cell.Refresh();
        Assert.True(child.ActiveSelf);
    }

    private T Make<T>()
        where T : BaseCellLayout<Cell, Record>, new()
    {
        var template = SceneObject.CreateTemplate("Cell");
        template.AddComponent<Cell>();
        var list = Box(typeof(T).Name, Screen, 400, 400).AddComponent<T>();
        list.layoutGroup = list.Object.AddComponent<VerticalGroup>();
        list.cellPrefab = template.GetComponent<Cell>();
        return list;
    }

    public sealed record Record(string? Id, int Number) : ICellData
    {
        public string Text => Id + Number;

        public string? GetId() => Id;
    }

    public sealed class Cell : BaseCell<Record>, IAssetPoolable, IComparable<Cell>
    {
        public List<string> Calls { get; } = [];

        public int CompareTo(Cell? other) => data!.Number.CompareTo(other!.data!.Number);

        public void AssetPoolAwake() => Calls.Add("awake");

        public void AssetPoolStart() => Calls.Add("start");

        public void AssetPoolRelease() => Calls.Add("release");
    }

    public sealed class LateCell : BaseVisibleCell<Record>
    {
        public int Drawn { get; private set; }

        protected override void RefreshInternal() => Drawn++;
    }

    private sealed class List : BaseCellLayout<Cell, Record>
    {
        public Action? SlowDown { get; set; }

        public override Cell? AddCell(Record? cellData)
        {
            SlowDown?.Invoke();
            return base.AddCell(cellData);
        }
    }

    private sealed class PooledList : BaseAssetPoolCellLayout<Cell, Record>;
}
