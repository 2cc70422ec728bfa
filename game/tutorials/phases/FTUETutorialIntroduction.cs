namespace Moonforge.Tutorials;

/// <summary>The first crater: from the first lantern to the ice.</summary>
public sealed class FTUETutorialIntroduction : FTUETutorial
{
    protected override string lastStepName => TutorialName.FTUEPrestigeLevelOne;
}
