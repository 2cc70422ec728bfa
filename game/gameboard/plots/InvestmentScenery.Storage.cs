using Moonforge.Content;
using Moonforge.Engine.Assets;
using Moonforge.Engine.Drawing;
using Moonforge.Engine.Values;
using Moonforge.Hud;
using Moonforge.Production;

namespace Moonforge.Board;

/// <summary>What waits at the roadside.</summary>
public partial class InvestmentScenery
{
    public SceneObject? storageContainer;
    public IconAndAmountBehaviour? storageIconAndAmount;

    /// <summary>Fills up with the goods.</summary>
    public AmountVisualizationBehaviour? amountVisualizer;

    /// <summary>Shown when the store can take no more than is there.</summary>
    public SceneObject? fullGlow;

    public Color storageColor = Color.White;
    public Color fullStorageColor = Color.White;

    /// <summary>Whose load makes a full store: the lodge's is as large as what the gate takes away.</summary>
    private string? m_taker;
    private double m_shownCapacity;

    private Sprite? productSprite => SpriteManager.instance.LoadPrefixedSprite("InvestmentIcon_", investmentConfig?.name);

    private void PopulateStorage()
    {
        foreach (var element in amountVisualizer?.elementsContainer?.Children ?? [])
            element.GetComponent<Image>()?.Sprite = productSprite;
        amountVisualizer?.Populate();
        // From the pool it comes with the amount that it had before.
        RefreshStorage(immediate: true);
    }

    /// <summary>Counts to what is there now, or shows it at once.</summary>
    private void RefreshStorage(bool immediate)
    {
        if (!storageContainer.Exists() || investmentConfig == null)
            return;
        storageContainer.SetActive(isBought);
        if (!isBought)
            return;
        var investments = InvestmentManager.instance;
        var amount = investments.GetInvestmentStorage(investmentConfig.name);
        if (storageIconAndAmount.Exists())
        {
            storageIconAndAmount.tweenAmount = !immediate;
            storageIconAndAmount.RefreshAmount(amount, 0);
        }
        m_taker = (investmentConfig.type == InvestmentType.Collector ? investments.GetActiveSellerConfig() : null)?.name ?? investmentConfig.name;
        var capacity = m_shownCapacity = investments.GetInvestmentCurrentCapacity(m_taker);
        if (capacity <= 0)
            return;
        amountVisualizer?.isSilent = investments.IsAutomationUnlocked(investmentConfig.name);
        amountVisualizer?.RefreshPercentage((float)Math.Min(1, amount / capacity));
        fullGlow?.SetActive(amount >= capacity);
        storageIconAndAmount?.SetOriginalLabelColor(amount >= capacity ? fullStorageColor : storageColor);
    }

    /// <summary>Levels, people and boosts change how much makes a full store.</summary>
    private void FollowCapacity()
    {
        if (isBought && InvestmentManager.instance.GetInvestmentCurrentCapacity(m_taker) != m_shownCapacity)
            RefreshStorage(immediate: false);
    }

    private void OnInvestmentStorageModified(string investmentName, double delta)
    {
        if (investmentName == investmentConfig?.name)
            RefreshStorage(immediate: false);
    }
}
