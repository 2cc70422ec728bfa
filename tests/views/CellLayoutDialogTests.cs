using Moonforge.Core;
using Moonforge.Engine.Scene;
using Moonforge.Engine.UI;
using Moonforge.Tests.Harness;
using Moonforge.Views;

namespace Moonforge.Tests.Views;

public sealed class CellLayoutDialogTests : StartedGameTest
{
    public CellLayoutDialogTests()
    {
        AddTemplate<ListDialog>();
        StartGame();
    }

    /// <summary>Whoever comes back to it finds it complete, and can use it.</summary>
    [Fact]
    public void A_list_that_is_covered_while_it_fills_still_fills()
    {
        var dialog = ViewManager.instance.StackDialog<ListDialog>()!;
        dialog.cellLayout = MakeList(dialog.Object);
        var button = dialog.Object.AddComponent<Button>();
        dialog.StartPopulateCellsCoroutine([.. Enumerable.Range(0, 20).Select(i => new Record(i.ToString()))], disableCloseButton: true, showSpinner: false);
        Assert.InRange(dialog.GetCellCount(), 1, 10);
        Assert.False(button.Interactable);
        Assert.False(dialog.cellLayout.Object.ActiveSelf);

        var cover = DialogHelper.DisplayConfirmDialog(new())!;
        Frames(30);
        Assert.False(dialog.Object.ActiveInTree);
        cover.Close();
        Frames(30);
        Assert.Equal(20, dialog.GetCellCount());
        Assert.True(button.Interactable);
        Assert.True(dialog.cellLayout.Object.ActiveInTree);
        Assert.False(dialog.populating);
    }

    private List MakeList(SceneObject dialog)
    {
        var template = SceneObject.CreateTemplate("Cell");
        template.AddComponent<Cell>();
        var list = new SceneObject("List", dialog).AddComponent<List>();
        list.layoutGroup = list.Object.AddComponent<VerticalGroup>();
        list.cellPrefab = template.GetComponent<Cell>();
        list.SlowDown = () => Time.Advance(0.02);
        return list;
    }

    public sealed record Record(string Id) : ICellData
    {
        public string? GetId() => Id;
    }

    public sealed class Cell : BaseCell<Record>;

    public sealed class List : BaseCellLayout<Cell, Record>
    {
        public Action? SlowDown { get; set; }

        public override Cell? AddCell(Record? cellData)
        {
            SlowDown?.Invoke();
            return base.AddCell(cellData);
        }
    }

    public sealed class ListDialog : BaseCellLayoutDialog<List, Cell, Record>;
}
