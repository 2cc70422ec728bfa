using Moonforge.Content;
using Moonforge.Engine.Drawing;
using Moonforge.Engine.Text;
using Moonforge.Engine.UI;
using Moonforge.Engine.Values;
using Moonforge.Views;

namespace Moonforge.Collections;

/// <summary>The vault that is open now: what is in it, what may come next, and the ways to draw.</summary>
public sealed partial class EventCraftingDialog
{
    public Label? totalPullAmountText;
    public SceneObject? pullButtonsContainer;
    public Label? boxCompleteText;
    public Button? adPullButton;
    public Label? adPullButtonText;
    public Image? adPullButtonIcon;
    public Label? adPullTimer;
    public Button? pullButton;
    public Label? pullButtonLabel;
    public ResourceCostCell? pullButtonCost;
    public Color pullButtonTextColorCanBuy;
    public Color pullButtonTextColorCannotBuy;

    /// <summary>The thing to boast of.</summary>
    public GachaBoxItemCell? featuredGachaBoxItem;

    /// <summary>All others.</summary>
    public GachaBoxItemCellLayout? gachaBoxItemCellLayout;

    public GachaBoxOddsPanel? odds;

    /// <summary>What there is for who empties the box.</summary>
    public RewardCell? completion;

    private GachaBoxConfig? m_gachaBoxConfig;
    private int m_gachaBoxPullAmount;

    private static GachaBoxManager boxes => GachaBoxManager.instance;

    public void OnPullButtonClick() => boxes.PullGachaBox(m_gachaBoxConfig, m_gachaBoxPullAmount);

    public void OnAdPullButtonClick() => boxes.TriggerFreePullAdFlow(m_gachaBoxConfig);

    private void PopulateBox()
    {
        if (m_gachaBoxConfig?.boxItems is not { Count: > 0 } items)
            return;
        var cells = items.ConvertAll(item => new GachaBoxItemCell.CellData(m_gachaBoxConfig.name!, item));
        featuredGachaBoxItem?.Populate(cells[0]);
        gachaBoxItemCellLayout?.PopulateCells(cells[1..], sort: false);
        completion?.Object.SetActive(m_gachaBoxConfig.completionItem?.reward != null);
        if (m_gachaBoxConfig.completionItem?.reward is { } reward)
            completion?.Populate(reward);
    }

    private void RefreshBox()
    {
        if (m_gachaBoxConfig is not { } box)
            return;
        featuredGachaBoxItem?.Refresh();
        gachaBoxItemCellLayout?.RefreshCells();
        odds?.Refresh(box);
        totalPullAmountText?.Text = $"{boxes.GetGachaBox(box.name)?.GetTotalPullAmount()}/{box.GetTotalBoxPulls()}";
        var left = boxes.GetPullsLeft(box.name);
        pullButtonsContainer?.SetActive(left > 0);
        boxCompleteText?.Object.SetActive(left < 1);
        RefreshPullButton(box, left);
        RefreshAdPullButton(box);
    }

    private void RefreshPullButton(GachaBoxConfig box, int left)
    {
        var chosen = crafting.craftAmount == CraftingManager.CRAFT_MAX ? boxes.GetPurchaseablePullAmount(box) : crafting.craftAmount;
        m_gachaBoxPullAmount = Math.Max(1, Math.Min(chosen, left));
        var cost = boxes.GetTotalCostForPullAmount(box, m_gachaBoxPullAmount);
        var canBuy = cost?.Check() == true;
        pullButton?.Interactable = left > 0 && canBuy;
        if (cost != null)
            pullButtonCost?.Populate(cost);
        pullButtonCost?.iconAndAmount?.labelColor = canBuy ? pullButtonTextColorCanBuy : pullButtonTextColorCannotBuy;
        pullButtonLabel?.Text = m_gachaBoxPullAmount == 1
            ? LocalizationManager.instance.GetText("GachaBox_SinglePull")
            : LocalizationManager.instance.GetText(
                "GachaBox_MultiplePulls", new Dictionary<string, string> { ["count"] = $"{m_gachaBoxPullAmount}" });
    }

    private void RefreshAdPullButton(GachaBoxConfig box)
    {
        var canPull = boxes.CanTriggerFreePullAd(box);
        adPullButton?.Object.SetActive(boxes.HasFreePullAd(box));
        adPullButton?.Interactable = canPull;
        var cooldown = boxes.GetFreePullAdsCooldown(box.name);
        adPullTimer?.Object.SetActive(!canPull && cooldown > 0 && boxes.HasFreePullAd(box));
        adPullTimer?.Text = LocalizationManager.instance.FormatTime(cooldown, 2);
    }
}
