using Moonforge.Content;
using Moonforge.Economy;
using Moonforge.Engine.Animation;
using Moonforge.Engine.Drawing;
using Moonforge.Shop;
using Moonforge.Workers;

namespace Moonforge.Views;

/// <summary>
/// What the player gets: a chest opens and gives its rewards one after another; at the end they lie side by side. All of
/// it is theirs already, so the dialog can be left at any time.
/// </summary>
public partial class RewardsConfirmDialog : ConfirmDialog
{
    private const float FADE_TIME = 0.2f;

    /// <summary>How long a tap has no effect, so that nobody misses anything.</summary>
    private const float BEAT = 1;
    private const float REMOVE_TIME = 0.25f;

    /// <summary>How many rewards are seen at once without taking the chest's place.</summary>
    private const int ROOM_BELOW_CHEST = 6;

    /// <summary>All rewards together.</summary>
    public RewardCellLayout? rewardCellLayout;

    /// <summary>The one that has just come out of the chest.</summary>
    public RewardCell? rewardCell;

    /// <summary>What else there is to say of a worker's card.</summary>
    public SceneObject? workerBonusContainer;

    /// <summary>Cards come out of the chest with their backs up.</summary>
    public Image? cardBacking;
    public Animator? animator;

    /// <summary>Says that there is more, and offers to show all of it at once.</summary>
    public SceneObject? next;

    private List<IReward> m_rewards = [];
    private int m_rewardIndex;
    private bool m_isNextEnabled;

    private bool hasMore => m_rewardIndex < m_rewards.Count - 1;

    public IShopItemConfig? shopItemConfig => (options as Options)?.shopItemConfig;

    public override void Populate(ConfirmDialog.Options? options)
    {
        if (options != null && string.IsNullOrEmpty(options.acceptButtonText))
            options.acceptButtonText = LocalizationManager.instance.GetText("Collect");
        base.Populate(options);
        if (options is not Options reveal)
        {
            Log.Warning($"Cannot set rewards; options is not of type {nameof(Options)}", this);
            return;
        }
        m_rewards = [.. (RewardHelper.CombineRewards(reveal.rewards) ?? []).OrderBy(reward => reward is not ResourceReward)];
        rewardCellLayout?.PopulateCells(m_rewards, sort: true);
        WorkerManager.instance.SetWorkerUnlockUpgradeTriggerSource(nameof(RewardsConfirmDialog));
        AudioManager.instance.PlayEffect("RewardsConfirm");
        SetActive(acceptButton, false);
        cardBacking?.Sprite = SpriteManager.instance.LoadPrefixedSpriteForCurrentGameMode("WorkerRarityIcon_", "Backing");
        AddChest(reveal.chestPrefab);
        ShowRarity();
        m_opening = StartSteps(m_chestAnimator != null && m_rewards.Count > 0 ? OpenChest() : ShowRewardSummary());
    }

    /// <summary>A tap anywhere.</summary>
    public void OnNextButtonClick()
    {
        if (!m_isNextEnabled)
            return;
        m_rewardIndex++;
        if (m_rewardIndex < m_rewards.Count)
            StartSteps(RevealReward());
        else if (m_rewardIndex == m_rewards.Count)
            StartSteps(ShowRewardSummary());
        else
            OnAcceptButtonClick();
    }

    /// <summary>For who is in a hurry.</summary>
    public void OnAcceptAllButtonClick()
    {
        if (!m_isNextEnabled)
            return;
        AudioManager.instance.PlayEffect("UI_ButtonTap");
        StartSteps(ShowRewardSummary());
    }

    /// <summary>Another dialog that covered it has ended the show.</summary>
    protected override void OnOpened()
    {
        base.OnOpened();
        if (m_rewards.Count > 0)
            StartSteps(ShowRewardSummary());
    }

    protected override void OnClosed()
    {
        base.OnClosed();
        ViewManager.instance.StartSteps(SendToCounters(m_rewards));
    }

    protected override void BeginClosing(bool skipTween)
    {
        if (skipTween)
            CloseNow();
        else
            ComicFadeOutAnimation(FADE_TIME, 0, CloseNow);
    }

    private IEnumerator<Wait> RevealReward()
    {
        m_isNextEnabled = false;
        next?.SetActive(false);
        if (m_rewardIndex > 0)
        {
            animator?.Play("RemoveReward");
            yield return Wait.Seconds(REMOVE_TIME);
        }
        SetRemainingRewardsCount(m_rewards.Count - m_rewardIndex - 1);
        SetRewardToReveal(m_rewards[m_rewardIndex]);
        TellChest("Click", ShowReward);
        yield return Wait.Seconds(BEAT);
        rewardCell?.workerCell?.workerPanel?.RestoreProgressBarValue(tweenValue: true);
        m_isNextEnabled = true;
        next?.SetActive(hasMore);
        SetActive(acceptButton, !hasMore);
    }

    /// <summary>Cards are counted once the player sees them.</summary>
    private void SetRewardToReveal(IReward reward)
    {
        rewardCell?.Populate(reward);
        var cards = reward as WorkerCardReward;
        workerBonusContainer?.SetActive(cards != null && !WorkerManager.instance.IsLevelMaxed(cards.workerName));
        if (cards != null)
        {
            rewardCell?.workerCell?.workerPanel?.SetOverrideProgressBarValue(
                WorkerManager.instance.GetWorkerCards(cards.workerName) - cards.count, tweenValue: false);
        }
    }

    private void ShowReward()
    {
        animator?.Play("RevealFirstReward");
        var rarity = m_rewards[m_rewardIndex].GetRarity();
        AudioManager.instance.PlayEffect("Card_" + (rarity == RewardRarity.None ? RewardRarity.Common : rarity));
    }

    private IEnumerator<Wait> ShowRewardSummary()
    {
        m_isNextEnabled = false;
        m_rewardIndex = m_rewards.Count;
        next?.SetActive(false);
        if (animator?.State == "RevealFirstReward")
        {
            animator.Play("RemoveReward");
            yield return Wait.Seconds(REMOVE_TIME);
        }
        animator?.Play(m_rewards.Count > ROOM_BELOW_CHEST ? "ShowLongSummary" : "ShowSummary");
        SetActive(acceptButton, true);
        if (m_chestAnimator?.State == "Closed")
            TellChest("Click", () => { });
        yield return Wait.Seconds(BEAT);
        m_isNextEnabled = true;
    }

    /// <summary>What has a counter on the board flies there as soon as whoever is new has been introduced.</summary>
    private static IEnumerator<Wait> SendToCounters(List<IReward> rewards)
    {
        var views = ViewManager.instance;
        yield return Wait.Until(() => views.activeDialog == null && !WorkerManager.instance.hasUnseenWorkerUnlocksOrUpgrades);
        views.SendToCounters(rewards);
    }

    public new class Options : ConfirmDialog.Options
    {
        /// <summary>What was bought, if it was.</summary>
        public IShopItemConfig? shopItemConfig;
        public List<IReward>? rewards;

        /// <summary>The template of the chest that they come in; none is the common one.</summary>
        public SceneObject? chestPrefab;
    }
}
