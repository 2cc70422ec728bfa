/*
 * Plays the game through its managers as one person would. Tap sends off somebody idle, and Decide
 * does the most pressing thing it can, at most one a call. The private Try methods tell Decide
 * whether the turn is over, and Buy is the last resort. Progress lives in the managers and is read
 * anew each time; the keeper itself holds the habit, the board lookup and an Outlook, which it
 * asks for income and gains.
 */
using Moonforge.Board;
using Moonforge.Collections;
using Moonforge.Economy;
using Moonforge.Prestige;
using Moonforge.Production;
using Moonforge.Rules;
using Moonforge.Shop;
using Moonforge.Trophies;
using Moonforge.Workers;

namespace Moonforge.Bench;

/// <summary>A player who plays by himself: he looks at the town every few seconds, and does one thing.</summary>
internal sealed class Keeper(Habit habit, Func<Gameboard?> findBoard)
{
    private const string Points = "Points";
    private const double LongestWait = 60;
    private const double PatienceForAutomation = 120;

    private readonly Outlook _outlook = new(habit.SecondsPerTap);

    private static InvestmentManager Investments => InvestmentManager.instance;

    private static double Purse => ResourceManager.instance.GetResourceAmount(Points);

    private static IEnumerable<string> Names => Investments.enabledInvestmentNames;

    /// <summary>Sends somebody off who stands idle, from the gate downwards.</summary>
    public void Tap()
    {
        // A missing board or locator becomes null and drops out at the == true, so HasWork may
        // rely on the board. A seller ranks above a collector and both above workshops, among
        // which the largest current capacity wins. With nobody idle MaxBy gives null.
        var idle = Names
            .Where(name => Investments.IsInvestmentActive(name) && !Investments.IsAutomationUnlocked(name))
            .Select(name => findBoard()?.GetInvestmentLocatorByName(name))
            .Where(place => place?.CanTriggerDrones() == true && HasWork(place))
            .MaxBy(place => place!.investmentConfig!.type switch
            {
                InvestmentType.Seller => double.PositiveInfinity,
                InvestmentType.Collector => double.MaxValue,
                _ => place.GetCurrentCapacity(),
            });
        idle?.TryTriggerDrones();
    }

    public void Decide()
    {
        // The order is the priority, and the first that returns true ends the turn. TryAutomate
        // may return true without spending anything, to save up; then neither TryFillPlace nor Buy
        // touches the purse.
        if (PrestigeManager.instance.CanPrestige())
            PrestigeManager.instance.Prestige(1, showRewards: false);
        else if (!TryClaim() && !TryTrade() && !TryTrain() && !TryAutomate() && !TryFillPlace())
            Buy();
    }

    /// <summary>Shop, vault and workbench: in the first crater nobody has found them yet.</summary>
    private bool TryTrade() => CraftingManager.instance.IsEnabled() && (TryShop() || TryDraw() || TryCraft());

    /// <summary>The chest for nothing, and a key whenever there is Starglass for one.</summary>
    private static bool TryShop()
    {
        var shop = ShopManager.instance;
        var offer = shop.IsFreeCrateAvailable()
            ? shop.GetShopItemConfigsInCategory(ShopCategory.LOOT_CRATE)!.Find(shop.IsFreeShopItem)
            : shop.GetShopItemConfig("VaultKey");
        if (offer == null || !shop.IsActiveShopCategory(offer.GetCategory()) || !shop.IsShopItemActive(offer) || !shop.CanPurchaseShopItem(offer))
            return false;
        shop.PurchaseShopItem(offer);
        return true;
    }

    /// <summary>Goods wait for a porter or a carter; a workshop always finds something to do.</summary>
    private bool HasWork(BaseInvestmentLocator place) => place.investmentConfig!.type switch
    {
        InvestmentType.Seller => findBoard()!.collectorLocator!.GetStorage() > 0,
        InvestmentType.Collector => findBoard()!.generatorLocators.Exists(workshop => workshop.investmentConfig != null && workshop.GetStorage() > 0),
        _ => true,
    };

