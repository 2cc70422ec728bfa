using Moonforge.Core;
using Moonforge.Rules;

namespace Moonforge.Ads;

/// <summary>An offer that turns up for a while.</summary>
[RecordFamily]
public class AdHocOfferConfig
{
    public string? name;

    /// <summary>Seconds after it was used or sent away before it may come back.</summary>
    public int cooldownPeriod;

    /// <summary>Seconds from when it was first seen until it goes by itself.</summary>
    public int offerPeriod;

    /// <summary>In how many of a hundred cases it doesn't come back.</summary>
    public int percentChanceToSuppress;

    public List<IPrerequisite>? prereqs;
}
