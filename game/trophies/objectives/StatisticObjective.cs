using Moonforge.Content;
using Moonforge.Core;
using Moonforge.Rules;

namespace Moonforge.Trophies;

/// <summary>A statistic has to reach a value.</summary>
public class StatisticObjective : BaseObjective
{
    /// <summary>See <see cref="StatisticName"/>.</summary>
    public string? name;

    /// <summary>See <see cref="StatisticType"/>.</summary>
    public string? type;

    public string? context;

    public double value = ValidatableUtil.UNDEFINED_DOUBLE;

    public string? comparisonType = ComparisonType.GE;

    public override double GetRequiredAmount() => IsSet(value != ValidatableUtil.UNDEFINED_DOUBLE, nameof(value)) ? value : 0;

    public override double GetCurrentAmount() =>
        IsSet(!string.IsNullOrEmpty(type), nameof(type)) && IsSet(!string.IsNullOrEmpty(name), nameof(name))
        && IsSet(type != StatisticType.CONTEXT || !string.IsNullOrEmpty(context), nameof(context))
            ? StatisticManager.instance.GetStatisticValue(type, name!, context)
            : 0;

    public override string? GetComparisonType() => comparisonType;

    /// <summary>All subjects of an action share a text.</summary>
    public override string GetLocalizationKey()
    {
        if (!string.IsNullOrEmpty(localizationKey))
            return localizationKey;
        var prefix = StatisticName.GetPrefix(name, includeUnderscore: false);
        var suffix = StatisticName.GetSuffix(name, includeUnderscore: false);
        var part = prefix == "" ? name : suffix == "" ? prefix : $"{prefix}_{suffix}";
        var key = $"{nameof(StatisticObjective)}_{type}_{part}";
        return comparisonType == ComparisonType.GE ? key : $"{key}_{comparisonType}";
    }

    public override Dictionary<string, string> GetLocalizationReplacements() =>
        new(base.GetLocalizationReplacements()) { ["subject"] = LocalizeSubject() };

    private string LocalizeSubject()
    {
        const string CARDS = "WorkerCard_";
        var subject = StatisticName.GetSubject(name);
        var text = StatisticName.GetPrefix(name, includeUnderscore: true) switch
        {
            StatisticName.WORKER_UPGRADE_PREFIX => GetText("WorkerName_", subject),
            StatisticName.RESOURCE_PREFIX when subject.StartsWith(CARDS, StringComparison.Ordinal) =>
                GetText("WorkerName_", subject[CARDS.Length..]),
            StatisticName.RESOURCE_PREFIX => LocalizationManager.instance.GetResourceName(subject),
            StatisticName.INVESTMENT_PURCHASE_PREFIX or StatisticName.INVESTMENT_RANK_PREFIX
                or StatisticName.INVESTMENT_AUTOMATE_PREFIX or StatisticName.INVESTMENT_COLLECT_PREFIX =>
                GetText("InvestmentName_", subject),
            StatisticName.INVESTMENT_PURCHASE_TYPE_PREFIX or StatisticName.INVESTMENT_RANK_TYPE_PREFIX
                or StatisticName.INVESTMENT_AUTOMATE_TYPE_PREFIX or StatisticName.INVESTMENT_COLLECT_TYPE_PREFIX =>
                GetText("InvestmentType_", subject),
            _ => subject,
        };
        return string.IsNullOrEmpty(text) ? subject : text;
    }

    private static string GetText(string prefix, string subject) => LocalizationManager.instance.GetPrefixedText(prefix, subject);
}
