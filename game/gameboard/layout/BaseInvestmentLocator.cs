/*
 * Ties one place on the board to a building and keeps what stands there in step with the game.
 * Populate clears the place, then loads scenery and card from the pool and adds carriers and
 * workers. Handlers for purchases, automation, levels and traits call the same TryAdd methods
 * again, which add only who is missing. Each frame OnUpdate refreshes the scenery and, through
 * LetWork, sends the carriers off once automation is unlocked. OnDestroyed takes the handlers off
 * and gives the pooled parts back.
 */
using Moonforge.Content;
using Moonforge.Core;
using Moonforge.Economy;
using Moonforge.Prestige;
using Moonforge.Production;
using Moonforge.Rules;
using Moonforge.Views;
using Moonforge.Workers;

namespace Moonforge.Board;

/// <summary>A building's place: has the building, its card, its people and its carriers, and sends these off.</summary>
public abstract partial class BaseInvestmentLocator : BaseLocator
{
    public Gameboard? gameboard { get; private set; }

    public InvestmentConfig? investmentConfig { get; private set; }

    public InvestmentScenery? investmentScenery { get; private set; }

    public InvestmentUI? investmentUI { get; private set; }

    /// <summary>The place is on the right of the road, so what stands there is mirrored.</summary>
    public bool flipScenery { get; private set; }

    public bool populated { get; private set; }

    /// <summary>How far in front it lies when it is raised above a dialog.</summary>
    public int sortingCounter { get; private set; }

    /// <summary>Where the board scrolls to.</summary>
    public SceneObject rectTranform => Object;

    /// <summary>May come again: what stands here makes way.</summary>
    public IEnumerator<Wait> Populate(Gameboard gameboard, InvestmentConfig? investmentConfig, bool flipScenery, int sortingCounter)
    {
        // OnUpdate does nothing while this is false. Should a step below throw, it stays false and
        // the half-filled place is left alone.
        populated = false;
        // Has to come before loading, which overwrites the references to the old scenery and card
        // that are needed to give them back.
        Release();
        this.gameboard = gameboard;
        this.investmentConfig = investmentConfig;
        this.flipScenery = flipScenery;
        this.sortingCounter = sortingCounter;
        // Goes first, because the card is placed at a spot in the scenery and the workers need its
        // locators.
        LoadInvestmentScenery();
        LoadInvestmentUI();
        // Comes before the carriers, as TryAddDrones adds none to a building that isn't active.
        TryUnlockInvestment();
        TryAddDrones();
        TryAddWorkers();
        populated = true;
        // Waits until scenery and card hang below this object, so that their canvases are there to
        // be sorted.
        SortingLayerValue.SortCanvases(Object, sortingCounter);
        yield return Wait.NextFrame;
    }

    /// <summary>Shows what somebody's new level brings the building, until it has been seen.</summary>
    public IEnumerator<Wait> ShowWorkerUpgradeInfo(WorkerConfig? workerConfig)
    {
        // Without a production UI this ends at once and shows nothing.
        if (investmentScenery?.productionFillerContainer?.productionUIInstance is { } productionUI)
            yield return productionUI.StartSteps(productionUI.ShowWorkerUpgradeInfo(workerConfig));
    }

    protected override void OnCreated()
    {
        // The events are static, so each handler added here needs its counterpart in OnDestroyed,
        // or a destroyed place would still be called.
        InvestmentManager.investmentPurchasedEvent += OnInvestmentPurchased;
        InvestmentManager.investmentAutomationUnlockedEvent += OnAutomationUnlocked;
        InvestmentManager.investmentsResetEvent += OnInvestmentsReset;
        WorkerManager.workerLevelUpEvent += OnWorkerLevelUp;
        TraitManager.traitChangedEvent += OnTraitChanged;
        ViewManager.onShowLoadingPanel += ReturnGoods;
    }

    protected override void OnQuit() => ReturnGoods();

    protected override void OnUpdate()
    {
        if (!populated || !GameManager.IsReady() || PrestigeManager.instance.resetting)
            return;
        if (InvestmentManager.instance.IsInvestmentActive(investmentConfig?.name))
            LetWork();
        // Also runs for a building that hasn't been bought yet.
        investmentScenery?.RefreshInfo();
    }

    /// <summary>Each frame of a building that was bought.</summary>
    protected virtual void LetWork()
    {
        // OnUpdate calls this only after the building's name has passed as active, so the config
        // is taken to be there. An override has to call the base if its carriers should still set
        // off by themselves.
        if (InvestmentManager.instance.IsAutomationUnlocked(investmentConfig!.name))
            TryTriggerDrones();
    }

