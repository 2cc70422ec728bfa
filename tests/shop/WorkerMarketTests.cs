using Moonforge.Economy;
using Moonforge.Engine.Time;
using Moonforge.Shop;
using Moonforge.Workers;

namespace Moonforge.Tests.Shop;

/// <summary>Crater 2 wants Ann and Cy, who are common, and Bo, who is rare.</summary>
public sealed class WorkerMarketTests : ShopTest
{
    private static IEnumerable<SmartWorkerCardShopItemConfig> Offers => Dealer.GetShopItemConfigsOfType<SmartWorkerCardShopItemConfig>();

    [Theory]
    [InlineData(0.0, "Ann", "Bo")]
    [InlineData(0.6, "Ann", "Bo")]
    [InlineData(0.7, "Cy", "Bo")]
    public void Whoever_lacks_more_cards_is_on_offer_more_often(double chance, params string[] names)
    {
        User.workers["Ann"] = new WorkerModel { level = 2 };
        User.workers["Cy"] = new WorkerModel();
        RandomSource.Next = () => chance;
        OpenMarket(maxItems: 2);
        Assert.Equal(names, Offers.Select(offer => offer.name));
        Assert.Equal(0.5f, SmartShopSystemHelper.GetSmartLootOddModifierForReward("Bo"));
        Assert.Equal(1, SmartShopSystemHelper.GetSmartLootOddModifierForReward("Premium"));
    }

    [Fact]
    public void Whoever_has_learned_everything_is_not_on_offer()
    {
        User.workers["Cy"] = new WorkerModel { level = 3 };
        OpenMarket(maxItems: 3);
        Assert.Equal(["Ann", "Bo"], Offers.Select(offer => offer.name));
    }

    [Fact]
    public void Somebody_new_costs_premium_and_each_further_purchase_more()
    {
        OpenMarket(maxItems: 3);
        var bo = Offers.Single(offer => offer.name == "Bo");
        (User.resources["Premium"], User.resources["Workers"]) = (10, 200);
        Assert.Equal((2, 10), (bo.rewardAmount, ((ResourceCost)bo.GetCost()!).amount));
        Dealer.PurchaseShopItem(bo);
        Assert.Equal((0, 2), (User.resources["Premium"], User.workers["Bo"].cards));
        Assert.True(Dealer.CanBeRepurchased(bo));
        Dealer.PurchaseShopItem(bo);
        // 50, and 1.2 for the purchase before.
        Assert.Equal(149, User.resources["Workers"]);
        Assert.False(Dealer.CanBeRepurchased(bo));
        Assert.False(ShopItemUIHelper.IsInteractable(bo));
        Dealer.CancelRebuy(bo);
        Assert.Equal(2, bo.GetCostTier());
    }

    [Fact]
    public void A_worker_can_be_helped_to_the_next_level()
    {
        OpenMarket(maxItems: 0);
        Assert.Empty(Offers);
        User.workers["Cy"] = new WorkerModel { cards = 1 };
        User.resources["Workers"] = 3;
        var cy = Workers.GetWorkerConfig("Cy")!;
        var help = SmartShopSystemHelper.BuildWorkerUpgradeBundleShopItemConfig(cy)!;
        Assert.Equal((1, 2, 2), (help.workerCardsAmount, help.workersAmount, help.resourceCostAmount));

        // Two "Workers" are worth a twelfth of a "Premium".
        User.workers["Cy"].cards = 2;
        User.resources["Premium"] = 1;
        help = SmartShopSystemHelper.BuildWorkerUpgradeBundleShopItemConfig(cy)!;
        Assert.Equal((0, 1), (help.workerCardsAmount, help.resourceCostAmount));
        Dealer.PurchaseShopItem(help);
        Assert.Equal(0, User.resources["Premium"]);
        Assert.True(Workers.CanLevelUpWorker(cy));
        User.workers["Cy"].level = 3;
        Assert.Null(SmartShopSystemHelper.BuildWorkerUpgradeBundleShopItemConfig(cy));
    }

    [Fact]
    public void Without_prices_nobody_is_trained_for_nothing()
    {
        OpenMarket(maxItems: 3);
        var cy = Workers.GetWorkerConfig("Cy");
        Assert.NotNull(SmartShopSystemHelper.BuildWorkerUpgradeBundleShopItemConfig(cy));
        Dealer.config!.resourceToRewardCostConfig = null;
        Assert.Null(SmartShopSystemHelper.BuildWorkerUpgradeBundleShopItemConfig(cy));
    }

    private void OpenMarket(int maxItems)
    {
        OpenTown(prestigeLevel: 2);
        OpenShop($$"""
            {
                "shopCategoryConfig": {
                    "$type": "SmartWorkerCardShopCategoryConfig", "name": "BlackMarket", "lootModifier": 0.5, "maxItems": {{maxItems}},
                    "templateShopItemConfig": { "$type": "SmartWorkerCardShopItemConfig" },
                    "rarityToRewardAmount": [{ "rarity": "Common", "value": 4 }, { "rarity": "Rare", "value": 2.5 }],
                    "resourceCostAmountFallback": 50, "maxPurchaseCountFallback": 2
                }
            }
            """);
    }
}
