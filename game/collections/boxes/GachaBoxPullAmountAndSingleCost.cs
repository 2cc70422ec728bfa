using Moonforge.Economy;

namespace Moonforge.Collections;

/// <summary>What one pull costs those who buy so many at once.</summary>
public class GachaBoxPullAmountAndSingleCost
{
    public int amount;

    public ICost? singleCost;
}
