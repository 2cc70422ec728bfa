using Moonforge.Core;
using Moonforge.LiveOps;
using Moonforge.Shop;
using Moonforge.Tests.Harness;

namespace Moonforge.Tests.Data;

/// <summary>Dates are written by hand, for years ahead.</summary>
public sealed class CalendarRuleTests : GameTest
{
    [Fact]
    public void A_market_comes_every_two_weeks_for_as_long_as_there_are_dated_sales()
    {
        const int TWO_WEEKS = 14 * 24 * 3600;
        var markets = ConfigManager.instance.GetConfig<UserEventsConfig>()!.schedules!;
        var (start, end) = (markets[0].GetStartTimestamp(), markets[0].GetEndTimestamp());
        Assert.All(markets, (market, i) => Assert.Equal(
            ($"{i + 1:000};lantern_event", i + 1, start + i * TWO_WEEKS, end + i * TWO_WEEKS),
            (market.name, market.progressionLeaderboardIndex, market.GetStartTimestamp(), market.GetEndTimestamp())));

        var sales = ConfigManager.instance.GetConfig<ShopCategoryFileConfig>("config/shop_categories", "Sales")!.shopCategoryConfig;
        var lastSale = ((DynamicShopCategoryConfig)sales!).staticBundleItems!.SelectMany(sale => sale.startEndPrereqs!).Max(days => days.GetEndTimestamp());
        Assert.InRange(markets[^1].GetEndTimestamp(), lastSale, int.MaxValue);
    }
}
