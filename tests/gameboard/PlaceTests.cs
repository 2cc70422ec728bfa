using Moonforge.Board;
using Moonforge.Content;
using Moonforge.Core;
using Moonforge.Economy;
using Moonforge.Engine.Drawing;
using Moonforge.Prestige;
using Moonforge.Production;
using Moonforge.Tests.Harness;
using Moonforge.Views;
using Moonforge.Workers;

namespace Moonforge.Tests.Board;

/// <summary>Who and what stands along the road.</summary>
public sealed class PlaceTests : StartedGameTest
{
    private static InvestmentManager Buildings => InvestmentManager.instance;

    private static Gameboard Board => ViewManager.instance.GetGameboardPanel()!.gameboardInstance!;

    /// <summary>The last crater but one is the fullest: twelve workshops and an ornament.</summary>
    [Fact]
    public void Every_building_of_a_crater_has_its_place_and_they_take_turns()
    {
        StartGame();
        PrestigeManager.instance.Prestige(10, showRewards: false);
        WaitForRestart();

        Assert.All(Buildings.enabledInvestmentNames, name => Assert.NotNull(Board.GetInvestmentLocatorByName(name)?.investmentScenery));
        Assert.Equal(13, Board.generatorLocators.Count(place => place.populated));
        Assert.All(Board.generatorLocators.Index(), place => Assert.Equal(place.Index % 2 == 0, place.Item.flipScenery));
        Assert.DoesNotContain(Complaints, complaint => complaint.Contains("load") || complaint.Contains("found"));
    }

    [Fact]
    public void A_full_store_looks_it_after_a_restart_until_the_workshop_has_grown()
    {
        StartGame();
        ResourceManager.instance.SetResourceAmount("Points", 1e6);
        Buildings.PurchaseInvestment("LanternStall", 1);
        ViewManager.instance.CloseAllDialogs();
        User!.investments["LanternStall"].storage = 100;
        GameManager.instance.StartSteps(GameManager.instance.SoftRestart());
        WaitForRestart();
        var building = Board.GetInvestmentLocatorByName("LanternStall")!.investmentScenery!;
        var amount = building.storageIconAndAmount!;
        Assert.Equal(("100", building.fullStorageColor, true), (amount.labelText, amount.labelColor, building.fullGlow!.ActiveSelf));

        Frames(2);
        Buildings.PurchaseInvestment("LanternStall", 9);
        Frames(2);
        Assert.Equal((building.storageColor, false), (amount.labelColor, building.fullGlow.ActiveSelf));
    }

    [Fact]
    public void A_building_wears_its_season_and_shines_while_it_waits_for_a_tap()
    {
        StartGame();
        var building = Board.GetInvestmentLocatorByName("LanternStall")!.investmentScenery!;
        Assert.Empty(Worn());
        Buildings.PurchaseInvestment("LanternStall", 1);
        ViewManager.instance.CloseAllDialogs();
        Frames(30);
        Assert.Equal(["DressingThaw"], Worn());
        Assert.False(building.buildingShine!.Enabled);
        WaitUntil(() => Buildings.GetInvestmentGeneratorState("LanternStall") == InvestmentGeneratorState.Ready);
        Frames(2);
        Assert.True(building.buildingShine.Enabled);
        building.OnSceneryClick();
        Frames(2);
        Assert.False(building.buildingShine.Enabled);

        IEnumerable<string> Worn() => building.seasonalDressings!.Where(dressing => dressing.ActiveSelf).Select(dressing => dressing.Name);
    }

    [Fact]
    public void Whoever_runs_a_workshop_moves_in_and_the_number_follows_the_training()
    {
        StartGame();
        ResourceManager.instance.ModifyResourceAmount("Points", 1e9);
        Buildings.PurchaseInvestment("LanternStall", 1);
        ViewManager.instance.CloseAllDialogs();
        var place = Board.GetInvestmentLocatorByName("LanternStall")!;
        WorkerManager.instance.ModifyWorkerCards("Nell", 10);
        Assert.Empty(place.workers);

        Assert.True(Buildings.UnlockAutomation("LanternStall"));
        Frames(60);
        Assert.Equal(["Nell"], place.workers.Keys);
        Assert.Contains("1", Player.ReadTexts("GeneratorLocator1/WorkerLocators"));
        ResourceManager.instance.ModifyResourceAmount("Workers", 100);
        WorkerManager.instance.LevelUpWorker(WorkerManager.instance.GetWorkerConfig("Nell"));
        Assert.Contains("2", Player.ReadTexts("GeneratorLocator1/WorkerLocators"));

        Player.Tap("GeneratorLocator1/WorkerButton");
        Assert.Equal("LanternStall", Assert.IsType<InvestmentInfoDialog>(Dialog).investmentName);

        // The stall is on the right of the road. Whoever leaves it can be read elsewhere, too.
        var nell = place.workers["Nell"].workerComponent!;
        Assert.Equal(-1, nell.levelContainer!.LocalScale.X);
        place.workers["Nell"].ReleaseWorkerInstance();
        Assert.Same(nell.Object, AssetPoolManager.instance.LoadAsset("Worker_Nell"));
        Assert.Equal(1, nell.levelContainer.LocalScale.X);
        Assert.False(nell.workerButton!.ActiveSelf);
    }

    [Fact]
    public void A_building_can_be_raised_above_the_dialogs_and_put_back()
    {
        StartGame();
        var gate = Board.GetInvestmentLocatorByName("MoonGate")!;
        var canvas = gate.investmentScenery!.GetComponent<Canvas>()!;
        Assert.DoesNotContain(canvas, Canvas.InOrder);
        gate.DisplayInDialog();
        Assert.Same(canvas, Canvas.InOrder[^1]);
        gate.DisplayOnGameBoard();
        Assert.DoesNotContain(canvas, Canvas.InOrder);
    }
}
