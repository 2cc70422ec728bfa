using Moonforge.Core;
using Moonforge.Session;
using Moonforge.Tutorials;
using Moonforge.Views;

namespace Moonforge.Prestige;

/// <summary>What the player sees of a move: the ice breaks, and the moon turns on to the next season.</summary>
public sealed partial class PrestigeManager
{
    /// <summary>Until the story's first page hides the board.</summary>
    private const float COVER_TIME = 2;

    private bool m_hasMovedOn;

    protected override void OnCreated() => ViewManager.onShowLoadingPanel += DisplayTransition;

    protected override void OnDestroyed() => ViewManager.onShowLoadingPanel -= DisplayTransition;

    /// <summary>Once, on the first way. When it ends there, the old crater is no more to be seen.</summary>
    private static IEnumerator<Wait> TellStory(bool isOnTheWay)
    {
        if (TutorialManager.instance.TryTriggerTutorial(TutorialName.FTUECatComicStep) is not { } story)
            yield break;
        // Who skips it sooner sees the board through it as it fades.
        var covered = Clock.Time + COVER_TIME;
        yield return Wait.Until(() => Clock.Time >= covered || ViewManager.instance.activeDialog is not ComicDialog { isClosing: false });
        if (isOnTheWay)
            ViewManager.instance.GetGameboardPanel()?.ShowBoard(false);
        yield return Wait.Until(() => !story.Exists());
    }

    /// <summary>For who has left the game on the first way.</summary>
    private IEnumerator<Wait> TellMissedStory()
    {
        if (GameManager.instance.gameMode == GameMode.Default && UserManager.instance.GetTimer(LAST_PRESTIGE) > 0
            && !TutorialManager.instance.IsTutorialFinished(TutorialName.FTUECatComicStep))
        {
            yield return StartSteps(TellStory(isOnTheWay: false));
        }
    }

    /// <summary>Nothing else can be done meanwhile.</summary>
    private static IEnumerator<Wait> BarrierAnimate()
    {
        var views = ViewManager.instance;
        views.BlockUI();
        try
        {
            views.GetGameboardPanel()?.HideHUD();
            views.GetGameboardPanel()?.ScrollToBarrier();
            if (views.GetGameboard() is { } board)
                yield return board.StartSteps(board.BarrierAnimate(immediate: false));
        }
        finally
        {
            views.UnblockUI();
        }
    }

    /// <summary>The loading picture shows the way to the new crater. Other starts don't need it.</summary>
    private void DisplayTransition()
    {
        if (m_hasMovedOn && GameManager.instance.gameMode == GameMode.Default)
            ViewManager.instance.ShowTransition(GetTotalPrestigeLevel());
        m_hasMovedOn = false;
    }
}
