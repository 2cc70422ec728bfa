using Halvix;
using Moonforge.Content;
using Moonforge.Economy;
using Moonforge.Engine.Animation;
using Moonforge.Engine.Text;
using Moonforge.Engine.UI;
using Moonforge.Engine.Values;
using Moonforge.Hud;
using Moonforge.Platform;
using Moonforge.Shop;
using Moonforge.Views;

namespace Moonforge.Workers;

/// <summary>One worker: who it is, what the next level brings, and what it takes.</summary>
public sealed class WorkerInfoDialog : BaseDialog
{
    private const double PATIENCE = 1;

    public WorkerPanel? workerPanel;
    public Label? infoText;
    public Label? resourceCostText;
    public Button? levelUpButton;

    /// <summary>Where the guide points.</summary>
    public SceneObject? levelUpButtonTutorialPointerTarget;

    /// <summary>Only for those who can learn more.</summary>
    public List<SceneObject>? levelUpDisplayElements;

    /// <summary>Celebrates a new level, until another dialog covers this one.</summary>
    public Animator? workerLevelUpPfx;

    /// <summary>The way to those who aren't here yet.</summary>
    public Button? shopButton;

    /// <summary>In place of the button for those who know all that the crater can teach, so that nothing moves under the finger.</summary>
    public SceneObject? maxedMark;
    public SceneObject? buttonPlace;

    public Color costColorEnough = Color.White;
    public Color costColorLocked = Color.White;
    public Color costColorMissing = Color.White;

    private double m_trainedAt = double.MinValue;

    public WorkerConfig? workerConfig { get; private set; }

    private static WorkerManager workers => WorkerManager.instance;

    public void Populate(WorkerConfig? workerConfig)
    {
        this.workerConfig = workerConfig;
        if (workerConfig == null)
            return;
        SetTitleText(workerConfig.LocalizeName());
        workerPanel?.Populate(workerConfig);
        Refresh();
    }

    public void Refresh()
    {
        if (workerConfig == null)
            return;
        var name = workerConfig.name;
        var level = workers.GetWorkerLevel(name);
        var isMaxed = workers.IsLevelMaxed(name);
        var isTrainable = level > 0 && !isMaxed;
        levelUpDisplayElements?.ForEach(element => element.SetActive(isTrainable));
        var isInShop = workers.GetCumulativeWorkerCards(name) < 1 && CanLinkToShop();
        levelUpButton?.Object.SetActive(isTrainable);
        shopButton?.Object.SetActive(isInShop);
        maxedMark?.SetActive(isMaxed);
        buttonPlace?.SetActive(isTrainable || isInShop || isMaxed);
        infoText?.Text = isMaxed ? "" : DescribeNeeds(level);
        if (!isTrainable)
            return;
        var canLevel = workers.CanLevelUpWorker(workerConfig);
        levelUpButton?.GetComponent<PriceLook>()?.Show(!canLevel);
        resourceCostText?.Text = StringUtil.Abbreviate(workers.GetResourceCost(workerConfig.rarity, level + 1), 3, true);
        resourceCostText?.Color = canLevel ? costColorEnough
            : workers.HaveRequiredResourcesToLevelUp(workerConfig) ? costColorLocked
            : costColorMissing;
    }

    public void OnLevelUpClick()
    {
        if (!workers.CanLevelUpWorker(workerConfig))
        {
            // Whoever has just trained somebody may tap once too often.
            if (Clock.RealTime - m_trainedAt > PATIENCE)
                OfferWhatIsMissing();
            return;
        }
        if (IsTooEarlyToBuy())
            return;
        m_trainedAt = Clock.RealTime;
        workers.LevelUpWorker(workerConfig);
        AudioManager.instance.PlayEffect("Worker_LevelUp");
    }

    public void OnShopButtonClick()
    {
        DeepLinkHelper.LoadShopScreen(ShopCategory.LOOT_CRATE);
        Close();
    }

    protected override void OnOpened()
    {
        base.OnOpened();
        workers.SetWorkerUnlockUpgradeTriggerSource(nameof(WorkerInfoDialog));
    }

    protected override void OnUnstacked()
    {
        base.OnUnstacked();
        workers.SetWorkerUnlockUpgradeTriggerSource(nameof(WorkerInfoDialog));
    }

    protected override void OnCreated()
    {
        ResourceManager.resourceAmountModifiedEvent += OnResourceAmountModified;
        WorkerManager.workerLevelUpEvent += OnWorkerLevelUp;
        WorkerManager.workerCardModifiedEvent += OnWorkerCardModified;
    }

    protected override void OnDestroyed()
    {
        ResourceManager.resourceAmountModifiedEvent -= OnResourceAmountModified;
        WorkerManager.workerLevelUpEvent -= OnWorkerLevelUp;
        WorkerManager.workerCardModifiedEvent -= OnWorkerCardModified;
    }

    private static bool CanLinkToShop() =>
        DeepLinkHelper.CanLinkToShop() && ViewManager.instance.activeScreen is not ShopScreen;

    private void OfferWhatIsMissing()
    {
        if (workerConfig == null || workers.IsLevelMaxed(workerConfig.name))
            return;
        TrackNavEvent(AnalyticsHelper.NAV_ACTION_CLICKED, "NotEnoughResources");
        if (SmartShopSystemHelper.BuildWorkerUpgradeBundleShopItemConfig(workerConfig) is { } offer)
        {
            ShopManager.instance.PurchaseShopItem(
                offer, (_, rewards) => ViewManager.instance.SendToCounters(rewards ?? []), offer.name, showPopup: true);
        }
        else if (!workers.HaveRequiredResourcesToLevelUp(workerConfig))
        {
            // Missing cards are named below the worker anyway.
            var cost = workers.GetResourceCost(workerConfig.rarity, workers.GetWorkerLevel(workerConfig.name) + 1);
            ShopManager.instance.DisplayNotEnoughResources(
                new ResourceCost { resourceName = ResourceName.WORKERS, amount = cost }, nameof(WorkerInfoDialog), workerConfig.name);
        }
    }

    private string DescribeNeeds(int level)
    {
        const string PREFIX = $"InfoMessage_{nameof(WorkerInfoDialog)}_";
        var texts = LocalizationManager.instance;
        var name = workerConfig!.name;
        if (workers.CanLevelUpWorker(workerConfig))
            return texts.GetText(PREFIX + "LevelUpReady");
        if (workers.GetCumulativeWorkerCards(name) < 1)
            return texts.GetText(PREFIX + "WorkerUnowned");
        return workers.HaveRequiredCardsToLevelUp(name) ? "" : texts.GetText(PREFIX + "CardsNeededToLevelUp", new Dictionary<string, string>
        {
            ["amount"] = (workers.GetCardCost(level + 1) - workers.GetWorkerCards(name)).ToString(),
        });
    }

    private void OnResourceAmountModified(string resourceName, double delta)
    {
        if (resourceName == ResourceName.WORKERS)
            Refresh();
    }

    private void OnWorkerLevelUp(string workerName, int level)
    {
        if (workerName != workerConfig?.name)
            return;
        Refresh();
        workerLevelUpPfx?.SetTrigger("LevelUp");
    }

    private void OnWorkerCardModified(string workerName, int amount)
    {
        if (workerName == workerConfig?.name)
            Refresh();
    }
}
