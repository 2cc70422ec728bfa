using Moonforge.Tests.Harness;
using Moonforge.Tutorials;
using Moonforge.Views;

namespace Moonforge.Tests.Tutorials;

public sealed class ChainTests : StartedGameTest
{
    public ChainTests()
    {
        StartGame();
        Tutorials.config!.prereqs = null;
    }

    private static TutorialManager Tutorials => TutorialManager.instance;

    [Fact]
    public void Each_link_waits_for_one_thing_and_the_flag_comes_with_the_last()
    {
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
        Assert.StartsWith("Purse and people stay at home. The first stall makes Lumen.", Player.ReadTexts("NarratorDialog")[0]);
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

    /// <summary>Such as the greeting after a night.</summary>
    [Fact]
    public void What_closes_before_somebody_speaks_cuts_nobody_short()
    {
        Add(new()
        {
            name = "MarketStall",
            stepCompletionEvent = TutorialStepCompletionEvents.DialogClosed,
            narratorSteps = 1,
            narratorOptions = [CommonNarrator.DORVAN_NEUTRAL],
        });
        DialogHelper.DisplayAlertDialog("ConnectionError");
        Tutorials.TryTriggerTutorial("MarketStall");
        ViewManager.instance.CloseAllDialogs();
        Frames(60);
        Assert.NotNull(ViewManager.instance.speech);
    }

    /// <summary>It would begin again and again.</summary>
    [Fact]
    public void Whoever_has_opened_the_menu_already_isn_t_told_to()
    {
        Add(new()
        {
            name = "MarketMenu",
            stepCompletionEvent = TutorialStepCompletionEvents.MenuNavigationButtonClicked,
            tutorialTrackingName = "MarketMenu",
        });
        Player.Tap("MenuButton");
        Frames(60);
        Tutorials.TryTriggerTutorial("MarketMenu");
        Assert.False(Tutorials.IsTutorialActive("MarketMenu"));
    }

    [Fact]
    public void Guests_are_asked_once_to_sign_in_in_a_quiet_moment()
    {
        foreach (var phase in Tutorials.config!.tutorials!.OfType<FTUETutorialConfig>())
            Tutorials.SetTutorialFlag(phase, true);
        User!.prestigeModel.prestigeLevel = 7;
        DialogHelper.DisplayAlertDialog("ConnectionError");
        Tutorials.TryTriggerFTUE();
        Frames(60);
        Assert.IsNotType<NarratorConfirmDialog>(Dialog);
        Assert.Null(ViewManager.instance.speech);

        // The bailiff has waited, too, and speaks first.
        ViewManager.instance.CloseAllDialogs();
        Frames(60);
        Assert.NotNull(ViewManager.instance.speech);
        ViewManager.instance.CloseAllDialogs();
        Frames(60);
        Assert.IsType<NarratorConfirmDialog>(Dialog);
        Player.Tap("CancelButton");
        Frames(60);
        Assert.Contains("No hurry. I'll wipe the mud off it first.", Player.ReadTexts("NarratorDialog"));
        Assert.True(Tutorials.IsTutorialFinished(TutorialName.QiroSignTutorial));
        Tutorials.TryTriggerFTUE();
        Frames(60);
        Assert.Null(Dialog);
        Assert.Empty(Errors);
    }

    private static void Add(TutorialStepConfig step)
    {
        step.typeName = nameof(TutorialStep);
        Tutorials.tutorialConfigsByName[step.name!] = step;
    }
}
