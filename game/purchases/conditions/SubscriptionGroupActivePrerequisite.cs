using Moonforge.Rules;

namespace Moonforge.Purchases;

/// <summary>Whether a subscription of a group runs; unless told otherwise, that none does.</summary>
public class SubscriptionGroupActivePrerequisite : BasePrerequisite
{
    public string? subscriptionGroup;

    public bool active;

    public override bool Check() => IsSet(subscriptionGroup, nameof(subscriptionGroup))
        && SubscriptionManager.instance.IsSubscriptionInGroupActive(subscriptionGroup) == active;
}
