using Moonforge.Core;

namespace Moonforge.Ads;

/// <summary>The way to the films. There are none yet.</summary>
public sealed class AdPlatformManager : BaseManager<AdPlatformManager>
{
    public bool IsRewardVideoAvailable() => false;
}