    private static bool TryClaim()
    {
        var trophies = TrophyManager.instance;
        foreach (var type in (string[])[TrophyType.QUEST, TrophyType.DAILY, TrophyType.TROPHY])
        {
            // Only the first finished trophy of a type is tried; if its claim fails, the next type
            // gets its chance.
            var done = trophies.GetTrophyNamesByType(type).Find(name => trophies.HasUnclaimedRewards(name, type));
            if (done != null && trophies.TryClaimNextTrophyTier(trophies.GetTrophyConfig(done)))
                return true;
        }
        return false;
    }

    private static bool TryDraw()
    {
        var vaults = GachaBoxManager.instance;
        return vaults.GetActiveGachaBoxConfig() is { } vault && vaults.GetTotalCostForPullAmount(vault, 1)?.Check() == true
            && vaults.PullGachaBox(vault, 1) > 0;
    }

    /// <summary>What helps the town most of all that can be paid. Blueprints are for time alone.</summary>
    private bool TryCraft()
    {
        var bench = CraftingManager.instance;
        // Judged by the first reward alone. A trait reward counts what a factor of 2 would gain
        // its building, others count 1: a gain of 40 goes before them, 0.4 after, and 0 is left
        // out. With nothing left the tuple is empty and its recipe null.
        var recipe = bench.craftingRecipeConfigsByName.Values
            .Where(recipe => recipe.CheckPrerequisites() && recipe.GetPurchaseableCount() > 0)
            .Select(recipe => (recipe, gain: recipe.rewards![0] is InvestmentTraitReward better ? _outlook.GetGain(better.investmentName!, levels: 0, factor: 2) : 1))
            .Where(offer => offer.gain > 0)
            .OrderByDescending(offer => offer.gain)
            .FirstOrDefault().recipe;
        return recipe != null && bench.CraftRecipe(recipe, 1) > 0;
    }

    private static bool TryTrain()
    {
        var workers = WorkerManager.instance;
        var ready = workers.workerConfigs.Where(workers.CanLevelUpWorker).ToList();
        // Whoever holds up an automation comes first.
        var next = ready.Find(worker => !Investments.IsAutomationUnlocked(workers.GetAssignedInvestmentName(worker.name))) ?? ready.FirstOrDefault();
        if (next != null)
            workers.LevelUpWorker(next);
        return next != null;
    }

    private bool TryAutomate()
    {
        var next = Names
            .Where(name => Investments.IsInvestmentActive(name) && !Investments.IsAutomationUnlocked(name))
            .Where(Investments.AreWorkerAutomationRequirementMet)
            .MinBy(Investments.GetAutomationUnlockCost);
        if (next == null)
            return false;
        // With 600 missing at an income of 10 the wait is 60 seconds, below the limit of 120, so
        // in the first crater this ends the turn unspent. With 1500 missing, or in a later crater,
        // Decide goes on.
        var missing = Investments.GetAutomationUnlockCost(next) - Purse;
        if (missing <= 0)
            return Investments.UnlockAutomation(next);
        // In the first crater nothing is worth more.
        return PrestigeManager.instance.GetTotalPrestigeLevel() == 1 && missing / _outlook.Income < PatienceForAutomation;
    }

    /// <summary>
    /// Opens a new building once its first level costs at most a tenth of the purse: with 5000
    /// Points, up to 500.
    /// </summary>
    private static bool TryFillPlace() => Names.FirstOrDefault(name => !Investments.IsInvestmentActive(name) && CanBuy(name)
        && Investments.GetInvestmentPurchaseCost(name, 1) <= Purse / 10) is { } place
        && Investments.PurchaseInvestment(place, 1);

