using Moonforge.Core;
using Moonforge.Rules;

namespace Moonforge.Purchases;

/// <summary>Whether a subscription runs, or doesn't.</summary>
public class SubscriptionActivePrerequisite : BasePrerequisite
{
    [NameOf<SubscriptionConfig>]
    public string? name;

    public bool active = true;

    public override bool Check() => IsSet(name, nameof(name))
        && SubscriptionManager.instance.GetSubscriptionConfig(name) is { } config
        && SubscriptionManager.instance.IsSubscriptionActive(config) == active;
}
