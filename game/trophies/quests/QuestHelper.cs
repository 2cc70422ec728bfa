using Moonforge.Production;

namespace Moonforge.Trophies;

/// <summary>Draws what a quest is about.</summary>
public static class QuestHelper
{
    public static InvestmentConfig? GetRandomInvestmentConfigForQuest(int difficulty, string? excludedResource) => null;

    public static string? GetRandomInvestmentNameForQuest(int difficulty) => null;

    public static string? GetRandomWorkerNameForQuest(int difficulty) => null;
}
