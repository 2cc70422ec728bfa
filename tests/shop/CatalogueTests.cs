/*
 * Checks how the shop reads its categories and items from JSON, which of them it offers, and what
 * they cost and give. OpenShop takes one text per category, and Dealer is then asked about the
 * result; problems in the texts turn up in Complaints. Tests that deal with rewards call OpenTown
 * before it. The tests of cost tiers and of analytics need no shop and build their item directly.
 */
using Moonforge.Economy;
using Moonforge.Shop;
using Moonforge.Workers;

namespace Moonforge.Tests.Shop;

public sealed class CatalogueTests : ShopTest
{
    /// <summary>
    /// Each item tries another way of meeting the common values: Coal has a price of 0, Keys its
    /// own price and an empty list of conditions, Coins a category that no text declares, and the
    /// last repeats a name already taken.
    /// </summary>
    private const string FIRST = """
        {
            "shopCategoryConfig": { "name": "First" },
            "shopItemsConfig": {
                "commonValues": {
                    "$type": "RewardShopItemConfig", "category": "First", "resourceCostName": "Points", "resourceCostAmount": 7,
                    "prereqs": [{ "$type": "CounterPrerequisite", "key": "open", "value": 1 }]
                },
                "items": [
                    { "$type": "RewardShopItemConfig", "name": "Coal", "resourceCostAmount": 0 },
                    { "$type": "RewardShopItemConfig", "name": "Keys", "resourceCostAmount": 9, "prereqs": [] },
                    { "$type": "RewardShopItemConfig", "name": "Coins", "category": "Unheard", "rewardSetOverride": "Keys" },
                    { "$type": "RewardShopItemConfig", "name": "Coal", "category": "Last" }
                ]
            }
        }
        """;

    [Fact]
    public void Items_take_what_they_have_in_common_and_stand_in_their_categories()
    {
        OpenShop(FIRST, """{ "shopCategoryConfig": { "name": "Sale" } }""", """{ "shopCategoryConfig": { "name": "Last" } }""");

        // The three declared categories come out in the reverse of the order they were passed in.
        // Unheard exists only because Coins names it, and stands at the end.
        Assert.Equal(["Last", "Sale", "First", "Unheard"], Dealer.GetShopCategoryConfigs().Select(category => category.name));
        Assert.Equal(["Coal", "Keys"], NamesIn("First"));
        Assert.Equal(["Coins"], NamesIn("Unheard"));
        Assert.Contains("Failed to add IShopItemConfig; duplicated item with name Coal", Complaints);
        // Coal's 0 counts as not set and becomes the common 7, Keys keeps 9, and Coins gets 7. The
        // second Coal was refused, so it adds no fourth price.
        Assert.Equal([7, 9, 7], Dealer.GetShopItemConfigsOfType<PurchasableShopItemConfig>().Select(item => item.resourceCostAmount));

        // Only who has conditions takes the common ones.
        Assert.Equal(["Coal", "Coins"], Dealer.GetActiveShopItemConfigs().Select(item => item.GetName()));
        // The empty list of Keys is filled with the common condition on the counter "open", which
        // isn't met here. Coal and Coins have no list at all and stay unconditional.
        Assert.False(new ShopItemActivePrerequisite { name = "Keys" }.Check());
        Assert.True(new ShopItemActivePrerequisite { name = "Keys", active = false }.Check());
        // An unknown item fails the check even when it is asked to be inactive.
        Assert.False(new ShopItemActivePrerequisite { name = "Lamps", active = false }.Check());
        Assert.True(new ShopItemActivePrerequisite { name = "Keys" }.TryValidate());
        // IsShopItemActive says yes to Keys although GetActiveShopItemConfigs leaves it out, so
        // the two can't be swapped for one another.
        Assert.True(Dealer.IsShopItemActive(Dealer.GetShopItemConfig("Keys")));
    }

    [Fact]
    public void A_category_is_shown_as_long_as_it_has_something_to_offer()
    {
        // Each ## is replaced by the category's name, which makes two texts that differ in nothing
        // else.
        const string items = """
            "shopItemsConfig": { "items": [{
                "$type": "RewardShopItemConfig", "name": "Lamps of ##", "category": "##",
                "prereqs": [{ "$type": "CounterPrerequisite", "key": "open", "value": 1 }]
            }] }
            """;
        OpenShop(new[] { "First", "Hidden" }
            .Select(name => """{ "shopCategoryConfig": { "name": "##" }, """.Replace("##", name) + items.Replace("##", name) + "}").ToArray());
        Assert.False(Dealer.IsActiveShopCategory("First"));
        // The counter is read at each question, so the category opens without loading the shop
        // again.
        User.counters["open"] = 1;
        Assert.True(Dealer.IsActiveShopCategory("First"));
        // The item in Hidden now meets the same condition as the one in First, so it is the
        // category itself that keeps it from being shown.
        Assert.False(Dealer.IsActiveShopCategory("Hidden"));
        Assert.False(Dealer.IsActiveShopCategory("Missing"));
    }

