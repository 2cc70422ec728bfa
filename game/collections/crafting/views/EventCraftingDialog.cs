using Moonforge.Engine.Assets;
using Moonforge.Engine.UI;
using Moonforge.LiveOps;
using Moonforge.Views;

namespace Moonforge.Collections;

/// <summary>The workbench, with a page for each of its resources: recipes, boosts, and the vault.</summary>
public sealed partial class EventCraftingDialog : CraftingDialog
{
    /// <summary>Its pages are named after the kinds of recipes.</summary>
    public Pager? pageScroller;

    public Button? previousPageButton;
    public Button? nextPageButton;
    public CraftingRecipeCellLayout? abilityRecipeCellLayout;

    /// <summary>Says when there will be boosts.</summary>
    public SceneObject? noBoosts;

    public override void Populate(CraftingDialog.Options? options)
    {
        m_gachaBoxConfig = crafting.GetLootBox();
        ArrangePages();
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
        RefreshStanding();
    }

    public void OnPreviousPageClick() => pageScroller?.GoToPrevious();

    public void OnNextPageClick() => pageScroller?.GoToNext();

    protected override void OnCreated()
    {
        base.OnCreated();
        pageScroller?.PageChangeStarted += OnPageChangeStart;
        pageScroller?.PageChangeEnded += OnPageChangeEnd;
    }

    /// <summary>Keys without a vault lead nowhere.</summary>
    protected override List<CraftResourceConfig>? GetCraftResourceNames() => crafting.GetEnableCraftResources()
        ?.FindAll(entry => entry.craftRecipeType != CraftRecipeType.LootBox || m_gachaBoxConfig != null);

    protected override string? GetNavActionElementContent() => UserEventManager.instance.GetActivatedScheduleName();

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
        OnPageChangeEnd(0);
    }

    /// <summary>They stand in the order of the resources. One that is closed has none.</summary>
    private void ArrangePages()
    {
        var names = GetCraftResourceNames()?.ConvertAll(entry => $"{entry.craftRecipeType}Page") ?? [];
        foreach (var page in pageScroller!.Content!.Children.OrderBy(page => names.IndexOf(page.Name)))
        {
            page.SetActive(names.Contains(page.Name));
            page.SiblingIndex = int.MaxValue;
        }
    }

    private void OnPageChangeStart()
    {
        previousPageButton?.Object.SetActive(false);
        nextPageButton?.Object.SetActive(false);
    }

    private void OnPageChangeEnd(int currentPage)
    {
        SelectTab(currentPage);
        previousPageButton?.Object.SetActive(currentPage > 0);
        nextPageButton?.Object.SetActive(currentPage < pageScroller?.PageCount - 1);
    }

    private void SelectTab(int page) => (cellLayout?.GetCell(page) as CraftingResourceCell)?.tab?.IsOn = true;

    public new sealed class Options : CraftingDialog.Options
    {
        public Sprite? adPullButtonIconSprite;
        public string? adPullButtonText;
    }
}
