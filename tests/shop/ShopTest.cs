using Moonforge.Shop;
using Moonforge.Tests.Harness;

namespace Moonforge.Tests.Shop;

/// <summary>Base of tests of the shop's rules, with a catalogue of their own in the small town.</summary>
public abstract class ShopTest : SmallTownTest
{
    protected ShopTest()
    {
        Data.Write("data/config/RewardsConfig.json", """
            {
                "rewardSets": {
                    "Coal": [{ "$type": "ResourceReward", "resourceName": "CraftingToken", "amount": 20 }],
                    "Keys": [{ "$type": "ResourceReward", "resourceName": "LootBoxToken", "amount": 3 }],
                    "Coins": [{ "$type": "ResourceReward", "resourceName": "CityCoin", "amount": 100 }]
                }
            }
            """);
    }

    protected static ShopManager Dealer => ShopManager.instance;

    /// <summary>Opens a shop with these files of the catalogue, in their order. A hundred "Premium" are worth a dollar.</summary>
    protected void OpenShop(params string[] categoryFiles)
    {
        for (var i = 0; i < categoryFiles.Length; i++)
            Data.Write($"data/config/shop_categories/{i}.json", categoryFiles[i]);
        Data.Write("data/config/ShopConfig.json", $$"""
            {
                "singleDollarToPremium": 100,
                "categoryDisplayOrder": ["Last", "Missing", "Sale"],
                "resourceToRewardCostConfig": {
                    "Premium": {
                        "workerRarityToCost": { "Common": 2, "Rare": 5 },
                        "resourceToCost": { "Premium": 1, "Workers": 0.04, "CraftingToken": 5, "LootBoxToken": 40, "CityCoin": 0.3 }
                    }
                },
                "includedFileNames": { {{string.Join(", ", categoryFiles.Select((_, i) => $"\"{i}\": false"))}} }
            }
            """);
        Dealer.StartSteps(Dealer.PreInitialize());
        Frames(5);
        EnterShop();
    }

    /// <summary>Takes up the player's state, as each start of the game does.</summary>
    protected void EnterShop()
    {
        Dealer.StartSteps(Dealer.Reset(true));
        Frames(5);
    }

    protected static IEnumerable<string?> NamesIn(string category) =>
        (Dealer.GetShopItemConfigsInCategory(category) ?? []).Select(item => item.GetName());
}
