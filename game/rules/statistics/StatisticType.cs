namespace Moonforge.Rules;

/// <summary>The values that a statistic keeps.</summary>
public static class StatisticType
{
    public const string PRESTIGE = "Prestige";
    public const string ASCEND = "Ascend";
    public const string ASCEND_MAX = "AscendMax";
    public const string CAREER = "Career";
    public const string CAREER_MAX = "CareerMax";
    public const string DAY = "Day";
    public const string CONTEXT = "Context";
}
