using System.Numerics;
using Moonforge.Core;
using Moonforge.Economy;

namespace Moonforge.Ads;

/// <summary>Multiplies what came in while the player was away, for a price that grows with the time.</summary>
public class AdHocExchangeOfferConfig : AdHocOfferConfig
{
    [NameOf<ResourceConfig>]
    public string? resource;

    public int bonusMultiplier;

    /// <summary>Prices by seconds away; between two of them they lie on a line.</summary>
    public List<Vector2>? segments;
}
