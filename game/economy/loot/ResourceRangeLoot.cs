/*
 * Gives a reward that spans a range of amounts of one resource.
 */
using Moonforge.Core;

namespace Moonforge.Economy;

public class ResourceRangeLoot : BaseLoot
{
    [NameOf<ResourceConfig>]
    public string? resourceName;

    public double min;

    public double max;

    /// <summary>
    /// Both bounds must be positive and max above min; 5 to 5 gives null and a warning.
    /// </summary>
    public override IReward? GetReward() =>
        IsSet(!string.IsNullOrEmpty(resourceName), nameof(resourceName))
        && IsSet(min > 0, nameof(min))
        && IsSet(max > 0 && max > min, nameof(max))
            ? new ResourceRangeReward { resourceName = resourceName, min = min, max = max }
            : null;
}
