using Halvix;
using Moonforge.Collections;
using Moonforge.Content;
using Moonforge.Core;
using Moonforge.Economy;
using Moonforge.Platform;
using Moonforge.Production;
using Moonforge.Session;
using Moonforge.Tutorials;
using Moonforge.Views;

namespace Moonforge.LiveOps;

/// <summary>Takes gifts out of their messages, each once.</summary>
public sealed partial class InboxManager
{
    /// <summary>Seconds after the start until old messages are looked at.</summary>
    private const int PRUNE_DELAY = 5;

    /// <summary>Seconds after which a gift is taken without being asked.</summary>
    private const int PRUNE_PERIOD = 30 * TimeUtil.SECONDS_PER_DAY;

    /// <summary>For a player who taps on a message. A jump in time is asked about first.</summary>
    public void ClaimInboxItem(InboxItemModel? inboxItem, Action? postItemClaimEvent)
    {
        if (inboxItem == null)
            return;
        if (inboxItem.reward is TimeWarpReward timeWarp)
            DialogHelper.DisplayNarratorConfirmDialog(MakeTimeWarpQuestion(timeWarp, ClaimAndDisplay));
        else
            ClaimAndDisplay();

        void ClaimAndDisplay()
        {
            if (!TryClaim(inboxItem))
                return;
            if (inboxItem.HasTag(InboxTag.GACHA_BOX))
                GachaBoxManager.instance.SyncGachaBoxAndDisplayRewardsDialog(inboxItem.reward as IGachaBoxReward);
            else
                DisplayRewards(RewardHelper.GetAppliedRewards(inboxItem.reward), inboxItem.GetPrefab());
            postItemClaimEvent.Raise();
        }
    }

    /// <summary>Takes all gifts at once but those that want a look of their own.</summary>
    public void ClaimAndDisplayAllInboxItems()
    {
        var bestRarity = RewardRarity.Common;
        SceneObject? chest = null;
        var rewards = new List<IReward>();
        foreach (var inboxItem in GetUnclaimedInboxItems() ?? [])
        {
            if (inboxItem.reward is TimeWarpReward || inboxItem.HasTag(InboxTag.GACHA_BOX) || !TryClaim(inboxItem) || inboxItem.reward == null)
                continue;
            rewards.AddRange(RewardHelper.GetAppliedRewards(inboxItem.reward) ?? []);
            if (inboxItem.reward.GetRarity() <= bestRarity && chest != null)
                continue;
            bestRarity = inboxItem.reward.GetRarity();
            chest = inboxItem.GetPrefab();
        }
        if (chest != null)
            DisplayRewards(rewards, chest);
    }

    private static void DisplayRewards(List<IReward>? rewards, SceneObject? chest)
    {
        if (rewards is { Count: > 0 })
            DialogHelper.DisplayRewardConfirmDialog(new RewardsConfirmDialog.Options { rewards = rewards, chestPrefab = chest });
    }

    private static NarratorConfirmDialog.Options MakeTimeWarpQuestion(TimeWarpReward timeWarp, Action onAccept) => new()
    {
        messageText = LocalizationManager.instance.GetPrefixedText("ConfirmMessage_", "Claim_TimeWarpReward", new Dictionary<string, string>
        {
            ["reward"] = timeWarp.Localize(1),
            ["resources"] = ResourceManager.instance.LocalizeResources(timeWarp.GetPotentialResources(), ", "),
        }),
        narratorOptions = CommonNarrator.DEFAULT_NEUTRAL,
        acceptButtonCallback = onAccept,
    };

    /// <summary>Gives the player what is in a message, unless it was taken out before.</summary>
    private bool TryClaim(InboxItemModel inboxItem)
    {
        if (inboxItem.IsClaimed())
        {
            Log.Warning("Cannot claim inbox item; item is already claimed.", this);
            return false;
        }
        var inboxType = GetInboxType(inboxItem);
        if (inboxType == InboxType.None)
        {
            Log.Warning("Cannot claim inbox item; inbox is null.", this);
            return false;
        }
        var transaction = inboxItem.reward == null ? null : new EconomyAnalyticsEvent
        {
            type = "ClaimInboxItem",
            context = $"{inboxType}Grant",
            summary = inboxItem.customDescription,
        };
        inboxItem.reward?.Apply(1, displayMessage: false, null, 0);
        TakeOut(inboxItem, inboxType);
        PlayFabManager.instance.WritePlayerEvent("player_claimed_inbox_item", new()
        {
            ["InboxType"] = inboxType.ToString(),
            ["Reward"] = inboxItem.reward!,
            ["Tags"] = inboxItem.SummarizeTags()!,
        });
        if (transaction != null)
            AnalyticsHelper.TrackEvent(transaction);
        inboxItemClaimedEvent.Raise(inboxItem, inboxType);
        if (isAdminInboxDirty)
            SessionManager.instance.SaveUserImmediately();
        else
            SessionManager.instance.SaveUser();
        return true;
    }

    private void TakeOut(InboxItemModel inboxItem, InboxType inboxType)
    {
        if (inboxType == InboxType.Admin)
        {
            inboxItem.claimTimestamp = TimeManager.instance.GetServerTime();
            isAdminInboxDirty = true;
        }
        else
        {
            GetInbox(inboxType)!.Remove(inboxItem);
        }
    }

    /// <summary>Nobody loses a gift by leaving it for a month.</summary>
    private IEnumerator<Wait> PruneInbox()
    {
        yield return Wait.Seconds(PRUNE_DELAY);
        var oldest = TimeHelper.GetStudioTime() - PRUNE_PERIOD;
        // In an event the gifts would go into its purse.
        if (oldest <= 0 || GameManager.instance.gameMode != GameMode.Default || GetInbox(InboxType.Default) is not { } inbox)
            yield break;
        foreach (var inboxItem in inbox.FindAll(item => item.awardTimestamp <= oldest && item.reward is not TimeWarpReward))
            TryClaim(inboxItem);
    }
}
