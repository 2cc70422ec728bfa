using Moonforge.Board;
using Moonforge.Production;
using Moonforge.Views;
using Moonforge.Workers;

namespace Moonforge.Tutorials;

/// <summary>Let somebody run a building: the way leads through the building's dialog, and perhaps through his own.</summary>
public sealed class FTUETutorialAutomateInvestmentStep : FTUETutorialInvestmentStep
{
    protected override bool isBought => investments.IsAutomationUnlocked(investmentName);

    protected override bool speaksUp => true;

    private FTUETutorialAutomateInvestmentStepConfig? automateStepConfig => config as FTUETutorialAutomateInvestmentStepConfig;

    private string? workerName => automateStepConfig?.workerName;

    /// <summary>Whoever is to do it has learned enough.</summary>
    private bool isWorkerReady => investments.AreWorkerAutomationRequirementMet(investmentName);

    /// <summary>There is something to do for it now, and a workshop that it is worth it for.</summary>
    private bool isPossible => investments.HasActiveGenerator() && (investments.CanUnlockAutomation(investmentName) || CanTrainWorker());

    public override IEnumerator<Wait> Initialize()
    {
        yield return StartSteps(base.Initialize());
        // So it does in a town that is older than the guide.
        if (isBought)
            OnFinished(track: true);
    }

    /// <summary>It is told of as soon as it can be paid, together with the hand.</summary>
    public override void OnStepActivate() { }

    public override bool CanShowNarratorStep(int narratorStep) => isPossible;

    public override SceneObject? GetNavPointerTarget() => ViewManager.instance.activeDialog switch
    {
        // Whoever has learned enough goes back to his building, but nobody is kept from learning more.
        WorkerInfoDialog dialog when isWorkerReady && dialog.workerConfig?.name == workerName =>
            WorkerManager.instance.CanLevelUpWorker(dialog.workerConfig) ? null : dialog.frame?.closeTutorialPointerTarget,
        _ when !isPossible => null,
        null => place?.investmentScenery?.automationFeatureButton?.tutorialPointerTarget,
        InvestmentInfoDialog dialog when dialog.investmentName == investmentName =>
            isWorkerReady ? dialog.automateTutorialPointerTarget : dialog.workerTutorialPointerTarget,
        WorkerInfoDialog dialog when dialog.workerConfig?.name == workerName => dialog.levelUpButtonTutorialPointerTarget,
        _ => null,
    };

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

    private bool CanTrainWorker() => !isWorkerReady
        && WorkerManager.instance.GetWorkerConfig(workerName, suppressDebugLog: true) is { } worker
        && WorkerManager.instance.CanLevelUpWorker(worker);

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
