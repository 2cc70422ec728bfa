using Moonforge.Core;
using Moonforge.Purchases;
using Moonforge.Rules;
using Moonforge.Session;
using Moonforge.Shop;
using Moonforge.Tests.Harness;

namespace Moonforge.Tests.Purchases;

/// <summary>How files of bundles become a catalogue, and what players have spent on them.</summary>
public sealed class BundleTests : GameTest
{
    private readonly DataFiles _data = new();

    [Fact]
    public void Files_and_priced_bundles_are_put_together_and_bad_files_are_passed_over()
    {
        _data.Write("data/config/IAPConfig.json", """
            {
              "bundlesFileNames": { "Gems": false, "Empty": false, "Lost": false },
              "dynamicPriceIAPBundles": { "499": { "name": "Offer499" }, "99": { "name": "Offer99" }, "299": null }
            }
            """);
        _data.Write("data/config/iap_bundles/Gems.json", """{ "bundles": [{ "name": "Handful" }, null, { "name": "Pouch" }] }""");
        _data.Write("data/config/iap_bundles/Empty.json", "{}");
        var config = ConfigManager.instance.GetConfig<IAPConfig>()!;

        Assert.Equal(["Handful", "Pouch", "Offer99", "Offer499"], config.GetBundleConfigs().Select(bundle => bundle.name));
        Assert.Equal(
            ["The iap bundles config file Empty has no bundles.", "Failed to load config Lost", "Unable to load iap bundles config file Lost."],
            Complaints.TakeLast(3));
        Assert.Equal(
            ["Offer99", "Offer99", "Offer499", "Offer499"],
            new[] { 0, 99, 100, 5000 }.Select(price => config.GetDynamicIAPBundleNameForPrice(price)?.name));
        Assert.True(config.IsDynamicBundleName("Offer99"));
        Assert.False(config.IsDynamicBundleName("Pouch"));
    }

    [Fact]
    public void Common_values_fill_what_is_open_and_each_bundle_counts_its_own_purchases()
    {
        var common = new FlagPrerequisite { key = "open" };
        var own = new FlagPrerequisite { key = "rich" };
        var file = new IAPBundlesConfig
        {
            commonValues = new() { realMoneyValue = 499, prereqs = [common], purchaseCountReset = new() { purchaseCountLimit = 1 } },
            bundles = [new() { name = "Cheap", realMoneyValue = 199, prereqs = [own] }, new() { name = "Dear" }],
        };
        var bundles = file.GetIAPBundleConfigs()!;
        Assert.Same(bundles, file.GetIAPBundleConfigs());
        Assert.Equal([199, 499], bundles.Select(bundle => bundle.realMoneyValue));
        Assert.Equal([common, own], bundles[0].prereqs!.Take(2));
        Assert.Equal(2, bundles[1].prereqs!.Count);

        PurchasableItemConfigHelper.TryIncrementPurchaseCounters(bundles[0]);
        Assert.Equal([false, true], bundles.Select(bundle => bundle.prereqs![^1].Check()));
        Assert.Equal(1, User.counters["Cheap_purchase_counter"]);
    }

    [Theory]
    [InlineData(AmountCalculationType.Average, 749, true)]
    [InlineData(AmountCalculationType.Average, 750, false)]
    [InlineData(AmountCalculationType.Accumulative, 1498, true)]
    [InlineData(AmountCalculationType.None, 0, false)]
    public void What_was_spent_lately_opens_offers(AmountCalculationType type, int value, bool isMet)
    {
        _data.Write("data/config/UserConfig.json", "{}");
        UserManager.instance.StartSteps(UserManager.instance.PreInitialize());
        UserManager.instance.TryAddRealMoneyCache(9999, "old", null, null);
        Pass(90_000);
        UserManager.instance.TryAddRealMoneyCache(499, "a", null, null);
        UserManager.instance.TryAddRealMoneyCache(999, "b", null, null);
        var condition = new RealMoneySpentInTimePeriodPrerequisite { period = 86_400, evaluationType = type, value = value };
        Assert.Equal(isMet, condition.Check());
        if (type == AmountCalculationType.None)
            return;
        Assert.True(isMet ? condition.TryInvalidate() : condition.TryValidate());
        Assert.Equal(!isMet, condition.Check());
    }

    public override void Dispose()
    {
        base.Dispose();
        _data.Dispose();
    }
}
