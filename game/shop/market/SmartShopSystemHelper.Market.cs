using Moonforge.Economy;
using Moonforge.Prestige;
using Moonforge.Production;
using Moonforge.Session;
using Moonforge.Workers;

namespace Moonforge.Shop;

/// <summary>Whose cards are for sale.</summary>
public static partial class SmartShopSystemHelper
{
    public static int GetSmartShopItemPurchaseCount(IShopItemConfig? item) => GetCounterModel(item)?.purchaseCount ?? 0;

    public static void ModifySmartShopItemPurchaseCount(IShopItemConfig? item, int delta)
    {
        if (GetCounterModel(item) is { } model)
            model.purchaseCount += delta;
        else if (item is SmartWorkerCardShopItemConfig)
            Log.Warning($"Cannot set purchaseCount; counterShopItemModel is not set for {item.GetName()}");
    }

    public static List<IShopItemConfig>? BuildSmartWorkerCardShopItemConfigs(SmartWorkerCardShopCategoryConfig? category)
    {
        if (category == null)
            return null;
        var rarities = category.GetWorkerRarities();
        if (rarities.Count == 0)
        {
            Log.Warning($"Failed to build smart {nameof(SmartWorkerCardShopItemConfig)}; workerRarities is not set");
            return null;
        }
        var offers = GetWorkerConfigsForBlackMarketShopItemConfigs(rarities, category.maxItems);
        return [.. offers.Select(category.BuildShopItem).OfType<IShopItemConfig>()];
    }

    /// <summary>Who is on offer, the common ones first. Free places are drawn for.</summary>
    public static List<PurchaseCounterShopItemModel> GetWorkerConfigsForBlackMarketShopItemConfigs(List<WorkerRarity> rarities, int maxItems)
    {
        var market = UserManager.instance.GetSmartShopItemModelsByName(ShopCategory.BLACK_MARKET_WORKERS, createIfEmpty: true) ?? [];
        var offers = market.Values.OfType<PurchaseCounterShopItemModel>().ToList();
        foreach (var name in DrawWorkers(rarities).Where(name => !market.ContainsKey(name)).Take(maxItems - offers.Count))
        {
            var offer = new PurchaseCounterShopItemModel { name = name, rewardNames = [name] };
            offers.Add(offer);
            RecordSmartShopItem(ShopCategory.BLACK_MARKET_WORKERS, offer, createIfEmpty: true);
        }
        return [.. offers.OrderBy(offer => WorkerManager.instance.GetWorkerRarity(offer.name))];
    }

    /// <summary>Each name once, below its rarity; null when there is nobody.</summary>
    public static Dictionary<WorkerRarity, List<string>>? GroupAndSortWorkerNamesByRarity(
        List<string>? workerNames, List<WorkerRarity>? rarities, Comparison<string>? comparison)
    {
        var pools = new Dictionary<WorkerRarity, List<string>>();
        foreach (var name in (workerNames ?? []).Where(name => !string.IsNullOrEmpty(name)).Distinct())
        {
            var rarity = WorkerManager.instance.GetWorkerRarity(name);
            if (rarity == WorkerRarity.None)
            {
                Log.Warning($"Cannot set worker {name} for {nameof(SmartWorkerCardShopCategoryConfig)}; worker rarity of None is not supported");
                continue;
            }
            if (rarities?.Contains(rarity) == false)
                continue;
            if (!pools.TryGetValue(rarity, out var pool))
                pools[rarity] = pool = [];
            pool.Add(name);
        }
        if (comparison != null)
        {
            foreach (var pool in pools.Values)
                pool.Sort(comparison);
        }
        return pools.Count == 0 ? null : pools;
    }

    /// <summary>Whoever needs the most cards to run a workshop comes first.</summary>
    public static int SortWorkerNamesForSmartWorkerShopItemConfigs(string workerName, string otherName)
    {
        return GetMissingCards(otherName).CompareTo(GetMissingCards(workerName));

        static int GetMissingCards(string name) =>
            WorkerManager.instance.GetCumulativeCardsForLevel(InvestmentManager.instance.GetWorkerLevelForAutomation(name))
            - WorkerManager.instance.GetCumulativeWorkerCards(name);
    }

