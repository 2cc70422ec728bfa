using Halvix;
using Moonforge.Content;
using Moonforge.Core;
using Moonforge.Rules;

namespace Moonforge.Trophies;

/// <summary>
/// Base of every kind of objective. A kind has public fields for its settings; a number that must be given starts at the
/// lowest value of its type. Texts are made once.
/// </summary>
public abstract class BaseObjective : IObjective
{
    public const string CHECK_FIELD_WARNING = BasePrerequisite.CHECK_FIELD_WARNING;

    private const int PLACES_AFTER_DECIMAL = 3;

    /// <summary>Key of both texts; the kind knows one when it is empty.</summary>
    [TextKey("ObjectiveTitle_")]
    [TextKey("ObjectiveDescription_")]
    public string? localizationKey;

    private string? m_localizedRequiredAmount;
    private string? m_localizedTitle;
    private string? m_localization;

    public virtual double GetRequiredAmount() => 0;

    public virtual double GetCurrentAmount() => 0;

    public virtual string? GetComparisonType() => ComparisonType.GE;

    public bool Check()
    {
        var required = GetRequiredAmount();
        if (required == ValidatableUtil.UNDEFINED_DOUBLE)
            return false;
        var current = GetCurrentAmount();
        return current != ValidatableUtil.UNDEFINED_DOUBLE && ComparisonUtil.Compare(current, required, GetComparisonType());
    }

    public virtual string LocalizeRequiredAmount() => m_localizedRequiredAmount ??= LocalizeRequiredAmountInternal();

    public virtual string LocalizeRequiredAmountInternal() => Abbreviate(GetRequiredAmount());

    public virtual string LocalizeCurrentAmount() => Abbreviate(GetCurrentAmount());

    public virtual string LocalizeTitle() => m_localizedTitle ??= LocalizationManager.instance.GetPrefixedText(
        "ObjectiveTitle_", GetLocalizationKey(), GetLocalizationReplacements());

    public string Localize() => m_localization ??= LocalizationManager.instance.GetPrefixedText(
        "ObjectiveDescription_", GetLocalizationKey(), GetLocalizationReplacements());

    public virtual string GetLocalizationKey() => string.IsNullOrEmpty(localizationKey) ? GetType().Name : localizationKey;

    public virtual Dictionary<string, string> GetLocalizationReplacements() =>
        new() { ["requiredAmount"] = LocalizeRequiredAmount() };

    /// <summary>Whether a setting that the kind needs was given; logs the standard warning when not.</summary>
    protected bool IsSet(bool given, string field)
    {
        if (!given)
            Log.Warning(string.Format(CHECK_FIELD_WARNING, GetType().Name, field));
        return given;
    }

    private static string Abbreviate(double amount) => StringUtil.Abbreviate(amount, PLACES_AFTER_DECIMAL, trimTrailingZeros: true);
}
