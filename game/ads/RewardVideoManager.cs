using Moonforge.Core;

namespace Moonforge.Ads;

/// <summary>Shows films that pay. There are none yet.</summary>
public sealed class RewardVideoManager : BaseManager<RewardVideoManager>
{
    public bool TryDisplayRewardVideo(string rewardVideoName, Action<string, bool> completeCallback, string placementName) => false;

    public void GrantVideoRewards(string rewardVideoName) { }
}
