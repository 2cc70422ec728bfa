/*
 * Draws the workbench from CraftingManager and keeps it current. Populate fills the resource and
 * recipe cells and then refreshes; from then on OnUpdate counts time and refreshes about every
 * second. Changes of resources or amount, crafts and box draws arrive as static events that set
 * the timer to its end, so several changes in one frame lead to one refresh. Subclasses choose the
 * resources, what a tap on them does, and, if they like, the recipes.
 */
using Moonforge.Board;
using Moonforge.Content;
using Moonforge.Core;
using Moonforge.Economy;
using Moonforge.Engine.Text;
using Moonforge.Platform;
using Moonforge.Views;

namespace Moonforge.Collections;

/// <summary>Where resources are crafted: what there is of them, how much is made at once, and the recipes.</summary>
public abstract class CraftingDialog : BaseCellLayoutDialog<ResourceCellLayout, ResourceCell, ResourceCell.CellData>, IDooberTarget
{
    private const float UPDATE_INTERVAL = 1;
    private const float RESOURCE_TWEEN_DELAY_TIME = 0.3f;

    public Label? craftAmountLabel;
    public CraftingRecipeCellLayout? craftRecipeCellLayout;

    private float m_intervalTimer;

    protected static CraftingManager crafting => CraftingManager.instance;

    /// <summary>
    /// Nothing is filled or tracked without options. Refresh comes last because it redraws the
    /// cells that are filled before it.
    /// </summary>
    public virtual void Populate(Options? options)
    {
        if (options == null)
        {
            Log.Error("Could not populate CraftingDialog, options was null.", this);
            return;
        }
        SetDefaultTitleText();
        PopulateCraftingResourcesPanel();
        PopulateCraftingRecipeCells();
        AnalyticsHelper.TrackNavActionEvent(
            options.origin, GetType().Name, null, AnalyticsHelper.NAV_ACTION_IMPRESSION, GetNavActionElementContent());
        Refresh();
    }

    /// <summary>Shows everything as it is now.</summary>
    public virtual void Refresh()
    {
        // A refresh from any caller starts the second anew, and also uses up one that was asked
        // for.
        m_intervalTimer = 0;
        cellLayout?.RefreshCells();
        // CRAFT_MAX is -1, so it gets a word in place of the number.
        craftAmountLabel?.Text = crafting.craftAmount == CraftingManager.CRAFT_MAX
            ? LocalizationManager.instance.GetText("MaxLabel")
            : LocalizationManager.instance.GetText("CraftAmountLabel", new Dictionary<string, string> { ["amount"] = $"{crafting.craftAmount}" });
        craftRecipeCellLayout?.RefreshCells();
    }

    /// <summary>However much happens in a frame, it is shown once.</summary>
    public void ForceRefreshOnNextUpdate() => m_intervalTimer = UPDATE_INTERVAL;

    /// <summary>
    /// Nothing is redrawn here: the manager raises craftAmountUpdatedCallbacks, and that sets the
    /// timer for the next update.
    /// </summary>
    public void OnChangeCraftAmountClick() => crafting.IncrementCraftAmount();

    /// <summary>For who points at something that can be made now.</summary>
    public SceneObject? GetAvailableTradeButtonForRecipe(CraftRecipeType type) => craftRecipeCellLayout?.GetCells()
        .Find(cell => cell.data?.recipeType == type && cell.craftButton is { Enabled: true, Interactable: true })?.craftButton!.Object;

    /// <summary>
    /// Goes by the resource's name; one that has no cell here gives false and a null target.
    /// </summary>
    public virtual bool TryGetDooberTarget(string dooberName, out SceneObject? target)
    {
        target = cellLayout?.GetCells().Find(cell => cell.resourceName == dooberName)?.GetDooberTarget();
        return target != null;
    }

    protected abstract List<CraftResourceConfig>? GetCraftResourceNames();

    protected abstract string? GetNavActionElementContent();

    protected abstract void OnCraftResourceIconClick(ResourceCell resourceCell);

    protected virtual void PopulateCraftingRecipeCells() =>
        craftRecipeCellLayout?.PopulateCells(crafting.GetRecipieConfigsInType(CraftRecipeType.Resource), sort: false);

    protected override void OnCreated()
    {
        base.OnCreated();
        // The events are static and would go on calling a closed dialog, so each += here needs its
        // -= in OnDestroyed.
        ResourceManager.resourceAmountModifiedEvent += OnResourceAmountModified;
        CraftingManager.craftAmountUpdatedCallbacks += ForceRefreshOnNextUpdate;
        CraftingManager.recipeCraftedCallbacks += OnRecipeCrafted;
        GachaBoxManager.gachaBoxPulledCallbacks += ForceRefreshOnNextUpdate;
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        ResourceManager.resourceAmountModifiedEvent -= OnResourceAmountModified;
        CraftingManager.craftAmountUpdatedCallbacks -= ForceRefreshOnNextUpdate;
        CraftingManager.recipeCraftedCallbacks -= OnRecipeCrafted;
        GachaBoxManager.gachaBoxPulledCallbacks -= ForceRefreshOnNextUpdate;
    }

    protected override void OnUpdate()
    {
        base.OnUpdate();
        // Until the game is ready the timer stands still, and a refresh that was asked for waits.
        if (!GameManager.IsReady())
            return;
        // The steady refresh also catches what none of the events report, such as a recipe's
        // prerequisites being met.
        m_intervalTimer += Clock.DeltaTime;
        if (m_intervalTimer >= UPDATE_INTERVAL)
            Refresh();
    }

    private void PopulateCraftingResourcesPanel() => PopulateCells(GetCraftResourceNames()?.ConvertAll(entry => new ResourceCell.CellData
    {
        resourceName = entry.resource,
        clickListener = OnCraftResourceIconClick,
        refreshAmountDelay = RESOURCE_TWEEN_DELAY_TIME,
    }));

    private void OnResourceAmountModified(string resourceName, double delta) => ForceRefreshOnNextUpdate();

    private void OnRecipeCrafted(string recipeName) => ForceRefreshOnNextUpdate();

    public class Options
    {
        /// <summary>Where the player came from, for analytics.</summary>
        public string? origin;
    }
}
