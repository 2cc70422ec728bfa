using Halvix;
using Moonforge.Content;
using Moonforge.Core;
using Moonforge.Economy;
using Moonforge.Engine.UI;
using Moonforge.Prestige;
using Moonforge.Production;
using Moonforge.Rules;
using Moonforge.Tutorials;
using Moonforge.Views;

namespace Moonforge.Board;

/// <summary>The card at a building's foot: its level, the way to the next rank, and the price of what one tap buys.</summary>
public sealed partial class InvestmentUI : BaseViewBehaviour, IAssetPoolable
{
    private const float REFRESH_INTERVAL = 0.25f;

    public Button? purchaseButton;
    public SceneObject? tutorialPointerTarget;

    /// <summary>Mirrored back where the card is mirrored.</summary>
    public SceneObject? immediateChild;

    private PurchaseState m_purchaseState;
    private float m_refreshIntervalTimer;
    private bool m_flip;

    public enum PurchaseState
    {
        None,
        Purchasable,
        NotEnoughResources,
        MaxedOut,
    }

    public InvestmentConfig? investmentConfig { get; private set; }

    private static InvestmentManager investments => InvestmentManager.instance;

    public void Populate(InvestmentConfig? investmentConfig, bool flip)
    {
        this.investmentConfig = investmentConfig;
        if (flip != m_flip)
            FlipHorizontal();
        m_flip = flip;
        m_purchaseState = PurchaseState.None;
        ResetFeast();
        Refresh();
    }

    public void ForceRefreshOnNextUpdate() => m_refreshIntervalTimer = REFRESH_INTERVAL;

    /// <summary>How many levels a tap buys now.</summary>
    public int CalculatePurchaseAmount()
    {
        if (investmentConfig == null)
            return 0;
        var name = investmentConfig.name;
        var level = investments.GetInvestmentLevel(name);
        if (level == 0 && investments.HasFreeFirstPurchase(name))
            return 1;
        return investments.buyAmount == InvestmentManager.BUY_MAX
            ? Math.Max(1, investments.GetMaxPurchasableInvestmentLevels(name))
            : Math.Min(investments.buyAmount, investments.GetMaxInvestmentLevel(name) - level);
    }

    public bool CanPurchase() => PrerequisiteHelper.CheckPrerequisites(investmentConfig?.purchasePrereqs);

    /// <summary>Comes many times a second while the button is held, so the card shows at once what the next one costs.</summary>
    public void OnPurchaseClick()
    {
        // In the middle of a restart nothing has its price yet. Dialogs stay open meanwhile.
        if (investmentConfig == null || !GameManager.IsReady() || PrestigeManager.instance.resetting)
            return;
        // In a building's own window, which may have come up just now.
        if (Object.GetComponentInParents<BaseDialog>()?.IsTooEarlyToBuy() == true)
            return;
        investments.PurchaseInvestment(investmentConfig.name, CalculatePurchaseAmount());
        Refresh();
    }

    public void FlipHorizontal()
    {
        TransformUtil.FlipTransformHorizontal(Object);
        TransformUtil.FlipTransformHorizontal(immediateChild, suppressDebugLog: true);
    }

    public void AssetPoolAwake() => m_flip = false;

    public void AssetPoolStart() { }

    public void AssetPoolRelease()
    {
        // Labels that still rise from the card belong to another pool. Here they would stay in view for good.
        foreach (var flyUp in Object.GetComponentsBelow<UIFlyUp>(includeInactive: true))
            AssetPoolManager.instance.ReleaseAsset(flyUp.Object);
        if (m_flip)
            FlipHorizontal();
        m_flip = false;
    }

    protected override void OnCreated()
    {
        InvestmentManager.buyAmountChangedEvent += OnBuyAmountChanged;
        InvestmentManager.investmentPurchasedEvent += OnInvestmentPurchased;
        InvestmentManager.investmentAutomationUnlockedEvent += OnInvestmentAutomationUnlocked;
    }

    /// <summary>A town that is left stays as it was until it's out of sight.</summary>
    protected override void OnUpdate()
    {
        if (!GameManager.IsReady() || PrestigeManager.instance.resetting)
            return;
        m_refreshIntervalTimer += Clock.DeltaTime;
        if (m_refreshIntervalTimer >= REFRESH_INTERVAL)
            Refresh();
    }

    protected override void OnDestroyed()
    {
        InvestmentManager.buyAmountChangedEvent -= OnBuyAmountChanged;
        InvestmentManager.investmentPurchasedEvent -= OnInvestmentPurchased;
        InvestmentManager.investmentAutomationUnlockedEvent -= OnInvestmentAutomationUnlocked;
        investmentConfig = null;
    }

    private void Refresh()
    {
        m_refreshIntervalTimer = 0;
        if (investmentConfig == null)
            return;
        var amount = CalculatePurchaseAmount();
        var cost = investments.GetInvestmentPurchaseCost(investmentConfig.name, amount);
        var wasTooDear = m_purchaseState == PurchaseState.NotEnoughResources;
        m_purchaseState = GetPurchaseState(investmentConfig, cost);
        RefreshRankContainer(investmentConfig, amount);
        RefreshPurchaseContainer(cost);
        if (wasTooDear && m_purchaseState == PurchaseState.Purchasable)
            WelcomePurchase();
    }

    private static PurchaseState GetPurchaseState(InvestmentConfig investmentConfig, double cost)
    {
        var name = investmentConfig.name;
        if (investments.GetInvestmentLevel(name) >= investments.GetMaxInvestmentLevel(name))
            return PurchaseState.MaxedOut;
        if (ResourceManager.instance.GetResourceAmount(ResourceName.POINTS) < cost)
            return PurchaseState.NotEnoughResources;
        return GuidedHud.IsOffered(investmentConfig) ? PurchaseState.Purchasable : PurchaseState.NotEnoughResources;
    }

    private void OnBuyAmountChanged(int amount) => ForceRefreshOnNextUpdate();

    private void OnInvestmentAutomationUnlocked(string investmentName)
    {
        if (investmentName == investmentConfig?.name)
            ForceRefreshOnNextUpdate();
    }

    private void OnInvestmentPurchased(string investmentName, List<IReward>? rewards, bool rankedUp, bool unlocked)
    {
        ForceRefreshOnNextUpdate();
        if (investmentName != investmentConfig?.name || !Object.ActiveInTree)
            return;
        PulseLevel();
        ShowSparks(rewards);
        if (rankedUp)
            CelebrateRank();
    }
}
