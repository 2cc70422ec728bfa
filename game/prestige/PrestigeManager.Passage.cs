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

    /// <summary>The first time a story follows.</summary>
    private IEnumerator<Wait> BreakIce()
    {
        yield return StartSteps(BarrierAnimate());
        if (TutorialManager.instance.TryTriggerTutorial(TutorialName.FTUECatComicStep) is { } story)
            yield return Wait.Until(() => !story.Exists());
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
