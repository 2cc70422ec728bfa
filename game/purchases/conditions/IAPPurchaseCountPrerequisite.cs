using Moonforge.Core;
using Moonforge.Rules;

namespace Moonforge.Purchases;

/// <summary>Compares how often the player has bought a bundle with a number.</summary>
public class IAPPurchaseCountPrerequisite : BasePrerequisite, IValidatable
{
    [NameOf<IAPBundleConfig>]
    public string? name;

    public int count = ValidatableUtil.UNDEFINED_INT;

    public string? comparisonType = ComparisonType.GE;

    public override bool Check() => IsSet(name, nameof(name)) && IsSet(count, nameof(count))
        && ComparisonUtil.Compare(GetPurchaseCounter(), count, comparisonType);

    public bool TryValidate() => !Check() && SetPurchaseCounter(ValidatableUtil.GetValidValue(count, comparisonType));

    public bool TryInvalidate() => Check() && SetPurchaseCounter(ValidatableUtil.GetInvalidValue(count, comparisonType));

    public int GetPurchaseCounter() => string.IsNullOrEmpty(name) || IAPManager.instance.GetBundleConfig(name) is not { } bundle
        ? 0
        : IAPManager.instance.GetBundlePurchaseCounter(name, bundle.gameMode);

    private bool SetPurchaseCounter(int value) => value != ValidatableUtil.UNDEFINED_INT
        && IAPManager.instance.GetBundleConfig(name) is { } bundle
        && IAPManager.instance.SetBundlePurchaseCounter(name, value, bundle.gameMode);
}
