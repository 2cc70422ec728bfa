namespace Moonforge.Economy;

/// <summary>The resources that the code itself speaks of. Players have other names for them: game/README.md.</summary>
public static class ResourceName
{
    public const string POINTS = "Points";
    public const string PREMIUM = "Premium";
    public const string WORKERS = "Workers";
    public const string WORKER_CARD = "WorkerCard";
    public const string CRAFTING_TOKEN = "CraftingToken";
    public const string UPGRADE_TOKEN = "UpgradeToken";
    public const string LOOT_BOX_TOKEN = "LootBoxToken";
    public const string LEADERBOARD_TOKEN = "LeaderboardToken";
    public const string CITY_COIN = "CityCoin";
}
