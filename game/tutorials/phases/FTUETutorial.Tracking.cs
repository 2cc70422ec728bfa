using Moonforge.Platform;

namespace Moonforge.Tutorials;

/// <summary>Tells analytics how far newcomers get.</summary>
public abstract partial class FTUETutorial
{
    /// <summary>A moment that the settings don't name isn't counted.</summary>
    public static void TrackTutorialStep(string? trackingStep)
    {
        if (string.IsNullOrEmpty(trackingStep))
            return;
        var settings = TutorialManager.instance.config;
        var index = settings?.ftueTrackingSteps?.IndexOf(trackingStep) ?? -1;
        AnalyticsHelper.TrackTutorialEvent("FTUE", trackingStep, index < 0 ? -1 : index + 1, trackingStep == settings?.finalTrackingStep);
    }

    /// <summary>A step's message was read.</summary>
    public virtual void OnNarratorStepComplete(FTUETutorialStep step, int narratorStep)
    {
        TrackTutorialStep(step.GetNarratorTrackingStep(narratorStep));
        if (narratorStep == step.stepConfig?.narratorSteps)
            TrackTutorialStep(step.stepConfig.narratorStepsCompleteTrackingStep);
    }
}
