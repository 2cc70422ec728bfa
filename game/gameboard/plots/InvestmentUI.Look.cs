using System.Numerics;
using Halvix;
using Moonforge.Content;
using Moonforge.Engine.Assets;
using Moonforge.Engine.Drawing;
using Moonforge.Engine.Text;
using Moonforge.Engine.Values;
using Moonforge.Hud;
using Moonforge.Production;

namespace Moonforge.Board;

/// <summary>How the card looks.</summary>
public sealed partial class InvestmentUI
{
    public SceneObject? rankContainer;
    public Label? levelLabel;
    public ProgressBarBehaviour? rankProgressBar;
    public ProgressBarBehaviour? rankProjectedProgressBar;
    public Image? rankMark;
    public List<Sprite>? rankSprites;
    public bool hidePurchaseButtonWhenMaxedOut;
    public SceneObject? purchaseCostIcon;
    public Label? purchaseCostLabel;
    public Label? unlockCostLabel;
    public Color purchaseCostTextColorCanPurchase = Color.White;
    public Color purchaseCostTextColorCannotPurchase = Color.White;
    public Label? purchaseMessageLabel;

    /// <summary>Light on an empty plot that can be bought.</summary>
    public SceneObject? plotGlow;

    /// <summary>On an empty plot the price stands higher and by itself.</summary>
    public Vector2 unlockButtonSize = new(300, 100);
    public Vector2 unlockButtonPlace = new(0, 60);

    private (Vector2 SizeDelta, Vector2 Place)? m_usualButton;

    private void RefreshRankContainer(InvestmentConfig config, int purchaseAmount)
    {
        var isActive = investments.IsInvestmentActive(config.name);
        rankContainer?.SetActive(isActive);
        purchaseCostLabel?.Object.SetActive(isActive);
        unlockCostLabel?.Object.SetActive(!isActive);
        plotGlow?.SetActive(!isActive && m_purchaseState == PurchaseState.Purchasable);
        PlaceButton(isActive);
        if (!isActive)
            return;
        m_purchaseAmount = purchaseAmount;
        RefreshLevel();
        RefreshRankBars(config, investments.GetInvestmentLevel(config.name), purchaseAmount);
    }

    private void RefreshRankBars(InvestmentConfig config, int level, int purchaseAmount)
    {
        var rank = investments.GetInvestmentCurrentRank(config.name);
        var isLastRank = rank >= config.GetMaxRank();
        var from = isLastRank ? 0 : config.GetRequiredLevelsForRank(rank);
        rankProgressBar?.maxValue = config.GetRequiredLevelsForRank(isLastRank ? rank : rank + 1) - from;
        rankProgressBar?.currentValue = level - from;
        rankProjectedProgressBar?.ShowProgress(purchaseAmount > 0);
        rankProjectedProgressBar?.maxValue = rankProgressBar?.maxValue ?? 0;
        rankProjectedProgressBar?.currentValue = level - from + purchaseAmount;
        // A new medal is on its way.
        if (rankUpPfx?.ActiveSelf != true)
            rankMark?.Sprite = GetMedal();
    }

    /// <summary>One for each rank. Whoever has the best keeps it.</summary>
    private Sprite? GetMedal() =>
        rankSprites?.ElementAtOrDefault((investments.GetInvestmentCurrentRank(investmentConfig!.name) - 1).Clamp(0, rankSprites.Count - 1));

    private void RefreshPurchaseContainer(double purchaseCost)
    {
        var isMaxedOut = m_purchaseState == PurchaseState.MaxedOut;
        purchaseButton?.Object.SetActive(!(isMaxedOut && hidePurchaseButtonWhenMaxedOut));
        purchaseButton?.Interactable = m_purchaseState == PurchaseState.Purchasable && CanPurchase();
        purchaseMessageLabel?.Object.SetActive(isMaxedOut);
        if (isMaxedOut)
        {
            purchaseCostLabel?.Object.SetActive(false);
            unlockCostLabel?.Object.SetActive(false);
            purchaseMessageLabel?.Text = LocalizationManager.instance.GetText("Investment_Max");
            return;
        }
        // What costs nothing and still can't be had waits for its turn in the guide.
        var text = purchaseCost > 0
            ? StringUtil.Abbreviate(purchaseCost, 3, true)
            : LocalizationManager.instance.GetText(m_purchaseState == PurchaseState.Purchasable ? "Free" : "Later");
        var color = m_purchaseState == PurchaseState.NotEnoughResources ? purchaseCostTextColorCannotPurchase : purchaseCostTextColorCanPurchase;
        foreach (var label in new[] { purchaseCostLabel, unlockCostLabel })
        {
            label?.Text = text;
            label?.Color = color;
        }
        purchaseCostIcon?.SetActive(purchaseCost > 0);
    }

    private void PlaceButton(bool isActive)
    {
        if (purchaseButton?.Object is not { } button)
            return;
        m_usualButton ??= (button.SizeDelta, button.AnchoredPosition);
        (button.SizeDelta, button.AnchoredPosition) = isActive
            ? m_usualButton.Value
            : (new Vector2(unlockButtonSize.X - button.Parent!.Width, unlockButtonSize.Y), unlockButtonPlace);
    }
}
