/*
 * Names the categories that code compares against, and tells by exact, case-sensitive match
 * whether a name is among those that Contains lists. Subscription and Expedition aren't, and a new
 * constant has to be added there separately to be recognized.
 */
namespace Moonforge.Shop;

/// <summary>The categories that the game itself speaks of.</summary>
public static class ShopCategory
{
    public const string BLACK_MARKET_WORKERS = "BlackMarket";
    public const string DYNAMIC_SALE = "DynamicSale";
    public const string HIDDEN = "Hidden";
    public const string LOOT_CRATE = "CharacterCrates";
    public const string PREMIUM = "Premium";
    public const string WORKERS = "Workers";
    public const string TIME_WARP = "TimeWarp";
    public const string SUBSCRIPTION = "Subscription";
    public const string EXPEDITION_BOOST = "Expedition";

    /// <summary>Whether news can lead to it.</summary>
    public static bool Contains(string? name) =>
        name is BLACK_MARKET_WORKERS or DYNAMIC_SALE or HIDDEN or LOOT_CRATE or PREMIUM or WORKERS or TIME_WARP;
}
