using Moonforge.Content;
using Moonforge.Core;
using Moonforge.Engine.Assets;
using Moonforge.Engine.UI;
using Moonforge.LiveOps;
using Moonforge.Views;

namespace Moonforge.Collections;

/// <summary>The workbench, with a page for each of its resources: recipes, boosts, and the vault.</summary>
public sealed partial class EventCraftingDialog : CraftingDialog
{
    /// <summary>Its pages stand in the order of the resources.</summary>
    public Pager? pageScroller;

    public CraftingRecipeCellLayout? abilityRecipeCellLayout;

    /// <summary>Says when there will be boosts.</summary>
    public SceneObject? noBoosts;

    public override void Populate(CraftingDialog.Options? options)
    {
        FindBox();
        base.Populate(options);
        if (options is not Options own)
        {
            Log.Warning("EventCraftingDialog should be populated using an EventCraftingDialog.Options instance.", this);
            return;
        }
        adPullButtonIcon?.Sprite = own.adPullButtonIconSprite;
        adPullButtonText?.Text = own.adPullButtonText;
    }

    public override void Refresh()
    {
        base.Refresh();
        abilityRecipeCellLayout?.RefreshCells();
        noBoosts?.SetActive(abilityRecipeCellLayout?.GetCells().Exists(cell => cell.Object.ActiveSelf) != true);
        RefreshBox();
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        pageScroller?.PageChangeEnded += SelectTab;
    }

    /// <summary>Keys without a vault lead nowhere.</summary>
    protected override List<CraftResourceConfig>? GetCraftResourceNames() => crafting.GetEnableCraftResources()
        ?.FindAll(entry => entry.craftRecipeType != CraftRecipeType.LootBox || m_gachaBoxConfig != null);

    protected override string? GetNavActionElementContent() => UserEventManager.instance.GetActivatedScheduleName();

    protected override int GetAffordableAmount()
    {
        var type = crafting.GetCraftResourceType(cellLayout?.GetCell(pageScroller?.Page ?? 0)?.resourceName);
        return type == CraftRecipeType.LootBox
            ? boxes.GetPurchaseablePullAmount(m_gachaBoxConfig)
            : crafting.GetRecipieConfigsInType(type)?.Select(recipe => recipe.GetPurchaseableCount()).DefaultIfEmpty().Max() ?? 0;
    }

    protected override void OnCraftResourceIconClick(ResourceCell resourceCell)
    {
        if (!pageScroller.Exists() || !cellLayout.Exists())
            return;
        switch (crafting.GetCraftResourceType(resourceCell.resourceName))
        {
            case CraftRecipeType.None:
                break;
            case CraftRecipeType.Leaderboard:
                DialogHelper.DisplayProgressionLeaderboardDialog();
                SelectTab(pageScroller.Page);
                break;
            default:
                pageScroller.GoTo(cellLayout.GetCellIndexOf(resourceCell));
                break;
        }
    }

    protected override void PopulateCraftingRecipeCells()
    {
        base.PopulateCraftingRecipeCells();
        abilityRecipeCellLayout?.PopulateCells(crafting.GetRecipieConfigsInType(CraftRecipeType.Ability), sort: false);
        PopulateBox();
        SelectTab(FindFirstPage());
    }

    /// <summary>Where there is something to be had. At a market the first one is where trade begins.</summary>
    private int FindFirstPage() => GameManager.instance.gameMode == GameMode.Default
        ? Math.Max(0, cellLayout?.GetCells().FindIndex(cell => crafting.IsWorthALook(crafting.GetCraftResourceType(cell.resourceName))) ?? 0)
        : 0;

    /// <summary>The vault goes by its own name.</summary>
    private void SelectTab(int page)
    {
        var cell = cellLayout?.GetCell(page) as CraftingResourceCell;
        cell?.tab?.IsOn = true;
        if (crafting.GetCraftResourceType(cell?.resourceName) == CraftRecipeType.LootBox)
            SetTitleText(LocalizationManager.instance.GetPrefixedText("GachaBoxName_", m_gachaBoxConfig!.name));
        else
            SetDefaultTitleText();
    }

    public new sealed class Options : CraftingDialog.Options
    {
        public Sprite? adPullButtonIconSprite;
        public string? adPullButtonText;
    }
}
