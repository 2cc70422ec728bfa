namespace Moonforge.Tutorials;

/// <summary>The first district is lit: a look at the map.</summary>
public sealed class FTUETutorialMap : FTUETutorial
{
    protected override string lastStepName => TutorialName.FTUEViewMap;

    public override int GetQuestCellLimit() => GetDisplayedQuestCount();

    /// <summary>Whoever looks at the map late has a house already.</summary>
    public override void FinishTutorial()
    {
        base.FinishTutorial();
        TutorialManager.instance.TryTriggerFTUE();
    }
}
