/*
 * Turns an item's contents into data for cells and puts the cell of its price into a panel.
 * GetRewardForShopItemCell joins the chests of an offer with its rewards; each becomes a row
 * through one of the two ToRow overloads, which the type of the list's elements selects.
 * GetWorkerCardRewardDatas instead sums up a chest's guaranteed cards by rarity.
 */
using System.Diagnostics.CodeAnalysis;
using Halvix;
using Moonforge.Content;
using Moonforge.Core;
using Moonforge.Economy;
using Moonforge.Views;
using Moonforge.Workers;

namespace Moonforge.Shop;

/// <summary>What is in an item, as rows of icons and labels, and the cell of its price.</summary>
public static partial class ShopItemUIHelper
{
    /// <summary>The chests that an offer holds, and then its rewards.</summary>
    public static List<ButtonIconLabelCell.CellData>? GetRewardForShopItemCell(IShopItemConfig? item)
    {
        // Chests are listed only for an IAPConverterShopItemConfig around a
        // DynamicRewardsShopItemConfig with a bundle; for anything else the chain ends in null.
        var chests = ((item as IAPConverterShopItemConfig)?.internalShopItemConfig as DynamicRewardsShopItemConfig)
            ?.bundledShopItemConfigs?.OfType<PackRewardsShopItemConfig>().Select(ToRow).ToList();
        var rewards = GetIconAndLabelFromRewards(item?.GetRewards());
        // Null comes out only when there is neither a list of chests nor one of rewards; beside
        // chests, missing rewards count as an empty list.
        return chests == null ? rewards : [.. chests, .. rewards ?? []];
    }

    /// <summary>A row for each reward. Packs have none.</summary>
    public static List<ButtonIconLabelCell.CellData>? GetIconAndLabelFromRewards(List<IReward>? rewards) =>
        rewards?.Where(reward => reward is not (null or PackRewards)).Select(ToRow).ToList();

    /// <summary>The resources of a chest, and how many cards it holds.</summary>
    public static List<IReward>? GetResourcesRewardDatas(IShopItemConfig? item) =>
        (item as PackRewardsShopItemConfig)?.GetPackRewards()?.GetPackRewardDatas();

    /// <summary>The cards that are sure to be in a chest, the most precious ones first.</summary>
    public static List<IconAndLabelCell.CellData>? GetWorkerCardRewardDatas(IShopItemConfig? item)
    {
        // Rewards that aren't cards come back as None and must go before the grouping, or they
        // would get a row of their own. Two rewards of one rarity with at least 3 and 2 cards make
        // one row with 5. The order follows the values of WorkerRarity.
        var rows = (item as PackRewardsShopItemConfig)?.GetGuaranteedRewards()
            .Select(GetWorkerNameAndAmountFromWorkerReward)
            .Where(cards => cards.Rarity != WorkerRarity.None)
            .GroupBy(cards => cards.Rarity, cards => cards.Amount)
            .OrderByDescending(cards => cards.Key)
            .Select(cards => new IconAndLabelCell.CellData
            {
                iconSprite = SpriteManager.instance.LoadPrefixedSprite("WorkerRarityIcon_", cards.Key.ToString()),
                labelText = StringUtil.FormatDouble(cards.Sum()),
            })
            .ToList();
        // A chest without sure cards thus gives the same null as an item that isn't a chest.
        return rows is { Count: > 0 } ? rows : null;
    }

    /// <summary>The rarity and the least number of the cards that a reward brings.</summary>
    public static (WorkerRarity Rarity, double Amount) GetWorkerNameAndAmountFromWorkerReward(IReward? reward) =>
        reward is WorkerRarityCardReward or WorkerRarityRangeCardReward or WorkerCardReward or WorkerCardRangeReward
            ? (((IWorkerCardReward)reward).GetWorkerRarity(), ((IWorkerCardReward)reward).MinAmount())
            : (WorkerRarity.None, 0);

    /// <summary>The part of a chest that is shown large.</summary>
    public static PackRollRewardConfig? GetFeaturePackReward(IShopItemConfig? item) =>
        (item as PackRewardsShopItemConfig)?.GetPackRewards()?.guaranteedRewardRolls?.Find(roll => roll?.isFeatured == true);

    public static TCell? PopulateCostCell<TCell, TData>(SceneObject? costPanel, TCell? cellTemplate, TData? cellData)
        where TCell : BaseCell<TData>
        where TData : class, ICellData
    {
        // Only the first thing missing is logged; missing cellData gives null without a warning.
        if (costPanel == null)
            Log.Warning("Failed to populate cost panel; costPanel is not set");
        else if (cellTemplate == null)
            Log.Warning("Failed to populate cost panel; cellPrefab is not set");
        if (costPanel == null || cellTemplate == null || cellData == null)
            return null;
        var cell = SceneObjectUtil.AddChildComponent(costPanel, cellTemplate);
        // When no cell could be added, nothing is populated and the caller gets null.
        cell?.Populate(cellData);
        return cell;
    }

    /// <summary>
    /// Adds and fills the cell as well as telling whether there is one, so calling it is more than
    /// a check.
    /// </summary>
    public static bool TryPopulateCostCell<TCell, TData>(
        SceneObject? costPanel, TCell? cellTemplate, TData? cellData, [NotNullWhen(true)] out TCell? cell)
        where TCell : BaseCell<TData>
        where TData : class, ICellData
    {
        cell = PopulateCostCell(costPanel, cellTemplate, cellData);
        return cell != null;
    }

    /// <summary>
    /// Chests aren't counted together: the amount is a fixed 1, so one that is bundled twice gets
    /// two rows.
    /// </summary>
    private static ButtonIconLabelCell.CellData ToRow(PackRewardsShopItemConfig chest) => new()
    {
        data = chest,
        iconSprite = GetIcon(chest),
        labelText = LocalizationManager.instance.GetText("SmartSale_SaleInfo", new Dictionary<string, string> { ["value"] = "1" }),
        subLabelText = chest.LocalizeName(),
        clickEvent = _ => DialogHelper.DisplayLootCratePurchaseStartDialog(chest, hideButtons: true),
    };

    private static ButtonIconLabelCell.CellData ToRow(IReward reward)
    {
        var row = new ButtonIconLabelCell.CellData
        {
            data = reward,
            iconSprite = reward.GetIcon(),
            labelText = reward.LocalizeAmount(1),
            subLabelText = reward.LocalizeName(),
        };
        // Only cards of a named worker whose config is found get a background and a click; cards
        // by rarity, or with an unknown name, keep the plain row.
        if (reward is WorkerCardReward cards && WorkerManager.instance.GetWorkerConfig(cards.workerName) is { } worker)
        {
            row.backgroundSprite = worker.LoadBackgroundImage();
            row.clickEvent = _ => DialogHelper.DisplayWorkerInfoDialog(worker);
        }
        return row;
    }
}
