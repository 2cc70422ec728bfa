using Moonforge.Content;
using Moonforge.Engine.Assets;
using Moonforge.Shop;

namespace Moonforge.Collections;

/// <summary>What the calendar says of a gift: one picture and one amount.</summary>
internal static class CalendarGift
{
    private const string CARD = "Expedition_";

    /// <param name="cardPrefix">Of the pictures of worker cards.</param>
    public static Sprite? GetIcon(IShopItemConfig? gift, string cardPrefix) => gift switch
    {
        PackRewardsShopItemConfig pack when pack.GetName() is { } name && name.StartsWith(CARD) =>
            SpriteManager.instance.LoadPrefixedSprite(cardPrefix, name[CARD.Length..].Replace("Card", "")),
        PackRewardsShopItemConfig => ShopItemUIHelper.GetIcon(gift),
        _ => gift?.GetRewards()?.FirstOrDefault()?.GetIcon(),
    };

    public static string GetAmount(IShopItemConfig? gift) =>
        gift is PackRewardsShopItemConfig ? "x 1" : gift?.GetRewards()?.FirstOrDefault()?.LocalizeAmount(1) ?? "";
}
