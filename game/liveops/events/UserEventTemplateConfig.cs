/*
 * Describes one kind of event by the names of its config files and by the name under which its
 * texts, sprites and promo prefab are found. Each typed getter passes one file name to GetConfig,
 * which asks ConfigManager for the record in the event folder. The template stores no loaded
 * records itself, so every getter call goes back to ConfigManager. Callers must expect null from
 * the config getters, as an event need not name a file for each subject.
 */
using Moonforge.Ads;
using Moonforge.Collections;
using Moonforge.Content;
using Moonforge.Core;
using Moonforge.Economy;
using Moonforge.Engine.Assets;
using Moonforge.Engine.Templates;
using Moonforge.Prestige;
using Moonforge.Production;
using Moonforge.Purchases;
using Moonforge.Rules;
using Moonforge.Session;
using Moonforge.Shop;
using Moonforge.Trophies;
using Moonforge.Tutorials;
using Moonforge.Workers;

namespace Moonforge.LiveOps;

/// <summary>A kind of timed event: it names the files that take the place of the main game's.</summary>
public class UserEventTemplateConfig
{
    /// <summary>
    /// The root folder for GetConfig; a subsection is appended to it with a slash.
    /// </summary>
    private const string CONFIG_PATH = "config/user_events";

    /// <summary>
    /// Texts, icon, banners and promo prefab are all looked up by this one name, each with its own
    /// prefix, so a new name needs matching assets. UserEventPromoGameboardLocator also compares it
    /// to tell one event from another.
    /// </summary>
    [TextKey("EventName_")]
    [TextKey("EventDescription_")]
    [SpriteKey("UserEventIcon_")]
    [SpriteKey("UserEventBanner_")]
    public string? name;

    /// <summary>Says every line of the event's guide.</summary>
    [TemplateName("Narrator_")]
    public string? narratorName;

    /// <summary>
    /// This field and those below it hold file names, not contents. Each is read by the getter for
    /// its subject, which also fixes the record type the file is loaded as. Leaving one empty is
    /// allowed and makes that getter return null without a warning.
    /// </summary>
    [ConfigFile("user_events")] public string? trophies;
    [ConfigFile("user_events")] public string? investments;
    [ConfigFile("user_events")] public string? idle;
    [ConfigFile("user_events")] public string? workers;
    [ConfigFile("user_events")] public string? prestige;
    [ConfigFile("user_events")] public string? resources;
    [ConfigFile("user_events")] public string? abilities;
    [ConfigFile("user_events")] public string? loot;
    [ConfigFile("user_events")] public string? traits;
    [ConfigFile("user_events")] public string? tutorials;
    [ConfigFile("user_events")] public string? rewards;
    [ConfigFile("user_events")] public string? session;
    [ConfigFile("user_events")] public string? leaderboard;
    [ConfigFile("user_events")] public string? progressionLeaderboard;
    [ConfigFile("user_events")] public string? rewardVideos;
    [ConfigFile("user_events")] public string? adHocReward;
    [ConfigFile("user_events")] public string? shop;
    [ConfigFile("user_events")] public string? subscriptions;
    [ConfigFile("user_events")] public string? items;
    [ConfigFile("user_events")] public string? crafting;
    [ConfigFile("user_events")] public string? gachaBoxes;

    public string LocalizeName() => LocalizationManager.instance.GetPrefixedText("EventName_", name);

    public string LocalizeDescription() => LocalizationManager.instance.GetPrefixedText("EventDescription_", name);

    public Sprite? GetBanner() => SpriteManager.instance.LoadPrefixedSprite("UserEventBanner_", name);

    /// <summary>The banner before the event opens and after it closes.</summary>
    public Sprite? GetClosedBanner() =>
        SpriteManager.instance.LoadPrefixedSprite("UserEventBannerClosed_", name, suppressDebugLog: true) ?? GetBanner();

    public Sprite? GetIcon() => SpriteManager.instance.LoadPrefixedSprite("UserEventIcon_", name);

