namespace Moonforge.Tutorials;

/// <summary>Hear what somebody has to say.</summary>
public sealed class FTUETutorialNarratorStep : FTUETutorialStep
{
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
