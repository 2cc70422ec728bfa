using Moonforge.Content;
using Moonforge.Core;
using Moonforge.Economy;
using Moonforge.Engine.Drawing;
using Moonforge.Engine.Text;
using Moonforge.Engine.UI;
using Moonforge.Production;
using Moonforge.Rules;
using Moonforge.Trophies;
using Moonforge.Views;
using Moonforge.Workers;

namespace Moonforge.Board;

/// <summary>A building from near by: who works there on one page, what comes of it on the other.</summary>
public sealed partial class InvestmentInfoDialog : BaseDialog
{
    private const string TEXTS = $"{nameof(InvestmentInfoDialog)}_";

    public Pager? pageScroller;
    public SceneObject? workersButton;
    public SceneObject? statsButton;
    public SceneObject? automateButtonContainer;
    public SceneObject? purchaseButtonContainer;
    public Image? investmentIcon;
    public Label? investmentLevelText;
    public Label? investmentNextBoostText;
    public Label? investmentPurchaseButtonText;
    public InvestmentUI? investmentUI;

    /// <summary>The board's own can't be read meanwhile.</summary>
    public ResourceCell? purse;

    private InvestmentConfig? m_investmentConfig;

    /// <summary>That of the last change that the figures don't show yet.</summary>
    private int? m_changeFrame;

    public string? investmentName => m_investmentConfig?.name;

    private static InvestmentManager investments => InvestmentManager.instance;

    private static LocalizationManager texts => LocalizationManager.instance;

    public static bool CanDisplay() => PrerequisiteHelper.CheckPrerequisites(investments.config?.infoDialogPrereqs)
        && ViewManager.instance.activeDialog is not InvestmentInfoDialog;

    public void Populate(InvestmentConfig investmentConfig)
    {
        m_investmentConfig = investmentConfig;
        ShowPage(0);
        ViewManager.instance.GetGameboardPanel()?.ScrollToInvestment(investmentConfig.name!);
        SetTitleText(investments.GetLocalizedName(investmentName));
        investmentIcon?.Sprite = SpriteManager.instance.LoadPrefixedSprite("InvestmentIcon_", investmentName);
        investmentUI?.Populate(investmentConfig, flip: false);
        purse?.Populate(new() { resourceName = ResourceName.POINTS });
        RefreshInvestmentInfo();
        RefreshWorkerCells();
        RefreshInfoCells();
        RefreshAutomation();
    }

    public void RefreshInvestmentInfo()
    {
        var level = investments.GetInvestmentLevel(investmentName);
        investmentLevelText?.Text = Describe("InvestmentLevelText", "level", level.ToString());
        investmentNextBoostText?.Text = DescribeNextBoost(level);
        // It belongs to the button, which is gone at the highest level.
        investmentPurchaseButtonText?.Object.SetActive(level < investments.GetMaxInvestmentLevel(investmentName));
        investmentPurchaseButtonText?.Text = Describe(investments.buyAmount == InvestmentManager.BUY_MAX ? "BuyMaxButtonText" : "BuyOneButtonText");
    }

    /// <summary>At which level the building makes more again.</summary>
    private string DescribeNextBoost(int level)
    {
        var nextRank = m_investmentConfig!.GetRankConfig(investments.GetInvestmentCurrentRank(investmentName) + 1);
        return level < investments.GetMaxInvestmentLevel(investmentName)
            ? Describe("NextBoostText", "amount", (nextRank?.requiredLevel ?? 0).ToString())
            : Describe("MaxLevelText");
    }

    public void OnWorkersButtonClick() => pageScroller?.GoTo(0);

    public void OnStatsButtonClick() => pageScroller?.GoTo(1);

    protected override void OnCreated()
    {
        pageScroller?.PageChangeStarted += () => ShowPage(-1);
        pageScroller?.PageChangeEnded += ShowPage;
        InvestmentManager.investmentPurchasedEvent += OnInvestmentPurchased;
        InvestmentManager.investmentAutomationUnlockedEvent += OnInvestmentAutomationUnlocked;
        ResourceManager.resourceAmountModifiedEvent += OnResourceAmountModified;
        WorkerManager.workerLevelUpEvent += OnWorkerLevelUp;
        TraitManager.traitChangedEvent += OnTraitChanged;
        ViewManager.screenLoadedEvent += OnScreenLoaded;
        TrophyManager.trophyCellCollectClickEvent += OnTrophyCellCollectClick;
    }

    /// <summary>What was read in the frame of a change is known anew only in the next one.</summary>
    protected override void OnUpdate()
    {
        if (!(m_changeFrame < Clock.FrameCount) || !GameManager.IsReady())
            return;
        m_changeFrame = null;
        RefreshInfoCells();
    }

    protected override void OnUnstacked()
    {
        base.OnUnstacked();
        RefreshWorkerCells();
    }

    protected override void OnClosed()
    {
        base.OnClosed();
        if (m_hasAutomated)
            ViewManager.instance.GetGameboard()?.GetInvestmentLocatorByName(investmentName)?.RepeatMoveIn();
    }

    protected override void OnDestroyed()
    {
        InvestmentManager.investmentPurchasedEvent -= OnInvestmentPurchased;
        InvestmentManager.investmentAutomationUnlockedEvent -= OnInvestmentAutomationUnlocked;
        ResourceManager.resourceAmountModifiedEvent -= OnResourceAmountModified;
        WorkerManager.workerLevelUpEvent -= OnWorkerLevelUp;
        TraitManager.traitChangedEvent -= OnTraitChanged;
        ViewManager.screenLoadedEvent -= OnScreenLoaded;
        TrophyManager.trophyCellCollectClickEvent -= OnTrophyCellCollectClick;
    }

    /// <summary>
    /// Each page has its own things to do. While pages move there is nothing to press. What runs by itself can be enlarged
    /// from both.
    /// </summary>
    private void ShowPage(int page)
    {
        var canAutomate = page == 0 && !investments.IsAutomationUnlocked(investmentName);
        statsButton?.SetActive(page == 0);
        automateButtonContainer?.SetActive(canAutomate);
        workersButton?.SetActive(page == 1);
        purchaseButtonContainer?.SetActive(page >= 0 && !canAutomate);
    }

    private void OnInvestmentPurchased(string name, List<IReward>? rewards, bool rankedUp, bool unlocked)
    {
        if (name != investmentName || m_investmentConfig == null)
            return;
        RefreshInvestmentInfo();
        m_changeFrame = Clock.FrameCount;
    }

    private void OnInvestmentAutomationUnlocked(string name)
    {
        if (name != investmentName)
            return;
        RefreshInfoCells();
        ShowPage(pageScroller?.Page ?? 0);
    }

    private void OnResourceAmountModified(string resourceName, double delta)
    {
        if (resourceName == ResourceName.POINTS && m_investmentConfig != null)
            RefreshAutomation();
    }

    private void OnWorkerLevelUp(string workerName, int level)
    {
        if (m_investmentConfig?.workers?.Contains(workerName) != true)
            return;
        RefreshWorkerCells();
        RefreshAutomation();
        m_changeFrame = Clock.FrameCount;
    }

    /// <summary>A boost may end while the player looks.</summary>
    private void OnTraitChanged(string traitName) => m_changeFrame = Clock.FrameCount;

    private void OnScreenLoaded(BaseScreen screen) => Close();

    private void OnTrophyCellCollectClick(Component cell) => Close();

    private static string Describe(string key, string? name = null, string? value = null) =>
        texts.GetText(TEXTS + key, name == null ? null : new Dictionary<string, string> { [name] = value! });
}
