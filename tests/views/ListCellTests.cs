using Moonforge.Core;
using Moonforge.Economy;
using Moonforge.Engine.Scene;
using Moonforge.Engine.Text;
using Moonforge.Engine.UI;
using Moonforge.Engine.Values;
using Moonforge.Hud;
using Moonforge.Tests.Harness;
using Moonforge.Views;

namespace Moonforge.Tests.Views;

/// <summary>The cells that lists all over the game share.</summary>
public sealed class ListCellTests : GameTest
{
    [Fact]
    public void One_tab_is_selected_and_shows_its_panel()
    {
        var tabs = MakeList<TabCellLayout, TabCell, IconAndLabelCell.CellData>(template =>
        {
            template.AddComponent<Button>();
            var tab = template.AddComponent<TabCell>();
            tab.button = template.GetComponent<Button>();
            tab.label = new SceneObject("Label", template).AddComponent<Label>();
            return tab;
        });
        var panels = Enumerable.Range(0, 3).Select(i => new SceneObject("Panel" + i)).ToList();
        List<int> changes = [];
        tabs.tabChangedEvent += changes.Add;
        tabs.PopulateCells([.. panels.Select(panel => new TabCell.CellData { panel = panel, labelText = panel.Name })], sort: true);

        tabs.SetTabIndex(0);
        tabs.GetCell(2)!.OnClick();
        Assert.Equal([false, false, true], panels.Select(panel => panel.ActiveSelf));
        Assert.Equal([true, true, false], tabs.GetCells().Select(tab => tab.button!.Interactable));
        tabs.SetTabIndex(-1);
        Assert.DoesNotContain(panels, panel => panel.ActiveSelf);
        Assert.Equal([0, 2, -1], changes);
        Assert.Equal(panels[1], tabs.GetTabPanel(1));
        Assert.Null(tabs.GetTabPanel(3));
    }

    [Fact]
    public void A_price_shows_whether_the_player_has_enough()
    {
        User.resources["Points"] = 25;
        var cell = new SceneObject("Price").AddComponent<CostCountCell>();
        cell.label = cell.Object.AddComponent<Label>();
        (cell.useColors, cell.enoughColor, cell.notEnoughColor) = (true, new Color(0, 1, 0), new Color(1, 0, 0));
        cell.Populate(new CostCountCell.CellData { cost = new ResourceCost { resourceName = "Points", amount = 10 }, deductionCount = 2 });
        Assert.Equal(("20", cell.enoughColor), (cell.labelText, cell.labelColor));
        cell.SetDeductionCount(3);
        Assert.Equal(("30", cell.notEnoughColor), (cell.labelText, cell.labelColor));
    }

    [Fact]
    public void A_balance_follows_its_own_resource()
    {
        User.resources["Points"] = 5;
        var balances = MakeList<ResourceCellLayout, ResourceCell, ResourceCell.CellData>(template =>
        {
            var cell = template.AddComponent<ResourceCell>();
            cell.iconAndAmount = template.AddComponent<IconAndAmountBehaviour>();
            cell.iconAndAmount.label = template.AddComponent<Label>();
            return cell;
        });
        List<string?> taps = [];
        balances.PopulateCells(["Points", "Premium"], cell => taps.Add(cell.resourceName));
        ResourceManager.instance.ModifyResourceAmount("Points", 2);
        ResourceManager.instance.ModifyResourceAmount("Premium", 1);
        Assert.Equal(["7", "1"], balances.GetCells().Select(cell => cell.iconAndAmount!.labelText));
        balances.GetCell("Premium")!.OnClick();
        Assert.Equal(["Premium"], taps);
    }

    private static TLayout MakeList<TLayout, TCell, TData>(Func<SceneObject, TCell> makeCell)
        where TLayout : BaseCellLayout<TCell, TData>, new()
        where TCell : BaseCell<TData>
        where TData : class, ICellData
    {
        var list = new SceneObject("List").AddComponent<TLayout>();
        list.layoutGroup = list.Object.AddComponent<HorizontalGroup>();
        list.cellPrefab = makeCell(SceneObject.CreateTemplate("Cell"));
        return list;
    }
}
