using Moonforge.Rules;

namespace Moonforge.Ads;

/// <summary>The films that pay, and when there are any.</summary>
public class RewardVideosConfig
{
    public List<IPrerequisite>? prereqs;
    public List<RewardVideoConfig>? rewardVideos;
}