    [Fact]
    public void Buying_once_more_is_cheaper_tier_by_tier()
    {
        var item = new TimeWarpShopItemConfig
        {
            resourceCostName = "Premium",
            resourceCostAmount = 100,
            canRebuy = true,
            costTierModifiers = [0.8f, 0.6f],
        };
        var prices = new List<double>();
        for (var i = 0; i < 4; i++)
        {
            // The price is read before the tier moves on, so the first one is the full 100. Each
            // factor applies to that base price and not to the previous tier: 100 × 0.6 gives 60,
            // not 80 × 0.6 = 48. Beyond the last factor the price stays at 60.
            prices.Add(((ResourceCost)item.GetCost()!).GetAmount());
            item.ModifyCostTier(1);
        }
        Assert.Equal([100, 80, 60, 60], prices);
        item.ResetCostTier();
        Assert.Equal(100, ((ResourceCost)item.GetCost()!).GetAmount());
        item.canRebuy = false;
        // An item that can't be bought again ignores the change and stays in tier 0.
        item.ModifyCostTier(1);
        Assert.Equal(0, item.GetCostTier());
    }

    [Fact]
    public void What_has_no_rewards_costs_nobody_anything()
    {
        OpenTown();
        // Coins becomes Lamps and points to a reward set called Lampz, which yields no rewards.
        OpenShop(FIRST.Replace("\"Coins\"", "\"Lamps\"").Replace("\"rewardSetOverride\": \"Keys\"", "\"rewardSetOverride\": \"Lampz\""));
        User.resources["Points"] = 16;
        foreach (var name in new[] { "Lamps", "Keys" })
            Dealer.PurchaseShopItem(Dealer.GetShopItemConfig(name));
        // Only Keys is paid for: 16 - 9 = 7. Had Lamps taken its 7 as well, nothing would be left.
        Assert.Equal((7, 3), (User.resources["Points"], User.resources["LootBoxToken"]));
        Assert.Contains("Cannot purchase shop item; Lamps has no rewards", Complaints);
    }

    /// <summary>
    /// The resource decides between PurchaseHC and PurchaseSC, but a price of 0 goes before it and
    /// a given override before both. An empty override counts as none.
    /// </summary>
    [Theory]
    [InlineData("Premium", 5, "", "PurchaseHC")]
    [InlineData("Points", 5, "", "PurchaseSC")]
    [InlineData("Premium", 0, "", "FreeShopItem")]
    [InlineData("Premium", 5, "Gift", "Gift")]
    public void Analytics_learn_how_an_item_is_paid(string resource, double price, string type, string expected) => Assert.Equal(
        expected,
        new RewardShopItemConfig { resourceCostName = resource, resourceCostAmount = price, economyEventTypeOverride = type }.GetEconomyEventType());

    [Fact]
    public void Rewards_have_a_price_and_a_price_buys_rewards()
    {
        OpenTown();
        OpenShop();
        var costs = Dealer.GetRewardCostConfig("Premium")!;
        Assert.Equal((4, 3), (costs.ConvertRewardCost("Workers", 124), costs.RevertRewardCost("LootBoxToken", 139)));
        List<IReward> rewards = [.. RewardHelper.GetRewardsFromRewardSet("Coal")!, new WorkerCardReward { workerName = "Bo", count = 3 }];
        Assert.Equal(100 + 15, SmartShopSystemHelper.CalculateRewardsCost(rewards, costs));
        Assert.Equal(250, Dealer.ConvertCostToRealMoneyValue(new ResourceCost { resourceName = "Premium", amount = 250 }));
        Assert.Equal(499, Dealer.ConvertRealMoneyValueToReward("Premium", 499, 0)!.amount);
        // The 499 are worth 12 tokens; the 20 passed as last argument in the next line lifts that
        // to 20. A value of 0 gives null even with that argument.
        Assert.Equal(12, Dealer.ConvertRealMoneyValueToReward("LootBoxToken", 499, 0)!.amount);
        Assert.Equal(20, Dealer.ConvertRealMoneyValueToReward("LootBoxToken", 499, 20)!.amount);
        Assert.Null(Dealer.ConvertRealMoneyValueToReward("Premium", 0, 20));
        Assert.Empty(Complaints);
        // A reward without a rate keeps its amount. It is asked for after the check of Complaints,
        // which therefore says nothing about this call.
        Assert.Equal(7, costs.ConvertRewardCost("Nothing", 7));
    }
}
