using Moonforge.Core;
using Moonforge.Production;
using Moonforge.Views;

namespace Moonforge.Tutorials;

/// <summary>
/// What lies around a newcomer's board comes piece by piece, as the guide gets to it. All of it follows from what is
/// finished, so it may be asked at any time.
/// </summary>
public static class GuidedHud
{
    private static TutorialManager tutorials => TutorialManager.instance;

    /// <summary>The sleeping helpers beside the buildings. They come to stay.</summary>
    public static bool showsAutomation => tutorials.IsIntroductionFTUEFinished()
        || IsReached(TutorialName.FTUEAutomateLanternStall);

    /// <summary>
    /// The first buildings come in their turn. Whoever spent all his light on the second workshop could never open the lodge
    /// that sells for both.
    /// </summary>
    public static bool IsOffered(InvestmentConfig investment) => tutorials.IsIntroductionFTUEFinished() || investment.type switch
    {
        InvestmentType.Generator => investment.name == GetFirstWorkshop() || IsDone(TutorialName.FTUEInvestmentGenerator),
        InvestmentType.Collector => IsDone(TutorialName.FTUEInvestmentGenerator),
        InvestmentType.Seller => IsDone(TutorialName.FTUEInvestmentCollector),
        _ => true,
    };

    /// <summary>Hides what a newcomer doesn't know yet, and shows the rest.</summary>
    public static void Refresh()
    {
        // A full screen sees to its own needs; as it opens, all counters come with it, and the way back.
        if (ViewManager.instance is not { activeScreen: null } views || views.GetGameboardPanel() is not { } board)
            return;
        var isOnBoard = board.topHUDPanel?.topPanelInstance?.options is { showQuestButtons: true };
        var isFinished = !isOnBoard || GameManager.instance.gameMode != GameMode.Default || tutorials.IsFTUEFinished();
        var isIntroduced = isFinished || tutorials.IsIntroductionFTUEFinished();
        var isAutomated = isFinished || (isIntroduced && tutorials.IsAutomationFTUEFinished());
        // What was shown once stays, or it would look lost.
        var knowsTown = isIntroduced || IsDone(TutorialName.FTUEBuyGeneralStore);
        board.SetBottomHUDActive(isFinished || (isAutomated && IsReached(TutorialName.FTUEShopStep)));
        if (board.topHUDPanel is { } top)
        {
            var knowsTrade = isIntroduced || IsDone(TutorialName.FTUEInvestmentSeller);
            top.SetTrackedResourceContainerHidden(!knowsTrade);
            top.SetSecondaryResourceContainerHidden(!knowsTown);
            top.SetPremiumResourceContainer(!knowsTown);
            top.SetPrestigeLevelContainerHidden(!knowsTown);
            top.SetQuestHUDHidden(!isOnBoard || !knowsTrade);
            top.SetQuestsHidden(IsQuestAnnounced());
            top.RefreshAddResourcesButtons();
        }
        foreach (var place in board.gameboardInstance?.investmentLocators ?? [])
            place.investmentScenery?.automationFeatureButton?.Refresh();
    }

    private static string? GetFirstWorkshop() =>
        (tutorials.GetTutorialConfig(TutorialName.FTUEInvestmentGenerator) as FTUETutorialInvestmentStepConfig)?.investmentName;

    private static bool IsDone(string tutorialName) => tutorials.IsTutorialFinished(tutorialName);

    private static bool IsReached(string tutorialName) =>
        tutorials.GetActiveFTUE()?.IsStepActive(tutorialName) == true || IsDone(tutorialName);

    /// <summary>Somebody is just telling of the next job. The lamps stay: they may be what is spoken of.</summary>
    private static bool IsQuestAnnounced() =>
        tutorials.GetActiveFTUE()?.activeSteps.OfType<FTUETutorialCompleteQuestStep>().Any(step => step.isAnnouncing) == true;
}
