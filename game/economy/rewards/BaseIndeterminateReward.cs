using Moonforge.Content;
using Moonforge.Core;
using Moonforge.Tutorials;
using Moonforge.Views;

namespace Moonforge.Economy;

/// <summary>A reward whose outcome is only known once it is granted. It remembers what the last grant gave.</summary>
public abstract class BaseIndeterminateReward : BaseReward
{
    /// <summary>Key of an explanation behind "RewardInfo_".</summary>
    [TextKey("RewardInfo_")]
    public string? infoKey;

    /// <summary>What the last grant gave; none before the first.</summary>
    protected List<IReward>? m_rewards;

    public List<IReward>? GetAppliedRewards() => m_rewards;

    public override string Summarize()
    {
        if (m_rewards != null)
            return RewardHelper.SummarizeRewards(m_rewards);
        Log.Warning("Cannot summarize; reward has not been applied yet.");
        return "";
    }

    /// <summary>Explains the reward in a narrator's words, when there is a text for it.</summary>
    public virtual void DisplayInfo()
    {
        if (string.IsNullOrEmpty(infoKey))
            return;
        var text = LocalizationManager.instance.GetPrefixedText("RewardInfo_", infoKey, GetLocalizationReplacements(1));
        if (text == "")
            return;
        DialogHelper.DisplayNarratorAlertDialog(new NarratorConfirmDialog.Options
        {
            messageText = text,
            acceptButtonIconSprite = GetIcon(),
            narratorOptions = CommonNarrator.OSMER_HAPPY,
        }, hideCurrentDialog: false);
    }

    protected override void DisplayMessage()
    {
        if (m_rewards == null)
        {
            Log.Warning("Cannot display message; reward has not been applied yet.");
            return;
        }
        RewardsNarratorDialog.Display(m_rewards);
    }
}
