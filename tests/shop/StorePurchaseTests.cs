using Moonforge.Economy;
using Moonforge.Purchases;
using Moonforge.Session;
using Moonforge.Shop;
using Moonforge.Tests.Harness;

namespace Moonforge.Tests.Shop;

/// <summary>Items whose price the store takes.</summary>
public sealed class StorePurchaseTests : StartedGameTest
{
    private int m_thanked;

    public StorePurchaseTests() => StartGame();

    private static ShopManager Dealer => ShopManager.instance;

    /// <summary>
    /// Sold for 209 Starglass it would be worth three times as much. The smallest bundle above costs 499 cents, so there is
    /// Starglass on top: three times what the rest of the money buys.
    /// </summary>
    [Fact]
    public void A_sale_for_money_is_worth_what_it_promises_and_comes_once()
    {
        var offer = Dealer.GetShopItemConfig("FirstLightBundle")!;
        Assert.Equal("Offer499", ((IAPShopItemConfig)offer).GetIAPBundleName());
        var (starglass, sparks) = (Balance("Premium"), Balance("Workers"));

        Buy(offer, "CancelButton");
        Assert.Equal((0, 0, starglass), (m_thanked, Purchases(offer), Balance("Premium")));
        Assert.True(Dealer.IsShopItemActive(offer));

        Buy(offer, "BuyButton");
        Assert.Equal((1, 1, starglass + 500 + 870, sparks + 1200), (m_thanked, Purchases(offer), Balance("Premium"), Balance("Workers")));
        Assert.Equal(30, User!.workers.Values.Sum(worker => worker.cards));
        Frames(120);
        Assert.NotEqual(offer.GetName(), Assert.Single(Dealer.GetShopItemConfigsInCategory("DynamicSale")!).GetName());
        RestartProgram();
        Assert.Equal((1, starglass + 1370), (Purchases(offer), Balance("Premium")));
        Assert.Empty(Errors);
    }

    [Fact]
    public void A_subscription_isnt_sold_while_it_runs()
    {
        var pass = Dealer.GetShopItemConfig("FilmPass")!;
        Assert.True(Dealer.IsShopItemActive(pass));
        Buy(pass, "BuyButton");
        Assert.False(Dealer.IsShopItemActive(pass));
        Assert.True(Dealer.IsActiveShopCategory("Subscription"));
    }

    private static double Balance(string resource) => ResourceManager.instance.GetResourceAmount(resource);

    private static int Purchases(IShopItemConfig item) => UserManager.instance.GetCounter("Purchase_" + item.GetName());

    private void Buy(IShopItemConfig item, string answer)
    {
        Dealer.PurchaseShopItem(item, (_, _) => m_thanked++);
        WaitUntil(() => Player.FindOrNull("StorePanel") != null);
        Frames(30);
        Player.Tap("StorePanel/" + answer);
        WaitUntil(() => !IAPManager.instance.HasPendingPurchase());
    }
}
