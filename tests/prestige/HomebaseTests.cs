using Moonforge.Prestige;
using Moonforge.Shop;
using Moonforge.Tests.Harness;

namespace Moonforge.Tests.Prestige;

/// <summary>The yard with its shipped places and things.</summary>
public sealed class HomebaseTests : StartedGameTest
{
    private static HomebaseManager Homebase => HomebaseManager.instance;

    [Fact]
    public void A_place_whose_time_has_come_is_taken_with_what_stands_there()
    {
        StartGame();
        Assert.False(Homebase.IsEnabled());
        Assert.False(Homebase.CheckSlotPrerequisites("Flowers"));
        Assert.Equal("", Homebase.GetItemPlacedOnSlot("Flowers"));

        User!.prestigeModel.prestigeLevel = Homebase.GetSlotLevelPrerequisite("Flowers");
        Assert.True(Homebase.IsEnabled());
        Assert.True(Homebase.CheckSlotPrerequisites("Flowers"));
        var gift = Homebase.GetFreeItemOnSlot("Flowers");
        Assert.Equal(gift, Homebase.GetItemPlacedOnSlot("Flowers"));
        Assert.True(Homebase.IsItemOwned(gift));
    }

    [Fact]
    public void Places_and_things_are_bought_once_and_stay()
    {
        StartGame();
        User!.resources["Premium"] = 1000;
        User.resources["CityCoin"] = 1000;
        var item = Homebase.GetSlotConfig("Flowers")!.items!.Find(item => item.itemId != Homebase.GetFreeItemOnSlot("Flowers"))!;
        ShopManager.instance.PurchaseShopItem(Homebase.GetSlotPrice("Flowers"));
        ShopManager.instance.PurchaseShopItem(Homebase.GetItemPrice(item.itemId));
        Assert.Equal(1000 - Homebase.GetSlotPrice("Flowers")!.resourceCostAmount, User.resources["Premium"]);
        Homebase.SetItemOnSlot("Flowers", item.itemId!);

        RestartProgram();
        Assert.Equal(item.itemId, Homebase.GetItemPlacedOnSlot("Flowers"));
        Assert.Equal(2, Homebase.GetItemsOwned()!.Count);
        Homebase.AddMultiplesItems([item.itemId!, item.itemId!]);
        Homebase.GetSlotReward("Flowers")!.Apply(5, displayMessage: false, dooberOriginTransform: null, modifierIndex: 0);
        Assert.Equal(2, Homebase.GetItemsOwned()!.Count);
        Assert.Single(Homebase.GetSlotsOwned()!);
        Assert.Empty(Errors);
    }
}
