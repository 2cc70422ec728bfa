using Moonforge.Economy;
using Moonforge.Hud;
using Moonforge.Production;
using Moonforge.Tutorials;
using Moonforge.Views;
using Moonforge.Workers;

namespace Moonforge.Board;

/// <summary>The sleeping helper at a building that could run by itself. A tap tells what it takes to wake it.</summary>
public sealed class AutomationFeatureButton : BaseFeatureButton
{
    public SceneObject? tutorialPointerTarget;

    /// <summary>Amber as soon as the helper can be woken.</summary>
    public SceneObject? readyMark;

    private Action<AutomationFeatureButton>? onAutomationButtonClickEvent;

    public InvestmentConfig? investmentConfig { get; private set; }

    public void Populate(InvestmentConfig? investmentConfig)
    {
        this.investmentConfig = investmentConfig;
        Refresh();
    }

    public void SetOnClick(Action<AutomationFeatureButton>? onClick) => onAutomationButtonClickEvent = onClick ?? onAutomationButtonClickEvent;

    public override bool IsVisible() => investmentConfig != null
        && GuidedHud.showsAutomation
        && InvestmentManager.instance.IsInvestmentUnlocked(investmentConfig.name)
        && !InvestmentManager.instance.IsAutomationUnlocked(investmentConfig.name);

    public override void OnFeatureButtonClick()
    {
        DialogHelper.DisplayInvestmentInfoDialog(investmentConfig);
        onAutomationButtonClickEvent?.Invoke(this);
    }

    public override void Refresh()
    {
        base.Refresh();
        readyMark?.SetActive(InvestmentManager.instance.CanUnlockAutomation(investmentConfig?.name));
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        InvestmentManager.investmentPurchasedEvent += OnInvestmentPurchased;
        InvestmentManager.investmentAutomationUnlockedEvent += OnAutomationUnlocked;
        WorkerManager.workerLevelUpEvent += OnWorkerModified;
        ResourceManager.resourceAmountModifiedEvent += OnResourceAmountModified;
    }

    protected override void OnDestroyed()
    {
        InvestmentManager.investmentPurchasedEvent -= OnInvestmentPurchased;
        InvestmentManager.investmentAutomationUnlockedEvent -= OnAutomationUnlocked;
        WorkerManager.workerLevelUpEvent -= OnWorkerModified;
        ResourceManager.resourceAmountModifiedEvent -= OnResourceAmountModified;
    }

    private void OnInvestmentPurchased(string investmentName, List<IReward>? rewards, bool rankedUp, bool unlocked)
    {
        if (investmentName == investmentConfig?.name)
            Refresh();
    }

    private void OnAutomationUnlocked(string investmentName) => Refresh();

    private void OnWorkerModified(string workerName, int amount) => Refresh();

    private void OnResourceAmountModified(string resourceName, double delta)
    {
        if (resourceName == ResourceName.POINTS && Object.ActiveSelf)
            Refresh();
    }
}
