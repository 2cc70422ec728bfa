using Halvix;
using Moonforge.Content;
using Moonforge.Core;

namespace Moonforge.Rules;

/// <summary>Base of every effect: its texts.</summary>
public abstract class BaseEffect : IEffect
{
    [TextKey("EffectDescription_")]
    public string? localizationKey;

    public abstract IEffectApplicator? GetApplicator(string id, int applicationCount);

    public abstract object? GetValue(int applicationCount);

    public virtual string? GetFormattedValue(int applicationCount) => FormatAmount(FormatValue(GetValue(applicationCount)));

    public virtual string GetLocalizedDescription(int applicationCount) => LocalizationManager.instance.GetPrefixedText(
        "EffectDescription_", GetLocalizationKey(), GetLocalizationReplacements(applicationCount));

    public virtual string GetLocalizationKey() => IsUsingCustomLocalizationKey() ? localizationKey! : GetType().Name;

    public virtual Dictionary<string, string>? GetLocalizationReplacements(int applicationCount) => null;

    public object Clone() => JsonUtil.DeserializeObject(GetType(), JsonUtil.SerializeObject(this))!;

    protected virtual string GetFormattedValueLocalizationKey() =>
        IsUsingCustomLocalizationKey() ? GetLocalizationKey() : "AmountLabel";

    protected virtual string FormatValue(object? value) => StringUtil.Abbreviate(Convert.ToDouble(value));

    protected bool IsUsingCustomLocalizationKey() => !string.IsNullOrEmpty(localizationKey);

    protected string FormatAmount(string amount) => LocalizationManager.instance.GetText(
        GetFormattedValueLocalizationKey(), new Dictionary<string, string> { ["amount"] = amount });

    /// <summary>The one replacement that a description has: the formatted value under a name.</summary>
    protected Dictionary<string, string> NameValue(string token, int applicationCount) =>
        new() { [token] = GetFormattedValue(applicationCount) ?? "" };
}
