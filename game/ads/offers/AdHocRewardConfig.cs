using Moonforge.Rules;

namespace Moonforge.Ads;

/// <summary>The offers that there are, and when the player may get any.</summary>
public class AdHocRewardConfig
{
    public List<IPrerequisite>? prereqs;
    public List<AdHocOfferConfig>? offers;
}
