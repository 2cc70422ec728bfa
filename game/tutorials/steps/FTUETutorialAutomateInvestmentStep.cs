using Moonforge.Board;
using Moonforge.Production;
using Moonforge.Views;
using Moonforge.Workers;

namespace Moonforge.Tutorials;

/// <summary>Let somebody run a building: the way leads through the building's dialog, and perhaps through his own.</summary>
public sealed class FTUETutorialAutomateInvestmentStep : FTUETutorialInvestmentStep
{
    private FTUETutorialAutomateInvestmentStepConfig? automateStepConfig => config as FTUETutorialAutomateInvestmentStepConfig;

    private string? workerName => automateStepConfig?.workerName;

    /// <summary>Whoever is to do it has learned enough.</summary>
    private bool isWorkerReady => investments.AreWorkerAutomationRequirementMet(investmentName);

    /// <summary>There is something to do for it now.</summary>
    private bool isPossible => investments.CanUnlockAutomation(investmentName)
        || (!isWorkerReady && WorkerManager.instance.GetWorkerConfig(workerName, suppressDebugLog: true) is { } worker && WorkerManager.instance.CanLevelUpWorker(worker));

    public override IEnumerator<Wait> Initialize()
    {
        yield return StartSteps(base.Initialize());
        // So it does in a town that is older than the guide.
        if (investments.IsAutomationUnlocked(investmentName))
            OnFinished(track: true);
    }

    public override SceneObject? GetNavPointerTarget()
    {
        if (!isPossible)
            return null;
        return ViewManager.instance.activeDialog switch
        {
            null => place?.investmentScenery?.automationFeatureButton?.tutorialPointerTarget,
            InvestmentInfoDialog dialog when dialog.investmentName == investmentName =>
                isWorkerReady ? dialog.automateTutorialPointerTarget : dialog.workerTutorialPointerTarget,
            WorkerInfoDialog dialog when !isWorkerReady => dialog.levelUpButtonTutorialPointerTarget,
            _ => null,
        };
    }

    protected override void OnCreated()
    {
        InvestmentManager.investmentAutomationUnlockedEvent += OnAutomationUnlocked;
        WorkerManager.workerLevelUpEvent += OnWorkerLevelUp;
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        InvestmentManager.investmentAutomationUnlockedEvent -= OnAutomationUnlocked;
        WorkerManager.workerLevelUpEvent -= OnWorkerLevelUp;
    }

    private void OnAutomationUnlocked(string unlockedName)
    {
        if (unlockedName != investmentName || !initialized)
            return;
        if (automateStepConfig is { closeDialogOnFinish: true } && ViewManager.instance.activeDialog is InvestmentInfoDialog dialog)
            dialog.Close();
        OnFinished(track: true);
    }

    private void OnWorkerLevelUp(string levelledName, int level)
    {
        if (levelledName == workerName && isWorkerReady)
            Track(automateStepConfig?.onWorkerLevelUpTrackingStep);
    }
}
