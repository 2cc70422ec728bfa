using Moonforge.Core;
using Moonforge.Rules;

namespace Moonforge.Ads;

/// <summary>Asks whether an offer is there.</summary>
public class AdHocOfferPrerequisite : BasePrerequisite
{
    [NameOf<AdHocOfferConfig>]
    public string? name;

    public AdHocOfferState state;

    public override bool Check() => IsSet(name, nameof(name)) && AdHocRewardManager.instance.GetAdHocOfferState(name!) == state;
}
