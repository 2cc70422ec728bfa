using Moonforge.Content;
using Moonforge.Views;

namespace Moonforge.Prestige;

/// <summary>The districts. Each may have a template of its own.</summary>
public sealed class WorldMapCellLayout : BaseCellLayout<WorldMapCell, WorldMapCell.CellData>
{
    public float GetHeight() => GetCells().Sum(cell => cell.Object.Height);

    public void SetButtonsEnabled(bool enabled) => GetCells().ForEach(cell => cell.mapNode?.SetButtonsEnabled(enabled));

    protected override WorldMapCell? GetCellPrefab(WorldMapCell.CellData cellData)
    {
        var prefabName = PrefabManager.instance.GetPrefabNameForCurrentGameMode(cellData.cellName, suppressDebugLog: true);
        return string.IsNullOrEmpty(prefabName)
            ? cellPrefab
            : PrefabManager.instance.GetPrefab(prefabName)?.GetComponent<WorldMapCell>() ?? cellPrefab;
    }
}