    /// <summary>What the odds of a reward in loot are multiplied with, as long as the shop offers it.</summary>
    public static float GetSmartLootOddModifierForReward(string? rewardName)
    {
        if (string.IsNullOrEmpty(rewardName) || UserManager.instance.GetSmartShopItemModelsByCategory() is not { } models)
            return 1;
        var rarity = WorkerManager.instance.GetWorkerRarity(rewardName, suppressLog: true);
        var modifier = 1f;
        foreach (var (categoryName, items) in models)
        {
            if (items == null || ShopManager.instance.GetShopCategoryConfig(categoryName) is not SmartShopCategoryConfig category)
                continue;
            foreach (var names in items.Values.Select(item => item?.rewardNames).OfType<HashSet<string>>())
            {
                if (names.Contains(rewardName))
                    modifier *= category.lootModifier;
                if (rarity != WorkerRarity.None && names.Contains(rarity.ToString()))
                    modifier *= category.lootModifier;
            }
        }
        return modifier;
    }

    /// <summary>
    /// What a worker still needs for the next level; null when there is none to reach, or when nobody sells it: an event may
    /// have no shop, and without prices all of it would be free.
    /// </summary>
    public static WorkerUpgradeBundleShopItemConfig? BuildWorkerUpgradeBundleShopItemConfig(WorkerConfig? worker)
    {
        var manager = WorkerManager.instance;
        if (worker == null || manager.IsLevelMaxed(worker.name)
            || ShopManager.instance.GetRewardCostConfig(ResourceName.PREMIUM) is not { } costs)
        {
            return null;
        }
        var nextLevel = manager.GetWorkerLevel(worker.name) + 1;
        var cards = Math.Max(0, manager.GetCardCost(nextLevel) - manager.GetWorkerCards(worker.name));
        var resources = Math.Max(0, manager.GetResourceCost(worker.rarity, nextLevel) - ResourceManager.instance.GetResourceAmount(ResourceName.WORKERS));
        return new WorkerUpgradeBundleShopItemConfig
        {
            name = worker.name,
            category = ShopCategory.HIDDEN,
            localizationReplacements = new() { ["workerName"] = "WorkerName_" + worker.name },
            workerCardsAmount = cards,
            workersAmount = resources,
            resourceCostName = ResourceName.PREMIUM,
            resourceCostAmount = GetPremiumCost(costs, worker.rarity, cards, resources),
        };
    }

    /// <summary>A few "Workers" are worth less than the smallest price, but they aren't free.</summary>
    private static double GetPremiumCost(RewardCostConfig costs, WorkerRarity rarity, int cards, double resources)
    {
        if (cards < 1 && resources <= 0)
            return 0;
        var cost = cards > 0 ? costs.ConvertRewardCost(rarity, cards) : 0;
        if (resources > 0)
            cost += costs.ConvertRewardCost(ResourceName.WORKERS, resources);
        return Math.Max(1, Math.Floor(cost));
    }

    /// <summary>Everybody whom the crater needs and who can still learn, now or later, one of each rarity in turn.</summary>
    private static IEnumerable<string> DrawWorkers(List<WorkerRarity> rarities)
    {
        var prestige = PrestigeManager.instance;
        var workers = prestige.GetAutomationWorkersInPrestigeLevel(prestige.GetTotalPrestigeLevel())
            ?.FindAll(name => WorkerManager.instance.GetWorkerLevel(name) < WorkerManager.instance.GetMaxLevel());
        var pools = GroupAndSortWorkerNamesByRarity(workers, rarities, SortWorkerNamesForSmartWorkerShopItemConfigs) ?? [];
        while (pools.Count > 0)
        {
            foreach (var (rarity, pool) in pools.OrderBy(entry => entry.Key).ToList())
            {
                var pick = DrawWorker(pool);
                pool.Remove(pick);
                if (pool.Count == 0)
                    pools.Remove(rarity);
                yield return pick;
            }
        }
    }

    /// <summary>Somebody's chance is as high as the number of cards missing for the next level.</summary>
    private static string DrawWorker(List<string> pool)
    {
        var missing = pool.ConvertAll(GetMissingCards);
        var ticket = RandomSource.Range(0, missing.Sum());
        for (var i = 0; i < pool.Count; i++)
        {
            ticket -= missing[i];
            if (ticket < 0)
                return pool[i];
        }
        return pool[RandomSource.Range(0, pool.Count)];

        static int GetMissingCards(string name)
        {
            var workers = WorkerManager.instance;
            return Math.Max(0, workers.GetCardCost(workers.GetWorkerLevel(name) + 1) - workers.GetWorkerCards(name));
        }
    }

    /// <summary>Whoever is still buying when the market changes goes on with the record that the offer was made from.</summary>
    private static PurchaseCounterShopItemModel? GetCounterModel(IShopItemConfig? item) =>
        item is SmartWorkerCardShopItemConfig offer ? GetShopItemModel(offer) as PurchaseCounterShopItemModel ?? offer.model : null;
}
