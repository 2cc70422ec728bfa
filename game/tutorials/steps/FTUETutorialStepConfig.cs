using Moonforge.Core;

namespace Moonforge.Tutorials;

/// <summary>A step of a phase. Where it names a moment for analytics, that moment is counted.</summary>
public class FTUETutorialStepConfig : TutorialConfig
{
    /// <summary>Steps that become active together with this one.</summary>
    [NameOf<TutorialConfig>]
    public List<string>? concurrentTutorialNames;

    public string? onFinishTrackingStep;

    public string? narratorStepsCompleteTrackingStep;

    /// <summary>Its messages don't wait for its turn.</summary>
    public bool activateStepOnInitialization;
}
