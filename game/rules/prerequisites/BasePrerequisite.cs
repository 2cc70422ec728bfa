using Moonforge.Content;
using Moonforge.Core;

namespace Moonforge.Rules;

/// <summary>
/// Base of every kind of condition. A kind has public fields for its settings; a number that must be given starts at
/// the lowest value of its type, which counts as not set.
/// </summary>
public abstract class BasePrerequisite : IPrerequisite
{
    public const string CHECK_FIELD_WARNING = "Cannot check {0}; \"{1}\" field is not set.";

    /// <summary>Key of the description; the class name when it is empty.</summary>
    [TextKey("PrerequisiteDescription_")]
    public string? localizationKey;

    private string? m_localization;

    public virtual bool Check() => false;

    public virtual string GetLocalizationKey() => string.IsNullOrEmpty(localizationKey) ? GetType().Name : localizationKey;

    public virtual Dictionary<string, string>? GetLocalizationReplacements() => null;

    /// <summary>The description, made once in the language of that moment.</summary>
    public string Localize() => m_localization ??= LocalizationManager.instance.GetPrefixedText(
        "PrerequisiteDescription_", GetLocalizationKey(), GetLocalizationReplacements());

    /// <summary>Whether a setting that the kind needs was given; logs the standard warning when not.</summary>
    protected bool IsSet(string? value, string field) => IsSet(!string.IsNullOrEmpty(value), field);

    protected bool IsSet(int value, string field) => IsSet(value != ValidatableUtil.UNDEFINED_INT, field);

    protected bool IsSet(double value, string field) => IsSet(value != ValidatableUtil.UNDEFINED_DOUBLE, field);

    protected bool IsSet(bool given, string field)
    {
        if (!given)
            Log.Warning(string.Format(CHECK_FIELD_WARNING, GetType().Name, field));
        return given;
    }
}
