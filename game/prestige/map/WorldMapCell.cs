using Halvix;
using Moonforge.Content;
using Moonforge.Core;
using Moonforge.Economy;
using Moonforge.Session;
using Moonforge.Views;

namespace Moonforge.Prestige;

/// <summary>A district: its craters, its name, and what it pays when its last crater is done.</summary>
public sealed class WorldMapCell : BaseCell<WorldMapCell.CellData>
{
    public SceneObject? nodeContainerRect;

    /// <summary>The craters, from where the road enters upwards.</summary>
    public SceneObject? markersContainerRect;

    public WorldMapNode? mapNode { get; private set; }

    public bool isActiveMapCell { get; private set; }

    /// <summary>How many of its craters lie behind the town.</summary>
    public int achievedLevel { get; private set; }

    public bool hasCompletedCell { get; private set; }

    public IReadOnlyList<WorldMapMarker> markers { get; private set; } = [];

    public override void Populate(CellData data)
    {
        base.Populate(data);
        if (data.levelConfigs.Count == 0)
        {
            Log.Error($"Failed to load level configs for {data.cellName} cell data", this);
            return;
        }
        markers = markersContainerRect?.GetComponentsBelow<WorldMapMarker>().Take(data.levelConfigs.Count).ToList() ?? [];
        var current = PrestigeManager.instance.activeLevelConfig?.prestige ?? 0;
        achievedLevel = Math.Clamp(current - data.levelConfigs[0].prestige, 0, data.levelConfigs.Count);
        hasCompletedCell = data.levelConfigs[^1].prestige < current;
        isActiveMapCell = !hasCompletedCell && data.levelConfigs[0].prestige <= current;
        if (isActiveMapCell)
            data.mapScreen.activeMapCell = this;
        PopulateNode();
    }

    public void ShowCraters(int currentLevel)
    {
        for (var i = 0; i < markers.Count; i++)
            markers[i].Show(data!.levelConfigs[i].prestige, currentLevel);
    }

    public bool CanClaimReward() => hasCompletedCell && !HasClaimedReward() && data?.mapConfig.rewards != null;

    public bool HasClaimedReward() => data == null || UserManager.instance.GetFlag(data.mapConfig.claimedFlag);

    /// <summary>Pays once, whatever becomes of the dialog that shows it.</summary>
    public void TryClaimReward()
    {
        if (!CanClaimReward())
            return;
        var rewards = data!.mapConfig.rewards!;
        RewardHelper.ApplyRewards(rewards);
        UserManager.instance.SetFlag(data.mapConfig.claimedFlag, true);
        SessionManager.instance.SaveUser();
        mapNode?.Populate(this);
        if (RewardHelper.GetAppliedRewards(rewards) is { } applied)
        {
            DialogHelper.DisplayRewardConfirmDialog(
                new() { rewards = applied, chestPrefab = LootManager.instance.GetPrestigeChestPrefab() }, hideCurrentDialog: false);
        }
    }

    private void PopulateNode()
    {
        if (!nodeContainerRect.Exists())
            return;
        var prefab = PrefabManager.instance.GetPrefab(PrefabManager.instance.GetPrefabNameForCurrentGameMode("WorldMapCellNode"));
        mapNode = SceneObjectUtil.AddChildComponent(nodeContainerRect, prefab?.GetComponent<WorldMapNode>());
        mapNode?.Populate(this);
    }

    public sealed class CellData : ICellData
    {
        public required string cellName;
        public required WorldMapScreen mapScreen;
        public required MapConfig mapConfig;
        public required List<PrestigeLevelConfig> levelConfigs;
        public string? previousCellName;
        public string? nextCellName;

        public string? GetId() => cellName;
    }
}
