using Moonforge.Purchases;
using Moonforge.Rules;
using Moonforge.Shop;
using Moonforge.Tests.Harness;

namespace Moonforge.Tests.Shop;

/// <summary>A store bundle that can be bought twice in each of two windows, or twice an hour.</summary>
public sealed class PurchaseLimitTests : GameTest
{
    [Fact]
    public void A_new_window_lets_the_player_buy_again()
    {
        var bundle = MakeBundle(new()
        {
            purchaseCountLimit = 2,
            startEndPrereqs = new()
            {
                operatorType = "or",
                prereqs =
                [
                    new StartEndPrerequisite { start = "2026-01-05", end = "2026-01-06" },
                    new StartEndPrerequisite { start = "2026-01-08", end = "2026-01-09" },
                ],
            },
        });
        Assert.True(PurchasableItemConfigHelper.CanRepurchasePurchaseItem(bundle));
        Buy(bundle);
        Assert.False(PurchasableItemConfigHelper.CanRepurchasePurchaseItem(bundle));
        Buy(bundle);
        Assert.False(CanBuy(bundle));
        Assert.Equal(2, User.counters["Lamp_purchase_counter"]);

        Pass(86400);
        PurchasableItemConfigHelper.ResetPurchaseCounters([bundle]);
        Assert.False(CanBuy(bundle));
        Pass(2 * 86400);
        PurchasableItemConfigHelper.ResetPurchaseCounters([bundle]);
        Assert.True(CanBuy(bundle));
        Assert.Equal(0, User.counters["Lamp_purchase_counter"]);
    }

    [Theory]
    [InlineData(9)]
    [InlineData(0)]
    public void A_period_allows_so_many_and_begins_with_the_first_purchase(int limit)
    {
        var bundle = MakeBundle(new() { purchaseCountLimit = limit, purchaseCountRefillLimit = 2, refillPeriod = 3600 });
        Buy(bundle);
        Pass(3000);
        Buy(bundle);
        PurchasableItemConfigHelper.ResetPurchaseCounters([bundle]);
        Assert.Equal((false, 600), (CanBuy(bundle), PurchasableItemConfigHelper.GetTimeRemainingUntilRefill(bundle)));
        Pass(600);
        PurchasableItemConfigHelper.ResetPurchaseCounters([bundle]);
        Assert.Equal((0, 0), (User.counters["Lamp_purchase_refill_counter"], User.timers["Lamp_first_purchased"]));
        Buy(bundle);
        Assert.Equal(limit == 0 ? 0 : 3, PurchasableItemConfigHelper.GetPurchaseCounter(bundle));
        Assert.Empty(Complaints);
    }

    [Fact]
    public void What_has_no_limit_counts_nothing()
    {
        Assert.False(PurchasableItemConfigHelper.TryIncrementPurchaseCounters(MakeBundle(new())));
        Assert.Empty(User.counters);
    }

    private static IAPBundleConfig MakeBundle(PurchaseItemLimitResetConfig limits)
    {
        var bundle = new IAPBundleConfig { name = "Lamp", purchaseCountReset = limits };
        bundle.GetPrerequisites();
        return bundle;
    }

    private static bool CanBuy(IAPBundleConfig bundle) => PrerequisiteHelper.CheckPrerequisites(bundle.GetPrerequisites());

    private static void Buy(IAPBundleConfig bundle)
    {
        Assert.True(CanBuy(bundle));
        Assert.True(PurchasableItemConfigHelper.TryIncrementPurchaseCounters(bundle));
    }
}
