/*
 * Gives the kinds of price a common way to be paid and described. TryDeduct decides whether a
 * payment may go ahead, and DeductInternal, which a kind overrides, takes it. The defaults refuse:
 * without overrides a cost is invalid, fails its check and can be bought 0 times. Localize joins
 * the key and the replacements that a kind supplies.
 */
using Moonforge.Content;
using Moonforge.Core;
using Moonforge.Engine.Assets;

namespace Moonforge.Economy;

/// <summary>Base of every kind of price.</summary>
public abstract class BaseCost : ICost
{
    public const string VALID_FIELD_WARNING = "{0} is not valid; \"{1}\" field is not set.";

    /// <summary>Key of the description; the class name when it is empty.</summary>
    [TextKey("CostDescription_")]
    public string? localizationKey;

    public abstract void ScaleAmount(float scale);

    public abstract void ScaleAmount(int scale);

    /// <summary>Whether all settings were given; warns of the first that wasn't.</summary>
    public virtual bool IsValid(bool suppressDebugLog = false) => false;

    public virtual bool Check(int deductionCount = 1) => false;

    public virtual int GetPurchasableCount() => 0;

    public virtual Sprite? GetIcon() => null;

    public virtual string LocalizeAmount(int deductionCount = 1) => "";

    public virtual string LocalizeName() => "";

    public virtual string LocalizeIcon() => "";

    public virtual string GetLocalizationKey() => string.IsNullOrEmpty(localizationKey) ? GetType().Name : localizationKey;

    public virtual Dictionary<string, string>? GetLocalizationReplacements(int deductionCount) => null;

    /// <summary>A copy without its scale.</summary>
    public virtual ICost? Clone() => (ICost?)JsonUtil.DeserializeObject(GetType(), JsonUtil.SerializeObject(this));

    public bool TryDeduct(int deductionCount = 1, bool skipCheck = false)
    {
        // Without the balance check the settings are still tested, so a cost that lacks one
        // doesn't reach DeductInternal. CostHelper.DeductCosts pays this way, having checked the
        // combined sums first.
        if (skipCheck && !IsValid())
            return false;
        if (!skipCheck && !Check(deductionCount))
        {
            Log.Warning("Cannot deduct cost; not enough resources.");
            return false;
        }
        DeductInternal(deductionCount);
        return true;
    }

    public string Localize(int deductionCount = 1) => LocalizationManager.instance.GetPrefixedText(
        "CostDescription_", GetLocalizationKey(), GetLocalizationReplacements(deductionCount));

    protected virtual void DeductInternal(int deductionCount) { }
}
