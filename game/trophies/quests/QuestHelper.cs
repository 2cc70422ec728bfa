using Moonforge.Economy;
using Moonforge.Prestige;
using Moonforge.Production;

namespace Moonforge.Trophies;

/// <summary>Draws what a quest is about. The harder the quest, the further down the road.</summary>
public static class QuestHelper
{
    public static InvestmentConfig? GetRandomInvestmentConfigForQuest(
        int difficulty, string? excludedResource, Predicate<InvestmentConfig>? isSuitable = null)
    {
        const string FAILURE = "Failed to get InvestmentConfig for quest; ";
        if (InvestmentManager.instance.GetActiveGeneratorConfigsByBoardPosition() is not { Count: > 0 } investments)
        {
            Log.Error(FAILURE + "investmentConfigs is not set");
            return null;
        }
        var (first, last) = GetRange(difficulty, investments.Count - 1);
        var suitable = investments.GetRange(first, last - first + 1).FindAll(investment =>
            (string.IsNullOrEmpty(excludedResource) || investment.GetResource() != excludedResource)
            && isSuitable?.Invoke(investment) != false);
        if (suitable.Count > 0)
            return suitable[RandomSource.Range(0, suitable.Count)];
        Log.Error(FAILURE + "validInvestmentIndexes is empty");
        return null;
    }

    public static string? GetRandomInvestmentNameForQuest(int difficulty, Predicate<InvestmentConfig>? isSuitable = null) =>
        GetRandomInvestmentConfigForQuest(difficulty, ResourceName.CRAFTING_TOKEN, isSuitable)?.name;

    /// <summary>One of those who let an investment of the board run by itself.</summary>
    public static string? GetRandomWorkerNameForQuest(int difficulty, Predicate<string> isSuitable)
    {
        var investment = GetRandomInvestmentConfigForQuest(
            difficulty, excludedResource: null, candidate => FindWorkers(candidate, isSuitable) is { Count: > 0 });
        var workers = investment == null ? null : FindWorkers(investment, isSuitable);
        return workers?[RandomSource.Range(0, workers.Count)];
    }

    private static List<string>? FindWorkers(InvestmentConfig investment, Predicate<string> isSuitable) =>
        PrestigeManager.instance.GetAutomationWorkers(PrestigeManager.instance.GetTotalPrestigeLevel(), investment.name)?.FindAll(isSuitable);

    private static (int First, int Last) GetRange(int difficulty, int end) => difficulty switch
    {
        1 => (0, Math.Min(1, end)),
        2 => (Math.Min(2, end), Math.Min(3, end)),
        3 => (Math.Min(4, end), end),
        _ => (0, end),
    };
}
