using Halvix;
using Moonforge.Economy;
using Moonforge.Engine.Animation;
using Moonforge.Engine.Drawing;
using Moonforge.Hud;
using Moonforge.Prestige;
using Moonforge.Production;
using Moonforge.Views;

namespace Moonforge.Board;

/// <summary>
/// A building as it stands at its place: the house, its ring, its store, and the points at which people and carriers are.
/// Before it is bought there is an empty plot.
/// </summary>
public partial class InvestmentScenery : BaseViewBehaviour
{
    private const int DRONE_LOCATOR_MAX = 2;
    private const float UNLOCK_ANIMATION_DELAY_TIME = 0.1f;
    private const float UNLOCK_ANIMATION_TIME = 4;
    private const float DOOBER_INTERVAL = 0.25f;

    public int workerLocatorMax = 2;
    public SceneObject? buildingImage;

    /// <summary>Moves while the building works.</summary>
    public Animator? buildingAnimator;

    /// <summary>Passes over a building that waits for a tap.</summary>
    public Shiny_Reflect? buildingShine;

    public InvestmentProductionFillerContainer? productionFillerContainer;

    public AutomationFeatureButton? automationFeatureButton;

    /// <summary>The moment in which the plot becomes a building.</summary>
    public Animator? newInvestmentPFX;

    /// <summary>What the building wears, by the names of the boards.</summary>
    public List<SceneObject>? seasonalDressings;

    public SceneObject? emptyPlot;
    public SceneObject? emptyPlotIconContainer;
    public List<SceneObject>? seasonalEmptyPlots;

    /// <summary>Stay on the board when the building is raised above a dialog.</summary>
    public List<SceneObject>? upgradeExcludedObjects;

    /// <summary>Where the card lies at the building's foot, and where it lies while there is no building.</summary>
    public SceneObject? cardPlace;
    public SceneObject? cardPlaceOnEmptyPlot;

    /// <summary>The building was tapped, or its ring.</summary>
    public event Action? SceneryClickedDelegates;

    public SceneObject? droneLocatorContainer { get; private set; }

    public List<DroneLocator> droneLocators { get; private set; } = [];

    public List<WorkerLocator> workerLocators { get; private set; } = [];

    public BaseInvestmentLocator? investmentLocator { get; private set; }

    public InvestmentConfig? investmentConfig { get; private set; }

    private bool isBought => InvestmentManager.instance.IsInvestmentActive(investmentConfig?.name);

    public void Populate(BaseInvestmentLocator investmentLocator, bool flipScenery)
    {
        this.investmentLocator = investmentLocator;
        investmentConfig = investmentLocator.investmentConfig;
        if (flipScenery != Object.LocalScale.X < 0)
            FlipHorizontal();
        productionFillerContainer?.Populate(investmentConfig, OnSceneryClick);
        automationFeatureButton?.Populate(investmentConfig);
        newInvestmentPFX?.Object.SetActive(false);
        PopulateStorage();
        Refresh();
        OnPopulate();
    }

    /// <summary>Each frame of the building's place.</summary>
    public void RefreshInfo()
    {
        productionFillerContainer?.Refresh();
        FollowCapacity();
        RefreshWork();
    }

    public DroneLocator? GetDroneLocator(int slotIndex) => droneLocators.ElementAtOrDefault(slotIndex);

    public WorkerLocator? GetWorkerLocator(int slotIndex) => workerLocators.ElementAtOrDefault(slotIndex);

    public bool IsUpgradeExcluded(SceneObject part) => upgradeExcludedObjects?.Contains(part) == true;

    /// <summary>A tap on the building or its ring.</summary>
    public virtual void OnSceneryClick()
    {
        investmentLocator?.TryTriggerDrones();
        SceneryClickedDelegates.Raise();
    }

    /// <summary>The last step of <see cref="Populate"/>.</summary>
    protected virtual void OnPopulate() { }

