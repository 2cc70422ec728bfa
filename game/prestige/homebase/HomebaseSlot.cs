using Halvix;
using Moonforge.Content;
using Moonforge.Core;
using Moonforge.Engine.Text;
using Moonforge.Engine.UI;

namespace Moonforge.Prestige;

/// <summary>A place in the yard with the thing that stands there. While it is locked, it shows what will come.</summary>
public sealed class HomebaseSlot : BaseBehaviour
{
    [NameOf<HomebaseSlotConfig>]
    public string slotId = "";

    public SceneObject? prefabItemContainer;
    public Button? touchArea;
    public Label? levelRequired;

    /// <summary>Has the padlock and the crater that opens it.</summary>
    public SceneObject? lockContainer;

    /// <summary>The ground of a place that is empty, that the player hasn't tapped yet, or is choosing something for.</summary>
    public SceneObject? place;

    public SceneObject? plusIcon;
    public SceneObject? tutorialPointerTarget;

    private readonly Dictionary<string, HomebaseItem> m_itemsPool = [];
    private HomebaseScreen? m_homebaseScreen;
    private bool m_isMarked;

    public bool isOwned => homebase.IsSlotOwned(slotId);

    /// <summary>What is to be seen there now.</summary>
    public HomebaseItem? currentItemOnslot { get; private set; }

    private static HomebaseManager homebase => HomebaseManager.instance;

    public void Initialize(HomebaseScreen screen)
    {
        m_homebaseScreen = screen;
        foreach (var itemId in homebase.GetSlotConfig(slotId)?.items?.Select(item => item.itemId!) ?? [])
        {
            if (SceneObjectUtil.AddChild(prefabItemContainer, homebase.GetPrefabOnItem(itemId))?.GetComponent<HomebaseItem>() is { } item)
                m_itemsPool[itemId] = item;
        }
    }

    /// <summary>Shows the place as things are. One whose time has come becomes the player's own.</summary>
    public void Populate()
    {
        homebase.CheckSlotPrerequisites(slotId);
        var last = currentItemOnslot;
        Show(isOwned ? homebase.GetItemPlacedOnSlot(slotId) : homebase.GetFreeItemOnSlot(slotId));
        TriggerEffects(setShiny: !homebase.SlotWasClicked(slotId), setBounce: last != null && last != currentItemOnslot);
        currentItemOnslot?.TriggerGray(!isOwned);
        levelRequired?.Text = LocalizationManager.instance.GetText("Homebase_SlotLevel", new Dictionary<string, string>
        {
            ["prestigeLevel"] = homebase.GetSlotLevelPrerequisite(slotId).ToString(),
        });
        lockContainer?.SetActive(!isOwned);
        ShowMarks();
    }

    /// <summary>Puts a thing there, for good.</summary>
    public void SetItemInContainer(string itemId)
    {
        Show(itemId);
        homebase.SetItemOnSlot(slotId, itemId);
        TriggerEffects(setShiny: false, setBounce: true);
    }

    public void SetItemPreviewInContainer(string itemId)
    {
        Show(itemId);
        currentItemOnslot?.TriggerGray(false);
        TriggerEffects(setShiny: true, setBounce: true);
    }

    /// <summary>Shows the ground below the thing as well.</summary>
    public void SetMarked(bool isMarked)
    {
        m_isMarked = isMarked;
        ShowMarks();
    }

    /// <summary>For a picture of the yard alone, in which a gleam would be a pale spot.</summary>
    public void HideMarks()
    {
        plusIcon?.SetActive(false);
        place?.SetActive(false);
        currentItemOnslot?.TriggerShiny(false);
    }

    public void SetActiveTouchArea(bool value) => touchArea?.Interactable = value;

    public void OnClick()
    {
        m_homebaseScreen?.OpenWidget(slotId);
        if (isOwned)
            homebase.SetSlotFirstClicked(slotId, true);
        TriggerEffects(setShiny: true, setBounce: true);
    }

    private void ShowMarks()
    {
        plusIcon?.SetActive(isOwned && currentItemOnslot == null);
        place?.SetActive(m_isMarked || currentItemOnslot == null || (isOwned && !homebase.SlotWasClicked(slotId)));
    }

    private void Show(string? itemId)
    {
        currentItemOnslot = m_itemsPool.GetValueOrDefault(itemId ?? "");
        foreach (var item in m_itemsPool.Values)
            item.SetActive(item == currentItemOnslot);
    }

    /// <summary>Only what can be tapped, and is the player's, gleams.</summary>
    private void TriggerEffects(bool setShiny, bool setBounce)
    {
        currentItemOnslot?.TriggerShiny(setShiny && isOwned && touchArea is { Interactable: true });
        if (setBounce)
            currentItemOnslot?.PlayBounceAnimation();
    }
}
