namespace Moonforge.Tutorials;

/// <summary>Hear what somebody has to say.</summary>
public sealed class FTUETutorialNarratorStep : FTUETutorialStep
{
    /// <summary>It ends only when it was heard: what was cut short is said again.</summary>
    protected override bool speaksUp => config is not FTUETutorialNarratorStepConfig { repeat: true };

    public override void CompleteCurrentStep()
    {
        base.CompleteCurrentStep();
        if (narratorStepsCompleted < config?.narratorSteps)
            return;
        if (config is FTUETutorialNarratorStepConfig { repeat: true })
            narratorStepsCompleted = 0;
        else
            OnFinished(track: true);
    }
}
