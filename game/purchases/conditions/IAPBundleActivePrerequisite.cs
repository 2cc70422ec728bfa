using Moonforge.Core;
using Moonforge.Rules;

namespace Moonforge.Purchases;

/// <summary>Whether a bundle can be bought now, or can't.</summary>
public class IAPBundleActivePrerequisite : BasePrerequisite
{
    [NameOf<IAPBundleConfig>]
    public string? name;

    public bool active = true;

    public override bool Check() => IsSet(name, nameof(name))
        && IAPManager.instance.GetBundleConfig(name) is { } bundle
        && IAPManager.instance.IsBundleActive(bundle) == active;
}
