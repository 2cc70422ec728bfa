using Moonforge.Views;

namespace Moonforge.Trophies;

public sealed class TrophyCellLayout : BaseCellLayout<TrophyCell, ITrophyConfig>
{
    /// <summary>Quests have a cell of their own, if there is one.</summary>
    public TrophyCell? questCellPrefab;

    protected override TrophyCell? GetCellPrefab(ITrophyConfig cellData) =>
        cellData.GetTrophyType() == TrophyType.QUEST && questCellPrefab.Exists() ? questCellPrefab : cellPrefab;
}
