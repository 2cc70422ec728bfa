using Moonforge.Production;
using Moonforge.Views;

namespace Moonforge.Workers;

/// <summary>A list of workers, and the orders that it can stand in. Nobody, or nobody known, always comes last.</summary>
public sealed class WorkerCellLayout : BaseCellLayout<WorkerCell, WorkerConfig>
{
    /// <summary>Whoever has gathered most cards comes first.</summary>
    public static readonly IComparer<WorkerCell> DefaultSortComparer = By(CompareCumulativeCards);

    /// <summary>As their workshops stand on the board, then by rarity.</summary>
    public static readonly IComparer<WorkerCell> SortByInvestmentComparer = By(CompareUnlocked, CompareInvestments, CompareRarities);

    public static readonly IComparer<WorkerCell> SortByRarityComparer = By(CompareUnlocked, CompareRarities);

    private static WorkerManager workers => WorkerManager.instance;

    /// <summary>The first comparison that tells two apart decides, and their names at last.</summary>
    private static IComparer<WorkerCell> By(params Comparison<WorkerConfig>[] comparisons) => Comparer<WorkerCell>.Create((first, second) =>
    {
        if (first?.data is not { } a || second?.data is not { } b)
            return (first?.data == null).CompareTo(second?.data == null);
        foreach (var compare in comparisons)
        {
            if (compare(a, b) is var order && order != 0)
                return order;
        }
        return string.CompareOrdinal(a.name, b.name);
    });

    private static int CompareCumulativeCards(WorkerConfig a, WorkerConfig b) =>
        workers.GetCumulativeWorkerCards(b.name).CompareTo(workers.GetCumulativeWorkerCards(a.name));

    private static int CompareUnlocked(WorkerConfig a, WorkerConfig b) => IsMissing(a).CompareTo(IsMissing(b));

    /// <summary>Who has no workshop in this crater comes after all who have.</summary>
    private static int CompareInvestments(WorkerConfig a, WorkerConfig b)
    {
        var (first, second) = (workers.GetAssignedInvestmentName(a.name), workers.GetAssignedInvestmentName(b.name));
        var order = GetPlace(first).CompareTo(GetPlace(second));
        return order != 0 ? order : string.CompareOrdinal(first, second);
    }

    private static int CompareRarities(WorkerConfig a, WorkerConfig b) => a.rarity.CompareTo(b.rarity);

    private static bool IsMissing(WorkerConfig worker) => workers.GetCumulativeWorkerCards(worker.name) == 0;

    private static int GetPlace(string? investmentName) =>
        InvestmentManager.instance.GetBoardPositionForInvestment(investmentName) is var place and >= 0 ? place : int.MaxValue;
}
