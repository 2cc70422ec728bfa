using Moonforge.Production;
using Moonforge.Views;

namespace Moonforge.Workers;

/// <summary>A list of workers, in which those whom the player has come first.</summary>
public sealed class WorkerCellLayout : BaseCellLayout<WorkerCell, WorkerConfig>
{
    /// <summary>As their workshops stand on the board, then by rarity.</summary>
    public static readonly IComparer<WorkerCell> SortByInvestmentComparer = By(worker => (GetBoardPosition(worker), worker.rarity));

    public static readonly IComparer<WorkerCell> SortByRarityComparer = By(worker => (0, worker.rarity));

    private static IComparer<WorkerCell> By(Func<WorkerConfig, (int, WorkerRarity)> key) => Comparer<WorkerCell>.Create((a, b) =>
    {
        var (first, second) = (a.data!, b.data!);
        var order = (IsMissing(first), key(first)).CompareTo((IsMissing(second), key(second)));
        return order != 0 ? order : string.CompareOrdinal(first.name, second.name);
    });

    private static bool IsMissing(WorkerConfig worker) => WorkerManager.instance.GetCumulativeWorkerCards(worker.name) == 0;

    /// <summary>Whoever has no workshop in this crater comes last.</summary>
    private static int GetBoardPosition(WorkerConfig worker) =>
        InvestmentManager.instance.GetBoardPositionForInvestment(WorkerManager.instance.GetAssignedInvestmentName(worker.name)) is var place and >= 0
            ? place
            : int.MaxValue;
}