    /// <summary>What stands on the town's board while the event is near; null when nothing does.</summary>
    public SceneObject? GetPromoPrefab() =>
        PrefabManager.instance.GetPrefixedPrefabName("UserEventPromo_", name, suppressDebugLog: true) is { } prefabName
            ? PrefabManager.instance.GetPrefab(prefabName)
            : null;

    /// <summary>
    /// Null has two meanings here and in the getters below: the template names no file, or the
    /// named file gave no record. Only the second is logged.
    /// </summary>
    public TrophiesConfig? GetTrophiesConfig() => GetConfig<TrophiesConfig>(trophies);

    public InvestmentsConfig? GetInvestmentsConfig() => GetConfig<InvestmentsConfig>(investments);

    public IdleConfig? GetIdleConfig() => GetConfig<IdleConfig>(idle);

    public WorkersConfig? GetWorkersConfig() => GetConfig<WorkersConfig>(workers);

    public PrestigeConfig? GetPrestigeConfig() => GetConfig<PrestigeConfig>(prestige);

    public ResourcesConfig? GetResourcesConfig() => GetConfig<ResourcesConfig>(resources);

    public AbilitiesConfig? GetAbilitiesConfig() => GetConfig<AbilitiesConfig>(abilities);

    public LootsConfig? GetLootsConfig() => GetConfig<LootsConfig>(loot);

    public TraitsConfig? GetTraitsConfig() => GetConfig<TraitsConfig>(traits);

    public TutorialsConfig? GetTutorialsConfig() => GetConfig<TutorialsConfig>(tutorials);

    public RewardsConfig? GetRewardsConfig() => GetConfig<RewardsConfig>(rewards);

    public SessionConfig? GetSessionConfig() => GetConfig<SessionConfig>(session);

    public RewardVideosConfig? GetRewardVideosConfig() => GetConfig<RewardVideosConfig>(rewardVideos);

    public AdHocRewardConfig? GetAdHocRewardConfig() => GetConfig<AdHocRewardConfig>(adHocReward);

    public ShopConfig? GetShopConfig() => GetConfig<ShopConfig>(shop);

    public SubscriptionsConfig? GetSubscriptionsConfig() => GetConfig<SubscriptionsConfig>(subscriptions);

    public ItemsConfig? GetItemsConfig() => GetConfig<ItemsConfig>(items);

    public CraftingConfig? GetCraftingConfig() => GetConfig<CraftingConfig>(crafting);

    public GachaBoxesConfig? GetGachaBoxesConfig() => GetConfig<GachaBoxesConfig>(gachaBoxes);

    /// <summary>
    /// The file name comes from the caller, not from a field of the template, and is looked up in
    /// the gacha_boxes subfolder.
    /// </summary>
    public GachaBoxConfig? GetGachaBoxConfig(string gachaBoxFileName) => GetConfig<GachaBoxConfig>(gachaBoxFileName, "gacha_boxes");

    public LeaderboardConfig? GetLeaderboardConfig() => GetConfig<LeaderboardConfig>(leaderboard);

    /// <summary>
    /// UserEventScheduleConfig builds the leaderboard name of a run from this record and the run's
    /// index; when it is null, the name there becomes an empty string.
    /// </summary>
    public ProgressionLeaderboardConfig? GetProgressionLeaderboardConfig() =>
        GetConfig<ProgressionLeaderboardConfig>(progressionLeaderboard);

    /// <summary>The record of a file that the template names; null when it names none.</summary>
    public T? GetConfig<T>(string? configFileName, string? subSection = null)
        where T : class
    {
        if (string.IsNullOrEmpty(configFileName))
            return null;
        // With the subsection "gacha_boxes" the folder is config/user_events/gacha_boxes; with
        // null or an empty one it is config/user_events.
        var directory = string.IsNullOrEmpty(subSection) ? CONFIG_PATH : $"{CONFIG_PATH}/{subSection}";
        var record = ConfigManager.instance.GetConfig<T>(directory, configFileName);
        // A named file without a record is logged with the template's name, since several
        // templates may share a folder, and the caller still receives null.
        if (record == null)
            Log.Warning($"{name}: unable to load file {configFileName} from path {directory}");
        return record;
    }
}
