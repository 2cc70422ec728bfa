namespace Moonforge.Tutorials;

/// <summary>The third crater: people, and where to find more of them.</summary>
public sealed class FTUETutorialWorker : FTUETutorial
{
    protected override string lastStepName => TutorialName.FTUEComplete;

    public override int GetQuestCellLimit() => GetQuestCellLimitOfTown();
}
