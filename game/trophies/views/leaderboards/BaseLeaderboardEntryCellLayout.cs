using Moonforge.Views;

namespace Moonforge.Trophies;

/// <summary>The rows of a leaderboard, some of which stand for a gap.</summary>
public abstract class BaseLeaderboardEntryCellLayout<TCell> : BaseCellLayout<TCell, LeaderboardEntryModel>
    where TCell : BaseLeaderboardEntryCell
{
    public TCell? spacerCellPrefab;

    protected override TCell? GetCellPrefab(LeaderboardEntryModel cellData) =>
        string.IsNullOrEmpty(cellData.playFabId) ? spacerCellPrefab : cellPrefab;
}
