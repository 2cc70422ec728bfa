namespace Moonforge.Tutorials;

/// <summary>A house comes with the job.</summary>
public sealed class FTUETutorialHomebase : FTUETutorial
{
    protected override string? lastStepName => phaseConfig?.stepTutorialNames?.LastOrDefault();

    public override int GetQuestCellLimit() => GetDisplayedQuestCount();
}
