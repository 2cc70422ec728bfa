using Moonforge.Content;
using Moonforge.Prestige;
using Moonforge.Session;
using Moonforge.Shop;
using Moonforge.Tests.Harness;

namespace Moonforge.Tests.Shop;

public sealed class ShopItemViewTests : StartedGameTest
{
    public ShopItemViewTests() => StartGame();

    private static ShopManager Dealer => ShopManager.instance;

    [Fact]
    public void Every_item_that_ships_has_its_words_and_its_picture()
    {
        foreach (var item in Dealer.GetShopItemConfigs())
        {
            var title = ShopItemUIHelper.GetTitle(item);
            string?[] texts = [title, ShopItemUIHelper.GetDescription(item), ShopItemUIHelper.GetInfo(item), ShopItemUIHelper.GetSaleText(item)];
            Assert.DoesNotContain(texts, text => text?.Contains('_') == true || text?.Contains("{{") == true);
            Assert.True(title != "", item.GetName());
            Assert.True(ShopItemUIHelper.GetIcon(item) is { } icon && icon != SpriteManager.instance.missingSprite, item.GetName());
        }
    }

    [Theory]
    [InlineData("TowerChest", "Tower Chest", "30 cards, 1 epic", null)]
    [InlineData("SparksBasket", "Fire basket", "+1,400", "12% more")]
    [InlineData("OneDay", "1 day", "+144 Sparks", null)]
    public void An_item_says_what_is_in_it(string name, string title, string info, string? sale)
    {
        var item = Dealer.GetShopItemConfig(name);
        Assert.Equal((title, info, sale), (ShopItemUIHelper.GetTitle(item), ShopItemUIHelper.GetInfo(item), ShopItemUIHelper.GetSaleText(item)));
    }

    [Fact]
    public void A_thing_for_the_yard_looks_as_it_will_stand_there()
    {
        var thing = new RewardShopItemConfig { name = "Yard_ThawSprouts" };
        Assert.Equal(new HomebaseItemReward { itemId = "ThawSprouts" }.GetIcon()!.Name, ShopItemUIHelper.GetIcon(thing)!.Name);
    }

    [Fact]
    public void A_chest_tells_beforehand_what_is_sure()
    {
        var chest = Dealer.GetShopItemConfig("MoonChest");
        // A legendary card, an epic one, and four rare ones.
        Assert.Equal(["1", "1", "4"], ShopItemUIHelper.GetWorkerCardRewardDatas(chest)!.Select(row => row.labelText));
        Assert.Null(ShopItemUIHelper.GetWorkerCardRewardDatas(Dealer.GetShopItemConfig("VaultKey")));
        Assert.Contains(ShopItemUIHelper.GetResourcesRewardDatas(chest)!, reward => reward.LocalizeAmount(1).Contains("50"));
    }

    /// <summary>Chests stand there as they will open; everything else has a picture.</summary>
    [Theory]
    [InlineData("MoonChest", "ChestLegendary", "Legendary x1")]
    [InlineData("StreetChest", "ChestRare", null)]
    [InlineData("VaultKey", null, null)]
    public void A_thing_is_shown_as_its_template_and_a_chest_with_its_best_card(string name, string? template, string? best)
    {
        Dealer.PurchaseShopItem(Dealer.GetShopItemConfig(name), showPopup: true);
        Frames(30);
        var dialog = Assert.IsAssignableFrom<BasePurchaseDialog>(Dialog);
        Assert.Equal(template, dialog.display!.prefabAnchor!.Children.SingleOrDefault()?.Name.Replace("(Clone)", ""));
        Assert.Equal(template == null, dialog.shopItemIcon!.Object.ActiveSelf);
        Assert.Equal(best, Player.FindOrNull("FeaturedReward") == null ? null : Player.ReadTexts("FeaturedReward").Single());
    }

    [Fact]
    public void An_offer_lists_its_chests_and_then_the_rest()
    {
        var offer = Dealer.GetShopItemConfig("FirstLightBundle");
        var rows = ShopItemUIHelper.GetRewardForShopItemCell(offer)!;
        Assert.Equal(["Tower Chest", "Starglass", "Sparks"], rows.Select(row => row.subLabelText));
        Assert.Equal("x1", rows[0].labelText);
        Assert.Equal("FirstLightBundle", ShopItemUIHelper.GetChestTemplateKeyForDynamicSale(offer));
    }

    [Fact]
    public void A_price_waits_until_the_login_is_renewed()
    {
        User!.resources["Premium"] = 40;
        Dealer.PurchaseShopItem(Dealer.GetShopItemConfig("VaultKey"), showPopup: true);
        Frames(30);
        SessionManager.instance.RestartSession(forceHardRestart: false, forceDLCUpdate: false);
        Player.Tap("AcceptButton");
        WaitForRestart();
        Frames(30);
        Assert.IsType<PurchaseStartConfirmDialog>(Dialog);
        Player.Tap("AcceptButton");
        Assert.Equal((0, 1), (User!.resources["Premium"], User.resources["LootBoxToken"]));
    }

    [Fact]
    public void Whoever_has_too_little_learns_how_little_is_missing()
    {
        User!.resources["Premium"] = 28;
        Dealer.PurchaseShopItem(Dealer.GetShopItemConfig("VaultKey"), showPopup: true);
        Frames(30);
        Player.Tap("AcceptButton");
        Frames(30);
        Assert.Contains("12 Starglass to go", Player.ReadTexts(nameof(NotEnoughResourceDialog)));
        Assert.Equal(28, User.resources["Premium"]);
    }
}
