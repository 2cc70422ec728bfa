namespace Moonforge.Rules;

/// <summary>The names of statistics: a fixed one, or a prefix and a subject, for resources with a suffix.</summary>
public static class StatisticName
{
    public const string ALL_SUBJECT = "All";
    public const string GAME_TIME = "GameTime";
    public const string TOTAL_QUESTS_COMPLETED = "TotalQuestsCompleted";
    public const string TOTAL_PRESTIGE_LEVEL = "TotalPrestigeLevel";
    public const string INVESTMENT_PURCHASE_PREFIX = "InvestmentPurchase_";
    public const string INVESTMENT_PURCHASE_TYPE_PREFIX = "InvestmentPurchase_Type_";
    public const string INVESTMENT_PURCHASE_ALL = "InvestmentPurchase_All";
    public const string INVESTMENT_RANK_PREFIX = "InvestmentRank_";
    public const string INVESTMENT_RANK_TYPE_PREFIX = "InvestmentRank_Type_";
    public const string INVESTMENT_RANK_ALL = "InvestmentRank_All";
    public const string INVESTMENT_AUTOMATE_PREFIX = "InvestmentAutomate_";
    public const string INVESTMENT_AUTOMATE_TYPE_PREFIX = "InvestmentAutomate_Type_";
    public const string INVESTMENT_AUTOMATE_ALL = "InvestmentAutomate_All";
    public const string INVESTMENT_COLLECT_PREFIX = "InvestmentCollect_";
    public const string INVESTMENT_COLLECT_TYPE_PREFIX = "InvestmentCollect_Type_";
    public const string INVESTMENT_COLLECT_ALL = "InvestmentCollect_All";
    public const string WORKER_UPGRADE_PREFIX = "WorkerUpgrade_";
    public const string WORKER_UPGRADE_ALL = "WorkerUpgrade_All";
    public const string PRESTIGE_PREFIX = "Prestige_";
    public const string RESOURCE_PREFIX = "Resource_";
    public const string RESOURCE_BOUGHT_SUFFIX = "_Bought";
    public const string RESOURCE_EARNED_SUFFIX = "_Earned";
    public const string RESOURCE_SPENT_SUFFIX = "_Spent";

    /// <summary>Longer ones first, since a name begins with the shorter one too.</summary>
    private static readonly string[] s_prefixes =
    [
        INVESTMENT_PURCHASE_TYPE_PREFIX, INVESTMENT_PURCHASE_PREFIX,
        INVESTMENT_RANK_TYPE_PREFIX, INVESTMENT_RANK_PREFIX,
        INVESTMENT_AUTOMATE_TYPE_PREFIX, INVESTMENT_AUTOMATE_PREFIX,
        INVESTMENT_COLLECT_TYPE_PREFIX, INVESTMENT_COLLECT_PREFIX,
        WORKER_UPGRADE_PREFIX, PRESTIGE_PREFIX, RESOURCE_PREFIX,
    ];

    private static readonly string[] s_suffixes = [RESOURCE_BOUGHT_SUFFIX, RESOURCE_EARNED_SUFFIX, RESOURCE_SPENT_SUFFIX];

    private static readonly Dictionary<(string, string), string> s_resourceNames = [];

    /// <summary>The name for a resource; kept, since every payment asks for it.</summary>
    public static string GetResourceName(string resourceName, string suffix)
    {
        if (!s_resourceNames.TryGetValue((resourceName, suffix), out var name))
            s_resourceNames[(resourceName, suffix)] = name = RESOURCE_PREFIX + resourceName + suffix;
        return name;
    }

    public static string GetPrefix(string? statisticName, bool includeUnderscore)
    {
        var prefix = Array.Find(s_prefixes, known => statisticName?.StartsWith(known, StringComparison.Ordinal) == true) ?? "";
        return includeUnderscore ? prefix : prefix.TrimEnd('_');
    }

    /// <summary>Only names of resources have one.</summary>
    public static string GetSuffix(string? statisticName, bool includeUnderscore)
    {
        if (GetPrefix(statisticName, includeUnderscore: true) != RESOURCE_PREFIX)
            return "";
        var suffix = Array.Find(s_suffixes, known => statisticName!.EndsWith(known, StringComparison.Ordinal)) ?? "";
        return includeUnderscore ? suffix : suffix.TrimStart('_');
    }

    /// <summary>What is left between prefix and suffix.</summary>
    public static string GetSubject(string? statisticName)
    {
        var start = GetPrefix(statisticName, includeUnderscore: true).Length;
        var end = (statisticName ?? "").Length - GetSuffix(statisticName, includeUnderscore: true).Length;
        return end > start ? statisticName![start..end] : "";
    }
}
