using Moonforge.Content;
using Moonforge.Core;
using Moonforge.Engine.Animation;
using Moonforge.Engine.Drawing;
using Moonforge.Trophies;
using Moonforge.Views;

namespace Moonforge.Prestige;

/// <summary>The wall of ice. Once the last job is paid it lets go of its gem, and it breaks when the town moves on.</summary>
public sealed class BarrierUI : BaseBehaviour
{
    /// <summary>All input waits for the ice. No table makes it take this long.</summary>
    private const float LONGEST_BREAK = 6;

    public Image? gemImage;
    public Animator? barrierAnimator;

    /// <summary>How the ice breaks behind a larger gate.</summary>
    public AnimatorTable? secondController;
    public AnimatorTable? thirdController;

    private bool m_isAnimating;
    private bool m_isReady;

    private static PrestigeManager prestige => PrestigeManager.instance;

    public void Populate()
    {
        if (gemImage.Exists())
            gemImage.Sprite = prestige.GetActiveGem() ?? gemImage.Sprite;
        else
            Log.Warning("Barrier Gem Image reference is missing", this);
        m_isReady = prestige.CanPrestige();
        barrierAnimator?.SetBool("Ready", m_isReady);
    }

    /// <summary>The last crater has no way out.</summary>
    public void Click()
    {
        if (!m_isAnimating && !prestige.ActiveLevelHasCycles())
            DialogHelper.CreateBarrierDialog();
    }

    public void OnPrestigeDialogAcceptButtonClick() => prestige.Prestige(1, showRewards: true);

    /// <summary>Breaks the ice and lasts until it is gone; or it is gone at once.</summary>
    public IEnumerator<Wait> Animate(bool immediate)
    {
        m_isAnimating = true;
        barrierAnimator?.Table = GetTable() ?? barrierAnimator.Table;
        yield return Wait.NextFrame;
        barrierAnimator?.SetTrigger(immediate ? "Broken" : "Break");
        var end = Clock.RealTime + LONGEST_BREAK;
        if (!immediate && barrierAnimator is { IsActiveAndEnabled: true })
            yield return Wait.Until(() => !m_isAnimating || Clock.RealTime > end);
        m_isAnimating = false;
        yield return Wait.NextFrame;
    }

    /// <summary>The ice is gone.</summary>
    public void FinishAnimating() => m_isAnimating = false;

    protected override void OnCreated() => TrophyManager.trophyTierClaimedEvent += OnTrophyTierClaimed;

    protected override void OnDestroyed() => TrophyManager.trophyTierClaimedEvent -= OnTrophyTierClaimed;

    private AnimatorTable? GetTable() => prestige.GetActiveConfigSellerType() switch
    {
        2 => secondController,
        3 => thirdController,
        _ => null,
    };

    private void OnTrophyTierClaimed(string trophyName, string trophyType, int tier)
    {
        if (trophyType == TrophyType.QUEST && !m_isReady && prestige.CanPrestige())
            StartSteps(LetGoOfGem());
    }

    /// <summary>Not behind the chest that the last job brings, but for the player to see.</summary>
    private IEnumerator<Wait> LetGoOfGem()
    {
        m_isReady = true;
        yield return Wait.Until(() => ViewManager.instance.activeDialog == null);
        ViewManager.instance.GetGameboardPanel()?.ScrollToBarrier();
        barrierAnimator?.SetBool("Ready", true);
        AudioManager.instance.PlayEffect("Barrier_Ready");
    }
}
