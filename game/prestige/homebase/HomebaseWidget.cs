using Moonforge.Content;
using Moonforge.Core;
using Moonforge.Economy;
using Moonforge.Engine.Text;
using Moonforge.Engine.Values;
using Moonforge.Hud;
using Moonforge.Shop;
using Moonforge.Views;

namespace Moonforge.Prestige;

/// <summary>Everything that can stand in a place, to look at, to buy and to put there. Below a locked place it says what opens it.</summary>
public sealed partial class HomebaseWidget : BaseBehaviour
{
    public HomebaseHorizontalScroll? homebaseHorizontalScroll;
    public HomebaseWidgetCellLayout? homebaseWidgetLayout;
    public Label? titleText;
    public SceneObject? closeButton;

    /// <summary>Puts a thing there that the player has already.</summary>
    public SceneObject? selectButton;

    /// <summary>Buys a thing, or the place itself.</summary>
    public SceneObject? unlockButton;

    public ResourceCostCell? buttonAmountCell;
    public SceneObject? lockContainer;
    public Label? lockReachText;
    public Label? lockLevelText;
    public Color cellsSelectImageOriginalColor = Color.White;
    public Color cellsSelectImageLockColor = Color.White;

    /// <summary>Where the guide points when it means the button.</summary>
    public SceneObject? tutorialPointerTarget;

    private List<HomebaseCell.CellData> m_cellDatas = [];
    private HomebaseScreen? m_homebaseScreen;

    /// <summary>A place was opened, or bought.</summary>
    public static event Action? widgetLoadedEvent;

    public static event Action? widgetUnloadEvent;

    /// <summary>There is something to buy or to put up.</summary>
    public bool hasButton => unlockButton is { ActiveSelf: true } || selectButton is { ActiveSelf: true };

    public string currentSlotId { get; private set; } = "";

    /// <summary>What the player looks at: at first what stands there.</summary>
    public string currentItemId { get; private set; } = "";

    private bool isLocked => !homebase.IsSlotOwned(currentSlotId);

    private static HomebaseManager homebase => HomebaseManager.instance;

    public void PopulateItemsOnWidget(string slotId)
    {
        currentSlotId = slotId;
        currentItemId = homebase.GetItemPlacedOnSlot(slotId);
        titleText?.Text = LocalizationManager.instance.GetPrefixedText(HomebaseTags.HOMEBASE_PREFIX, slotId);
        // What the player has comes first.
        m_cellDatas =
        [
            .. (homebase.GetSlotConfig(slotId)?.items ?? []).OrderByDescending(item => homebase.IsItemOwned(item.itemId))
                .Select(item => new HomebaseCell.CellData { cellName = item.itemId!, homebaseWidget = this }),
        ];
        homebaseWidgetLayout?.PopulateCells(m_cellDatas, sort: true);
        LockWidget(isLocked);
        RefreshCells();
        RefreshButton();
        ScrollToItem(currentItemId);
        widgetLoadedEvent.Raise();
    }

    /// <summary>Selects a thing and brings it into view.</summary>
    public void ScrollToItem(string itemId)
    {
        var index = m_cellDatas.FindIndex(cell => cell.cellName == itemId);
        if (index < 0)
            return;
        SelectItemCell(itemId);
        homebaseHorizontalScroll?.GoToCell(index + 1);
    }

    public void SelectItemCell(string itemId)
    {
        currentItemId = itemId;
        RefreshCells();
        RefreshButton();
    }

    /// <summary>Shows how a thing would look in its place.</summary>
    public void Preview(string itemId)
    {
        SelectItemCell(itemId);
        m_homebaseScreen?.SetItemPreviewOnSlot(currentSlotId, itemId);
    }

    public void DisableCells() => m_cellDatas.ForEach(cell => cell.isSelectable = false);

    public void EnableCells() => m_cellDatas.ForEach(cell => cell.isSelectable = true);

    public void CloseWidget() => widgetUnloadEvent.Raise();

    public void OnCloseButtonClick() => m_homebaseScreen?.CloseWidget();

    protected override void OnCreated()
    {
        m_homebaseScreen = Object.GetComponentInParents<HomebaseScreen>();
        if (m_homebaseScreen == null)
            Log.Error($"{nameof(HomebaseWidget)} has no {nameof(HomebaseScreen)} around it.", this);
    }

    private void LockWidget(bool locked)
    {
        lockContainer?.SetActive(locked);
        foreach (var cell in homebaseWidgetLayout?.GetCells() ?? [])
            cell.SetColor(locked ? cellsSelectImageLockColor : cellsSelectImageOriginalColor);
        if (!locked)
            return;
        var texts = LocalizationManager.instance;
        lockReachText?.Text = texts.GetText("Homebase_UnlockSlot_Message", new Dictionary<string, string>
        {
            ["prestigeLevel"] = homebase.GetSlotLevelPrerequisite(currentSlotId).ToString(),
        });
        lockLevelText?.Text = texts.GetText("Homebase_UnlockSlotByEmeralds_Message");
    }

    private void RefreshCells()
    {
        foreach (var cell in homebaseWidgetLayout?.GetCells() ?? [])
            cell.Show(isSelected: cell.GetId() == currentItemId, isLocked);
    }

    /// <summary>It sells the place, then its things, and puts up what the player has. For what stands there already there is none.</summary>
    private void RefreshButton()
    {
        var isOwned = homebase.IsItemOwned(currentItemId);
        var price = isLocked ? homebase.GetSlotPrice(currentSlotId) : isOwned ? null : homebase.GetItemPrice(currentItemId);
        unlockButton?.SetActive(price != null);
        selectButton?.SetActive(!isLocked && isOwned && currentItemId != homebase.GetItemPlacedOnSlot(currentSlotId));
        if (price == null)
            return;
        buttonAmountCell?.Populate(new ResourceCost { resourceName = price.resourceCostName, amount = price.resourceCostAmount });
        unlockButton?.GetComponent<PriceLook>()?.Show(!ShopManager.instance.CanPurchaseShopItem(price));
    }
}
