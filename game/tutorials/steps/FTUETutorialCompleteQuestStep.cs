using Moonforge.Board;
using Moonforge.Core;
using Moonforge.Trophies;
using Moonforge.Views;

namespace Moonforge.Tutorials;

/// <summary>Do a quest, and collect what it pays.</summary>
public sealed class FTUETutorialCompleteQuestStep : FTUETutorialStep
{
    private bool m_trophyAchieved;

    /// <summary>The quest stays hidden until it was told of.</summary>
    public bool isAnnouncing => isSpeaking && narratorStepsCompleted < openingMessages;

    private int openingMessages => questStepConfig?.narratorStepsPreClaim ?? 0;

    private static TrophyManager trophies => TrophyManager.instance;

    private static GameboardTopPanel? topPanel => ViewManager.instance.GetGameboardPanel()?.topHUDPanel?.topPanelInstance;

    private FTUETutorialCompleteQuestStepConfig? questStepConfig => config as FTUETutorialCompleteQuestStepConfig;

    private string questName => questStepConfig?.questName ?? "";

    private bool isClaimable => trophies.HasUnclaimedRewards(questName, TrophyType.QUEST);

    /// <summary>The one that has to be bought.</summary>
    private string? investmentName =>
        trophies.GetTrophyConfig(questName) is InvestmentQuestTrophyConfig { action: InvestmentQuestBuyAction } quest ? quest.investment : null;

    /// <summary>When it begins there is only to tell what to do, if that isn't done.</summary>
    public override void OnStepActivate()
    {
        if (isClaimable)
            SkipMessages(openingMessages);
        else
            Speak();
        parentTutorial?.RefreshQuests();
    }

    public override bool CanShowNarratorStep(int narratorStep) => narratorStep <= openingMessages || isClaimable;

    public override void CompleteCurrentStep()
    {
        base.CompleteCurrentStep();
        // What comes with the pay is said again when the player looks at it again.
        if (narratorStepsCompleted >= questStepConfig?.narratorSteps)
            narratorStepsCompleted = openingMessages;
        GuidedHud.Refresh();
    }

    public override SceneObject? GetNavPointerTarget()
    {
        if (isClaimable)
        {
            return ViewManager.instance.activeDialog is { } dialog
                ? (dialog as QuestCompleteDialog)?.tutorialPointerTarget
                : topPanel?.questTrophyCellLayout?.GetCell(questName)?.tutorialPointerTarget;
        }
        return investmentName is { } investment && !trophies.IsCompleted(questName, TrophyType.QUEST) && CanBuy(investment)
            ? ViewManager.instance.GetGameboard()?.GetInvestmentLocatorByName(investment)?.investmentUI?.tutorialPointerTarget
            : null;
    }

    protected override void OnCreated()
    {
        TrophyManager.trophyCellCollectClickEvent += OnTrophyCellCollectClick;
        TrophyManager.trophiesUpdatedEvent += OnTrophiesUpdated;
    }

    protected override void OnUpdate()
    {
        if (initialized && GameManager.IsReady() && trophies.GetClaimedTier(questName, TrophyType.QUEST) > 0 && ViewManager.instance.activeDialog == null)
            OnFinished(track: true);
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        TrophyManager.trophyCellCollectClickEvent -= OnTrophyCellCollectClick;
        TrophyManager.trophiesUpdatedEvent -= OnTrophiesUpdated;
    }

    private void OnTrophiesUpdated(string trophyType)
    {
        if (m_trophyAchieved || trophyType != TrophyType.QUEST || !isClaimable)
            return;
        m_trophyAchieved = true;
        SkipMessages(openingMessages);
        GuidedHud.Refresh();
        Track(questStepConfig?.onAchieveTrackingStep);
    }

    private void OnTrophyCellCollectClick(Component cell)
    {
        if ((cell as TrophyCell)?.trophyConfig?.GetName() != questName)
            return;
        Speak();
        Track(questStepConfig?.onOpenQuestCompleteDialogTrackingStep);
        parentTutorial?.ForceRefreshPointer();
    }
}