    private void Buy()
    {
        var goals = GetMissingLevels().Select(goal => (goal.name, goal.levels, price: Investments.GetInvestmentPurchaseCost(goal.name, goal.levels))).ToList();
        // The first affordable goal in quest order, not the cheapest. Without one Find returns an
        // empty tuple, and its null name fails the pattern.
        if (goals.Find(goal => goal.price <= Purse) is { name: { } wanted } affordable)
        {
            Investments.PurchaseInvestment(wanted, affordable.levels);
            return;
        }
        var income = Math.Max(_outlook.Income, 1e-9);
        // No goal can be paid here, so this is above zero. With 2000 Points, an income of 10 and
        // the cheapest goal at 5000 it is 300 seconds; without goals nothing limits the payback.
        var timeLeft = goals.Count == 0 ? double.PositiveInfinity : (goals.Min(goal => goal.price) - Purse) / income;
        var best = habit.IsCareless ? FindCheapest() : FindBest(income, timeLeft);
        // FindBest may choose something that can't be paid yet; then nothing is bought, and the
        // purse can grow until a later turn.
        if (best is { name: { } name, levels: var levels } && Investments.GetInvestmentPurchaseCost(name, levels) <= Purse)
            Investments.PurchaseInvestment(name, levels);
    }

    /// <summary>
    /// An empty sequence of value tuples would make MinBy throw, hence the pair with a null name.
    /// </summary>
    private static (string? name, int levels) FindCheapest() => GetOffers().Where(offer => offer.levels == 1)
        .Select(offer => ((string?)offer.name, offer.levels))
        .DefaultIfEmpty((null, 0)).MinBy(offer => Investments.GetInvestmentPurchaseCost(offer.Item1, 1));

    /// <summary>The least waiting and paying back together. What doesn't pay back before the next quest has to wait.</summary>
    private (string? name, int levels) FindBest(double income, double timeLeft)
    {
        (string? name, int levels, double time) best = (null, 0, double.PositiveInfinity);
        foreach (var (name, levels) in GetOffers())
        {
            var price = Investments.GetInvestmentPurchaseCost(name, levels);
            var wait = Math.Max(0, price - Purse) / income;
            var gain = _outlook.GetGain(name, levels);
            // Both parts are seconds, so gain has to be in the unit of income. With 2000 Points,
            // an income of 10 and 300 seconds left, a price of 2400 with a gain of 20 scores 40 +
            // 120 = 160; 1000 with a gain of 8 scores 125 and wins; 1600 with a gain of 4 needs
            // 400 and is passed over. On a tie the earlier offer stays.
            if (wait > LongestWait || gain <= 0 || price / gain > timeLeft || wait + price / gain >= best.time)
                continue;
            best = (name, levels, wait + price / gain);
        }
        return (best.name, best.levels);
    }

    private static bool CanBuy(string name) =>
        PrerequisiteHelper.CheckPrerequisites(Investments.GetInvestmentConfig(name)?.purchasePrereqs);

    /// <summary>One level of each building, or all up to its next rank.</summary>
    private static IEnumerable<(string name, int levels)> GetOffers()
    {
        foreach (var name in Names.Where(CanBuy))
        {
            if (Investments.GetInvestmentLevel(name) >= Investments.GetMaxInvestmentLevel(name))
                continue;
            yield return (name, 1);
            // With 3 levels to the next rank the building is offered at 1 and at 3; with 1 left
            // the second offer would repeat the first.
            if (Investments.IsInvestmentActive(name) && Investments.GetLevelsRequiredForNextRank(name) is > 1 and var levels)
                yield return (name, levels);
        }
    }

    /// <summary>What the present quests still ask to buy.</summary>
    private static IEnumerable<(string name, int levels)> GetMissingLevels()
    {
        var trophies = TrophyManager.instance;
        foreach (var quest in trophies.GetInProgressTrophies(TrophyType.QUEST).Select(trophies.GetTrophyConfig).OfType<InvestmentQuestTrophyConfig>())
        {
            // A quest for level 25 with the building at 18 leaves 7 to buy; at 25 or above it asks
            // for nothing.
            if (quest.action is InvestmentQuestBuyAction && Names.Contains(quest.investment)
                && (int)quest.value - Investments.GetInvestmentLevel(quest.investment) is > 0 and var levels)
            {
                yield return (quest.investment!, levels);
            }
        }
    }
}
