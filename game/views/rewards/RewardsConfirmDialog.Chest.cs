using System.Numerics;
using Halvix;
using Moonforge.Content;
using Moonforge.Economy;
using Moonforge.Engine.Animation;
using Moonforge.Engine.Drawing;
using Moonforge.Engine.Text;
using Moonforge.Hud;

namespace Moonforge.Views;

/// <summary>The chest, and the light round it, which tells of the best thing in it.</summary>
public partial class RewardsConfirmDialog
{
    private const float OPENING_DELAY = 0.5f;
    private const float ARRIVAL_TIME = 0.35f;

    public SceneObject? chestContainer;
    public Label? remainingRewardsText;
    public Image? remainingBadge;
    public Image? rays;
    public Image? glow;

    /// <summary>For the best of things.</summary>
    public SceneObject? embers;

    private Animator? m_chestAnimator;
    private Routine? m_opening;

    /// <summary>Goes on with a chest that the player has just tapped elsewhere, in place of a new one.</summary>
    public void TakeOverChest(SceneObject chest)
    {
        if (!chestContainer.Exists() || m_chestAnimator?.Table is not { } table)
            return;
        // The other dialog is still in view.
        SetTitleText("");
        m_opening?.Stop();
        SetRemainingRewardsCount(m_rewards.Count);
        SceneObjectUtil.DestroyChildren(chestContainer);
        var (place, scale) = (chestContainer.AnchoredPosition, chestContainer.LocalScale);
        (chestContainer.Position, chestContainer.LocalScale) = (chest.Position, Vector2.One);
        m_chestAnimator = chest.GetComponent<Animator>()!;
        m_chestAnimator.Table = null;
        chest.SetParent(chestContainer);
        chest.AnchoredPosition = Vector2.Zero;
        m_chestAnimator.Table = table;
        Tween.MoveAnchored(chestContainer, place, ARRIVAL_TIME);
        Tween.Scale(chestContainer, scale, ARRIVAL_TIME).OnDone(() =>
        {
            SetDefaultTitleText();
            StartSteps(RevealReward());
        });
        animator?.Play("TakeChest");
    }

    private void AddChest(SceneObject? chestPrefab)
    {
        var prefabs = PrefabManager.instance;
        chestPrefab ??= prefabs.GetPrefab(prefabs.GetPrefixedPrefabNameForCurrentGameMode("Chest_", "Common"));
        m_chestAnimator = SceneObjectUtil.AddChild(chestContainer, chestPrefab)?.GetComponent<Animator>();
    }

    private void ShowRarity()
    {
        var best = m_rewards.Select(reward => reward.GetRarity()).Append(RewardRarity.Common).Max();
        var color = RewardHelper.GetRarityColor(best);
        SetColor(rays, color.WithAlpha(best > RewardRarity.Common ? 0.5f : 0));
        SetColor(glow, color.WithAlpha(0.6f));
        SetSprite(remainingBadge, SpriteManager.instance.LoadPrefixedSpriteForCurrentGameMode("WorkerRarityLevelIcon_", best.ToString()));
        embers?.SetActive(best == RewardRarity.Legendary);
    }

    private IEnumerator<Wait> OpenChest()
    {
        SetRemainingRewardsCount(m_rewards.Count);
        yield return Wait.Seconds(OPENING_DELAY);
        animator?.Play("OpenChest");
        TellChest("Drop", () => StartSteps(RevealReward()));
    }

    private void SetRemainingRewardsCount(int count)
    {
        SetText(remainingRewardsText, count.ToString());
        SetActive(remainingBadge, count > 0);
    }

    /// <summary>Lets the chest do something, and goes on when it is far enough.</summary>
    private void TellChest(string trigger, Action goOn)
    {
        m_chestAnimator?.SetTrigger(trigger);
        if (m_chestAnimator?.Object.GetComponent<AnimationEventHandler>() is { } events)
            events.SetCallback(goOn);
        else
            goOn();
    }
}
