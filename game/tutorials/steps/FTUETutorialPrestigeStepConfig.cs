namespace Moonforge.Tutorials;

/// <summary>The way through the ice.</summary>
public class FTUETutorialPrestigeStepConfig : FTUETutorialStepConfig
{
    /// <summary>How many messages come before the last question.</summary>
    public int narratorStepsPrePrestigeConfirm;

    public string? onOpenConfirmDialogTrackingStep;

    public string? onBarrierDialogTrackingStep;
}
