using Moonforge.Prestige;
using Moonforge.Views;

namespace Moonforge.Tutorials;

/// <summary>Break the ice, and move on.</summary>
public sealed class FTUETutorialPrestigeStep : FTUETutorialStep
{
    private PrestigeConfirmDialog? m_confirmDialog;

    private int openingMessages => prestigeStepConfig?.narratorStepsPrePrestigeConfirm ?? 0;

    private FTUETutorialPrestigeStepConfig? prestigeStepConfig => config as FTUETutorialPrestigeStepConfig;

    /// <summary>Nobody counts jobs when all are done.</summary>
    public override void OnStepActivate()
    {
        if (PrestigeManager.instance.CanPrestige())
            SkipMessages(openingMessages);
        base.OnStepActivate();
    }

    public override bool CanShowNarratorStep(int narratorStep) => narratorStep <= openingMessages || m_confirmDialog is { isClosing: false };

    public override void CompleteCurrentStep()
    {
        base.CompleteCurrentStep();
        // Whoever thinks it over is told again.
        if (narratorStepsCompleted >= prestigeStepConfig?.narratorSteps)
            narratorStepsCompleted = openingMessages;
    }

    public override SceneObject? GetNavPointerTarget() => ViewManager.instance.activeDialog switch
    {
        PrestigeConfirmDialog dialog => dialog.tutorialPointerTarget,
        BarrierDialog dialog => dialog.tutorialPointerTarget,
        null when PrestigeManager.instance.CanPrestige() =>
            ViewManager.instance.GetGameboardPanel()?.topHUDPanel?.topPanelInstance?.prestigeTutorialPointerTarget,
        _ => null,
    };

    protected override void OnCreated()
    {
        PrestigeManager.onPrestigeEvent += OnPrestige;
        PrestigeManager.onDisplayPrestigeConfirmDialogEvent += OnDisplayPrestigeConfirmDialog;
        PrestigeManager.onBarrierDialogEvent += OnDisplayBarrierDialog;
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        PrestigeManager.onPrestigeEvent -= OnPrestige;
        PrestigeManager.onDisplayPrestigeConfirmDialogEvent -= OnDisplayPrestigeConfirmDialog;
        PrestigeManager.onBarrierDialogEvent -= OnDisplayBarrierDialog;
    }

    private void OnPrestige() => OnFinished(track: true);

    private void OnDisplayPrestigeConfirmDialog(PrestigeConfirmDialog dialog)
    {
        m_confirmDialog = dialog;
        SkipMessages(openingMessages);
        Speak();
        Track(prestigeStepConfig?.onOpenConfirmDialogTrackingStep);
    }

    private void OnDisplayBarrierDialog(BarrierDialog dialog) => Track(prestigeStepConfig?.onBarrierDialogTrackingStep);
}
