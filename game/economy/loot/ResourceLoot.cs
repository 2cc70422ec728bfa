/*
 * Gives a fixed amount of one resource.
 */
using Moonforge.Core;
using Moonforge.Rules;

namespace Moonforge.Economy;

public class ResourceLoot : BaseLoot
{
    [NameOf<ResourceConfig>]
    public string? resourceName;

    public double amount = ValidatableUtil.UNDEFINED_DOUBLE;

    /// <summary>
    /// The first missing setting logs and ends the test. An amount of 0 counts as set.
    /// </summary>
    public override IReward? GetReward() =>
        IsSet(!string.IsNullOrEmpty(resourceName), nameof(resourceName))
        && IsSet(amount != ValidatableUtil.UNDEFINED_DOUBLE, nameof(amount))
            ? new ResourceReward { resourceName = resourceName, amount = amount }
            : null;
}
