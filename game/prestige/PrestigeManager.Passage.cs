using Moonforge.Core;
using Moonforge.Tutorials;
using Moonforge.Views;

namespace Moonforge.Prestige;

/// <summary>What the player sees of a move: the ice breaks, and the moon turns on to the next season.</summary>
public sealed partial class PrestigeManager
{
    private bool m_hasMovedOn;

    protected override void OnCreated() => ViewManager.onShowLoadingPanel += DisplayTransition;

    protected override void OnDestroyed() => ViewManager.onShowLoadingPanel -= DisplayTransition;

    /// <summary>The first time a story tells of it, and the ice is gone when the board comes out of its last picture.</summary>
    private IEnumerator<Wait> BreakIce()
    {
        var story = TutorialManager.instance.TryTriggerTutorial(TutorialName.FTUECatComicStep);
        yield return StartSteps(BarrierAnimate(immediate: story != null));
        yield return Wait.Until(() => !story.Exists());
    }

    /// <summary>Nothing else can be done meanwhile.</summary>
    private static IEnumerator<Wait> BarrierAnimate(bool immediate)
    {
        var views = ViewManager.instance;
        views.BlockUI();
        try
        {
            views.GetGameboardPanel()?.HideHUD();
            views.GetGameboardPanel()?.ScrollToBarrier();
            if (views.GetGameboard() is { } board)
                yield return board.StartSteps(board.BarrierAnimate(immediate));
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
