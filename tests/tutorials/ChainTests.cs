using Moonforge.Tests.Harness;
using Moonforge.Tutorials;
using Moonforge.Views;

namespace Moonforge.Tests.Tutorials;

public sealed class ChainTests : StartedGameTest
{
    private static TutorialManager Tutorials => TutorialManager.instance;

    [Fact]
    public void Each_link_waits_for_one_thing_and_the_flag_comes_with_the_last()
    {
        StartGame();
        Tutorials.config!.prereqs = null;
        Player.Tap("GeneratorLocator1/PurchaseButton");
        Frames(60);
        ViewManager.instance.CloseAllDialogs();
        Add(new()
        {
            name = "MarketStall",
            stepCompletionEvent = TutorialStepCompletionEvents.GeneratorInvestmentSceneryTappedAtPlotIndex,
            nextTutorialStepName = "Second",
            narratorReplacements = new() { ["goods"] = TutorialNarratorReplacementTarget.InvestmentResourceNameAtPlotIndex },
            narratorSteps = 1,
            narratorOptions = [CommonNarrator.DORVAN_NEUTRAL],
        });
        Add(new()
        {
            name = "Second",
            stepCompletionEvent = TutorialStepCompletionEvents.MenuNavigationButtonClicked,
            tutorialTrackingName = "MarketStall",
        });

        ViewManager.instance.StackDialog<ConfirmDialog>();
        Tutorials.TryTriggerTutorial("MarketStall");
        Frames(30);
        Assert.Null(ViewManager.instance.speech);
        ViewManager.instance.CloseAllDialogs();
        Frames(30);
        Assert.StartsWith("The first stall makes Lumen.", Player.ReadTexts("NarratorDialog")[0]);
        Player.Tap("GeneratorLocator1/BuildingImage");
        Frames(60);
        Assert.Equal(["Second"], Tutorials.activeTutorials.Keys);
        Assert.False(Tutorials.IsTutorialFinished("MarketStall"));

        Assert.NotNull(Player.FindOrNull("PointerTarget/TutorialPointerTopDown(Clone)"));
        Player.Tap("MenuButton");
        Frames(60);
        Assert.Empty(Tutorials.activeTutorials);
        Assert.Equal((true, false), (Tutorials.IsTutorialFinished("MarketStall"), Tutorials.IsTutorialFinished("Second")));
        Assert.Empty(Errors);
    }

    private static void Add(TutorialStepConfig step)
    {
        step.typeName = nameof(TutorialStep);
        Tutorials.tutorialConfigsByName[step.name!] = step;
    }
}