    protected override void OnDestroyed()
    {
        InvestmentManager.investmentPurchasedEvent -= OnInvestmentPurchased;
        InvestmentManager.investmentAutomationUnlockedEvent -= OnAutomationUnlocked;
        InvestmentManager.investmentsResetEvent -= OnInvestmentsReset;
        WorkerManager.workerLevelUpEvent -= OnWorkerLevelUp;
        TraitManager.traitChangedEvent -= OnTraitChanged;
        ViewManager.onShowLoadingPanel -= ReturnGoods;
        // At the end of the game the pool may be gone before this place, so parts are given back
        // only while it exists.
        if (!GameManager.quitting && AssetPoolManager.exists)
            Release();
        investmentConfig = null;
        gameboard = null;
    }

    private void LoadInvestmentScenery()
    {
        if (investmentConfig == null)
        {
            Log.Warning("Unable to load investmentScenery, investmentConfig is null.", this);
            return;
        }
        investmentScenery = LoadAsset<InvestmentScenery>("InvestmentScenery_" + investmentConfig.name);
        investmentScenery?.Populate(this, flipScenery);
    }

    private void LoadInvestmentUI()
    {
        // Decorative buildings get no card, so investmentUI stays null for them and its users have
        // to allow for that.
        if (investmentConfig == null || investmentConfig.type == InvestmentType.Decorative)
            return;
        investmentUI = LoadAsset<InvestmentUI>("BuyInvestmentUI");
        investmentUI?.Populate(investmentConfig, flipScenery);
        PlaceInvestmentUI();
    }

    private void PlaceInvestmentUI()
    {
        // The card has one spot on the empty plot and another at the finished building, so a
        // purchase calls this again. If the spot is missing, the card stays where it is.
        var isBought = InvestmentManager.instance.IsInvestmentActive(investmentConfig?.name);
        if ((isBought ? investmentScenery?.cardPlace : investmentScenery?.cardPlaceOnEmptyPlot) is { } place)
            investmentUI?.Object.Position = place.Position;
    }

    /// <summary>A pooled part of the place, below it.</summary>
    private T? LoadAsset<T>(string assetName)
        where T : Component
    {
        var instance = AssetPoolManager.instance.LoadAsset(assetName);
        if (instance?.GetComponent<T>() is { } component)
        {
            instance.SetParent(Object);
            return component;
        }
        Log.Warning(instance == null ? $"Unable to load {assetName}." : $"{assetName}does not have an {typeof(T).Name} component.", this);
        // An instance without the wanted component goes back to the pool, or it would stay loaded
        // with nobody to release it.
        AssetPoolManager.instance.ReleaseAsset(instance);
        return null;
    }

    /// <summary>Who comes from another crater knows how goods are carried and sold, and finds that done.</summary>
    private void TryUnlockInvestment()
    {
        var prestige = PrestigeManager.instance;
        if (investmentConfig == null || prestige.GetTotalPrestigeLevel() < 2 || InvestmentManager.instance.IsInvestmentActive(investmentConfig.name))
            return;
        // At a total prestige level of 1 nothing is bought here. From 2 on a Collector is, and a
        // Seller only if the active level config has autoUnlockSeller set.
        if (investmentConfig.type == InvestmentType.Collector
            || (investmentConfig.type == InvestmentType.Seller && prestige.activeLevelConfig?.autoUnlockSeller == true))
        {
            InvestmentManager.instance.PurchaseInvestment(investmentConfig.name, 1);
        }
    }

    private void Release()
    {
        // The workers' places belong to the scenery, so the workers are released before it is.
        ReleaseWorkers();
        ReleaseDrones();
        // A show may have raised it, and the next board takes it out of the pool as it is.
        DisplayOnGameBoard();
        var pool = AssetPoolManager.instance;
        pool.ReleaseAsset(investmentScenery?.Object);
        pool.ReleaseAsset(investmentUI?.Object);
        // Cleared so that another Release, as when the place is destroyed after a failed load,
        // doesn't give the same object back twice.
        investmentScenery = null;
        investmentUI = null;
    }

    private void OnInvestmentPurchased(string investmentName, List<IReward>? rewards, bool rankedUp, bool unlocked)
    {
        if (investmentName != investmentConfig?.name)
            return;
        // The first purchase moves the card away from its spot on the empty plot.
        PlaceInvestmentUI();
        // Fills up to the present count: with 2 carriers here and a count of 3, one is added.
        TryAddDrones();
    }

    private void OnAutomationUnlocked(string investmentName)
    {
        if (investmentName == investmentConfig?.name)
            TryAddWorkers();
    }

    private void OnTraitChanged(string traitName)
    {
        // Other traits are passed over, as only this one changes how many carriers the building
        // has.
        if (investmentConfig?.name is { } name && traitName == TraitUtil.GetInvestmentDroneCountTraitName(name))
            TryAddDrones();
    }

    private void OnWorkerLevelUp(string workerName, int level)
    {
        // Someone who rises from level 0 to 1 now passes the level check in TryAddWorkers and can
        // move in. Those already here are skipped.
        if (investmentConfig?.workers?.Contains(workerName) == true)
            TryAddWorkers();
    }
}
