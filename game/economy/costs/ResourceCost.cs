/*
 * Prices something in an amount of one resource, tested against and taken from the balance that
 * ResourceManager reports. GetAmount picks the scaled or the plain unit price, GetTotal multiplies
 * it by the count, and Check, DeductInternal and the texts build on that total. Scaling leaves
 * amount untouched and stores its result beside it.
 */
using System.Globalization;
using Halvix;
using Moonforge.Content;
using Moonforge.Core;
using Moonforge.Engine.Assets;
using Moonforge.Rules;

namespace Moonforge.Economy;

/// <summary>A price in one resource.</summary>
public class ResourceCost : BaseCost, ICraftItem
{
    [NameOf<ResourceConfig>]
    public string? resourceName;

    /// <summary>
    /// The undefined marker tells a forgotten amount from a price of 0, which is valid and free.
    /// </summary>
    public double amount = ValidatableUtil.UNDEFINED_DOUBLE;

    /// <summary>The last scale applied.</summary>
    public float amountScale { get; private set; } = 1;

    /// <summary>0 is not scaled.</summary>
    public double scaledAmount { get; private set; }

    /// <summary>The price of one unit.</summary>
    public double GetAmount() => scaledAmount != 0 ? scaledAmount : amount;

    public override void ScaleAmount(float scale)
    {
        // Scales from amount, so a second call replaces the first instead of compounding. The
        // result is rounded down: 15 at 1.5 becomes 22. A scale of 1 stores 0, which makes
        // GetAmount return amount again.
        if (IsValid())
            (amountScale, scaledAmount) = (scale, scale == 1 ? 0 : Math.Floor(NumberPrecisionUtil.Multiply(amount, scale)));
    }

    public override void ScaleAmount(int scale)
    {
        if (IsValid())
            (amountScale, scaledAmount) = (scale, scale == 1 ? 0 : amount * scale);
    }

    public override bool IsValid(bool suppressDebugLog = false)
    {
        var missing = string.IsNullOrEmpty(resourceName) ? nameof(resourceName)
            : amount == ValidatableUtil.UNDEFINED_DOUBLE ? nameof(amount)
            : null;
        if (missing != null && !suppressDebugLog)
            Log.Warning(string.Format(VALID_FIELD_WARNING, GetType().Name, missing));
        return missing == null;
    }

    public override bool Check(int deductionCount = 1) => IsValid() && GetTotal(deductionCount) <= GetBalance();

    /// <summary>
    /// Only whole units count: a balance of 250 at 100 each gives 2. Testing for a positive price
    /// keeps a free cost from dividing by zero; it counts 0.
    /// </summary>
    public override int GetPurchasableCount() => IsValid(suppressDebugLog: true) && GetAmount() > 0
        ? ConvertUtil.ToInt32(Math.Floor(GetBalance() / GetAmount()))
        : 0;

    public override Sprite? GetIcon() => amount > 0 ? SpriteManager.instance.GetResourceIcon(resourceName!) : null;

    public override string LocalizeAmount(int deductionCount = 1)
    {
        if (!IsValid(suppressDebugLog: true))
            return "";
        return amount > 0 ? StringUtil.Abbreviate(GetTotal(deductionCount)) : LocalizationManager.instance.GetText("Free");
    }

    public override string LocalizeName() => LocalizationManager.instance.GetResourceName(resourceName ?? "");

    public override string LocalizeIcon() => LocalizationManager.instance.GetResourceIcon(resourceName ?? "");

    public override string GetLocalizationKey() =>
        string.IsNullOrEmpty(localizationKey) && ResourceManager.instance.HasResourceTag(resourceName, ResourceTag.ICONIZED_NAME)
            ? base.GetLocalizationKey() + "_Iconized"
            : base.GetLocalizationKey();

    public override Dictionary<string, string> GetLocalizationReplacements(int deductionCount) => new()
    {
        ["resource"] = LocalizationManager.instance.GetResourceName(resourceName ?? "", amount: GetTotal(deductionCount)),
        ["amount"] = LocalizeAmount(deductionCount),
    };

    /// <summary>
    /// Built from the unscaled amount; the invariant culture keeps the text the same in every
    /// locale.
    /// </summary>
    public string GetId() => resourceName + amount.ToString(CultureInfo.InvariantCulture);

    protected override void DeductInternal(int deductionCount)
    {
        // What is free doesn't concern the wallet.
        if (GetTotal(deductionCount) != 0)
            ResourceManager.instance.ModifyResourceAmount(resourceName, -GetTotal(deductionCount));
    }

    /// <summary>
    /// A count of 0 or less is raised to 1, so a unit price of 30 gives 30 for 0 and 90 for 3.
    /// </summary>
    private double GetTotal(int deductionCount) => GetAmount() * Math.Max(1, deductionCount);

    private double GetBalance() => ResourceManager.instance.GetResourceAmount(resourceName!);
}
