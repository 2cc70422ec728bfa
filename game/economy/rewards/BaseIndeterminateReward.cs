using Moonforge.Content;
using Moonforge.Core;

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
        if (text != "")
            RewardMessages.Explain(text, GetIcon());
    }

    protected override void DisplayMessage()
    {
        if (m_rewards != null)
            RewardMessages.Announce(m_rewards);
        else
            Log.Warning("Cannot display message; reward has not been applied yet.");
    }
}
