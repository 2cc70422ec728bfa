using Moonforge.Board;
using Moonforge.Views;

namespace Moonforge.Tutorials;

/// <summary>The second crater: a town that works by itself.</summary>
public sealed class FTUETutorialAutomation : FTUETutorial
{
    protected override string lastStepName => TutorialName.FTUEPrestigeLevelTwo;

    public override void ActivateStep(FTUETutorialStep step)
    {
        // The way to the next building begins on the board.
        if (step is FTUETutorialAutomateInvestmentStep && ViewManager.instance.activeDialog is InvestmentInfoDialog dialog)
            dialog.Close();
        base.ActivateStep(step);
    }

    /// <summary>Here only what is done counts, not what is read.</summary>
    public override void OnNarratorStepComplete(FTUETutorialStep step, int narratorStep) { }

    public override int GetQuestCellLimit() => GetQuestCellLimitOfTown();
}
