using Halvix;
using Moonforge.Content;
using Moonforge.Economy;
using Moonforge.Engine.Text;
using Moonforge.Engine.UI;
using Moonforge.Engine.Values;
using Moonforge.Views;

namespace Moonforge.Workers;

/// <summary>One worker: who it is, what the next level brings, and what it takes.</summary>
public sealed class WorkerInfoDialog : BaseDialog
{
    public WorkerPanel? workerPanel;
    public Label? infoText;
    public Label? resourceCostText;
    public Button? levelUpButton;

    /// <summary>Where the guide points.</summary>
    public SceneObject? levelUpButtonTutorialPointerTarget;

    /// <summary>Only for those who can learn more.</summary>
    public List<SceneObject>? levelUpDisplayElements;

    /// <summary>Comes up when a level is reached.</summary>
    public SceneObject? workerLevelUpPfx;

    public Color costColorEnough = Color.White;
    public Color costColorMissing = Color.White;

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
        levelUpDisplayElements?.ForEach(element => element.SetActive(level > 0 && !isMaxed));
        SetActive(levelUpButton, level > 0 && !isMaxed, suppressDebugLog: true);
        infoText?.Text = isMaxed ? "" : DescribeNeeds(level);
        if (isMaxed)
            return;
        var hasResources = workers.HaveRequiredResourcesToLevelUp(workerConfig);
        SetInteractable(levelUpButton, workers.CanLevelUpWorker(workerConfig), suppressDebugLog: true);
        resourceCostText?.Text = StringUtil.Abbreviate(workers.GetResourceCost(workerConfig.rarity, level + 1), 3, true);
        resourceCostText?.Color = hasResources ? costColorEnough : costColorMissing;
    }

    public void OnLevelUpClick()
    {
        if (!workers.CanLevelUpWorker(workerConfig))
            return;
        workers.LevelUpWorker(workerConfig);
        Refresh();
        AudioManager.instance.PlayEffect("Worker_LevelUp");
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
        if (resourceName == "Workers")
            Refresh();
    }

    private void OnWorkerLevelUp(string workerName, int level)
    {
        if (workerName != workerConfig?.name)
            return;
        workerLevelUpPfx?.SetActive(false);
        workerLevelUpPfx?.SetActive(true);
    }

    private void OnWorkerCardModified(string workerName, int amount)
    {
        if (workerName == workerConfig?.name)
            Refresh();
    }
}
