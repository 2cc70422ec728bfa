using Moonforge.Economy;
using Moonforge.Production;

namespace Moonforge.Views;

/// <summary>Makes the rows of iconized lists; null when there is none.</summary>
public static class IconizedListHelper
{
    public static List<IconizedListCell.CellData>? GetCellDatas(IReadOnlyList<IconizedListItemConfig>? configs) =>
        OrNull(configs?.Where(config => config != null).Select(config => new IconizedListCell.CellData(config)));

    public static List<IconizedListCell.CellData>? GetCellDatas(Dictionary<string, double>? amounts) =>
        OrNull(amounts?.SelectMany(entry => GetRows(new ResourceReward { resourceName = entry.Key, amount = entry.Value })));

    public static List<IconizedListCell.CellData>? GetCellDatas(IReadOnlyList<IReward>? rewards) => OrNull(rewards?.SelectMany(GetRows));

    public static List<IconizedListCell.CellData>? GetCellDatas(IReward? reward)
    {
        if (reward == null)
            Log.Warning("Cannot get cell data; reward is null.");
        return reward == null ? null : OrNull(GetRows(reward));
    }

    /// <summary>Hours of work are what they bring.</summary>
    private static IEnumerable<IconizedListCell.CellData> GetRows(IReward reward) => reward is TimeWarpReward timeWarp
        ? GetCellDatas(timeWarp.GetPotentialResources()) ?? []
        : [new IconizedListCell.CellData { icon = reward.GetIcon(), name = GetName(reward) }];

    private static string GetName(IReward reward) =>
        reward is ResourceReward { localizationKey: null or "" } resource
        && ResourceManager.instance.HasResourceTag(resource.resourceName, ResourceTag.ICONIZED_NAME)
            ? resource.LocalizeAmount(1)
            : reward.Localize(1);

    private static List<IconizedListCell.CellData>? OrNull(IEnumerable<IconizedListCell.CellData>? rows) =>
        rows?.ToList() is { Count: > 0 } list ? list : null;
}