    protected override void OnCreated()
    {
        droneLocatorContainer = Object.Find("DroneLocators");
        droneLocators = LocatorUtil.FindLocators<DroneLocator>(droneLocatorContainer, "DroneLocator", DRONE_LOCATOR_MAX);
        workerLocators = LocatorUtil.FindLocators<WorkerLocator>(Object.Find("WorkerLocators"), "WorkerLocator", workerLocatorMax);
        InvestmentManager.investmentPurchasedEvent += OnInvestmentPurchased;
        InvestmentManager.investmentStorageModifiedEvent += OnInvestmentStorageModified;
    }

    protected override void OnDestroyed()
    {
        InvestmentManager.investmentPurchasedEvent -= OnInvestmentPurchased;
        InvestmentManager.investmentStorageModifiedEvent -= OnInvestmentStorageModified;
    }

    /// <summary>What has words or numbers stays readable.</summary>
    private void FlipHorizontal()
    {
        foreach (var part in new[] { Object, productionFillerContainer?.Object, storageContainer, emptyPlotIconContainer, newInvestmentPFX?.Object, automationFeatureButton?.Object })
            TransformUtil.FlipTransformHorizontal(part, suppressDebugLog: true);
    }

    private void Refresh()
    {
        RefreshInfo();
        RefreshStorage(immediate: false);
        RefreshPlot();
        RefreshDressing();
    }

    private void RefreshPlot()
    {
        if (!emptyPlot.Exists() || investmentConfig == null)
            return;
        var isEmpty = !isBought;
        buildingImage?.SetActive(!isEmpty);
        droneLocatorContainer?.SetActive(!isEmpty);
        var season = "EmptyPlot" + PrestigeManager.instance.GetActiveConfigBoardName();
        var isShown = false;
        foreach (var plot in seasonalEmptyPlots ?? [])
        {
            plot.SetActive(isEmpty && plot.Name == season);
            isShown |= plot.ActiveSelf;
        }
        emptyPlot.SetActive(isEmpty && !isShown);
        emptyPlotIconContainer?.SetActive(isEmpty);
        emptyPlotIconContainer?.Find("ProductionFillerIcon")?.GetComponent<Image>()?.Sprite = productSprite;
    }

    private void RefreshDressing()
    {
        var season = "Dressing" + PrestigeManager.instance.GetActiveConfigBoardName();
        seasonalDressings?.ForEach(dressing => dressing.SetActive(isBought && dressing.Name == season));
    }

    /// <summary>It works while its cycle runs or its carriers are on their way, and rests while it waits.</summary>
    private void RefreshWork()
    {
        var isWaiting = InvestmentProductionUIHelper.GetAnimationStateForRadialProgress(investmentConfig) == 1;
        buildingAnimator?.Enabled = isBought && !isWaiting;
        buildingShine?.Enabled = isBought && isWaiting;
    }

    private void OnInvestmentPurchased(string investmentName, List<IReward>? rewards, bool rankedUp, bool unlocked)
    {
        if (investmentName != investmentConfig?.name)
            return;
        if (unlocked && Object.ActiveInTree && newInvestmentPFX.Exists())
            StartSteps(Unlock(newInvestmentPFX, rewards));
        else
            ShowPurchase(rewards);
    }

    /// <summary>What the purchase brought flies off from the ring.</summary>
    private void ShowPurchase(List<IReward>? rewards)
    {
        Refresh();
        if (productionFillerContainer?.productionUIInstance?.radialProgressBar?.Object is { } ring)
            ViewManager.instance.AddDoobers(RewardHelper.GetDooberConfigs(rewards, ring), DOOBER_INTERVAL);
    }

    private IEnumerator<Wait> Unlock(Animator effect, List<IReward>? rewards)
    {
        RefreshStorage(immediate: true);
        emptyPlotIconContainer?.SetActive(false);
        effect.Object.SetActive(true);
        effect.Play("Active");
        yield return Wait.Seconds(UNLOCK_ANIMATION_DELAY_TIME);
        ShowPurchase(rewards);
        yield return Wait.Seconds(UNLOCK_ANIMATION_TIME);
        effect.Play("Idle");
        effect.Object.SetActive(false);
    }
}
