using Halvix;
using Moonforge.Content;
using Moonforge.Core;
using Moonforge.Economy;
using Moonforge.Engine.UI;
using Moonforge.Hud;
using Moonforge.Prestige;
using Moonforge.Production;
using Moonforge.Rules;
using Moonforge.Trophies;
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

    /// <summary>How many levels the last tap was for.</summary>
    private int m_boughtLevels;

    /// <summary>A tip says what is missing, which holds until nothing is.</summary>
    private bool m_hasTip;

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
        m_boughtLevels = CalculatePurchaseAmount();
        investments.PurchaseInvestment(investmentConfig.name, m_boughtLevels);
        Refresh();
    }

    /// <summary>Tells what the bar and the medal lead to. In a workshop's dialog, which would hide the hint, its own page does.</summary>
    public void OnRankClick()
    {
        if (investmentConfig != null && rankContainer.Exists() && ViewManager.instance.activeDialog == null)
            ViewManager.instance.ShowTooltip(rankContainer, InvestmentInfoDialog.DescribeNextBoost(investmentConfig), TooltipAlignment.Top);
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
        if (m_flip)
            FlipHorizontal();
        m_flip = false;
    }

    protected override void OnCreated()
    {
        InvestmentManager.buyAmountChangedEvent += OnBuyAmountChanged;
        InvestmentManager.investmentPurchasedEvent += OnInvestmentPurchased;
        InvestmentManager.investmentAutomationUnlockedEvent += OnInvestmentAutomationUnlocked;
        Control.Refused += OnRefused;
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
        Control.Refused -= OnRefused;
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
        if (!wasTooDear || m_purchaseState != PurchaseState.Purchasable)
            return;
        WelcomePurchase();
        if (m_hasTip)
            ViewManager.instance.HideTooltip();
        m_hasTip = false;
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

    /// <summary>Whoever taps a price that is too high is told how much is missing, and whoever is too early what comes first.</summary>
    private void OnRefused(Control control)
    {
        if (control != purchaseButton || investmentConfig == null || m_purchaseState != PurchaseState.NotEnoughResources
            || ViewManager.instance.activeDialog != null)
        {
            return;
        }
        var missing = investments.GetInvestmentPurchaseCost(investmentConfig.name, CalculatePurchaseAmount())
            - ResourceManager.instance.GetResourceAmount(ResourceName.POINTS);
        if (missing <= 0 && GuidedHud.IsOffered(investmentConfig) && CanPurchase())
        {
            // The light has come in since the price was last looked at.
            OnPurchaseClick();
            return;
        }
        var text = LocalizationManager.instance.GetText(missing > 0 ? "NotEnoughResource_Missing" : "Later_Reason", new Dictionary<string, string>
        {
            ["amount"] = StringUtil.Abbreviate(Math.Ceiling(missing), 3, true),
            ["resourceName"] = LocalizationManager.instance.GetResourceName(ResourceName.POINTS),
        });
        ViewManager.instance.ShowTooltip(purchaseButton.Object, text, TooltipAlignment.Top);
        m_hasTip = true;
    }

    /// <summary>The next rank takes only a small part of the purse.</summary>
    private bool CanAffordRanks()
    {
        const int PARTS = 10;
        var (level, rank) = (investments.GetInvestmentLevel(investmentConfig!.name), investments.GetInvestmentCurrentRank(investmentConfig.name));
        return rank < investmentConfig.GetMaxRank()
            && investments.GetInvestmentPurchaseCost(investmentConfig.name, investmentConfig.GetRequiredLevelsForRank(rank + 1) - level) * PARTS
                <= ResourceManager.instance.GetResourceAmount(ResourceName.POINTS);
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
        // This is what the player has waited for. After a rich night the next rank is small change.
        if ((rankedUp && !CanAffordRanks()) || TrophyManager.instance.HasJustMetQuest(investmentName, m_boughtLevels))
            purchaseButton?.GetComponent<ButtonPressAndHoldHandler>()?.Release();
        NameWhoeverIsBehind();
    }
}
