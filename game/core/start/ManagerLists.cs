/*
 * Holds the steps as data, which GameManager runs strictly one after another, so an entry's place
 * decides what is ready before it. A start runs Content, Device and Game. A soft restart runs
 * PreReset, then SoftRestart; a change of mode runs PreReset, saves the user, then runs
 * SwitchMode. ManagerInvoker looks up manager and method by name at run time, so the compiler does
 * not notice a misspelt manager: its step is skipped with a warning and the rest go on.
 */
using static Moonforge.Core.ManagerMethodName;

namespace Moonforge.Core;

/// <summary>What runs, and in which order, when the game starts, restarts or changes its mode.</summary>
internal static class ManagerLists
{
    /// <summary>Texts, pictures and what was downloaded before: all that the loading screen needs.</summary>
    public static readonly ManagerAction[] Content =
    [
        new("LocalizationManager", Initialize),
        new("SpriteManager", Initialize),
        new("PrefabManager", Initialize),
        new("AssetBundleManager", PreInitialize),
        new("AssetManager", PreInitialize),
    ];

    /// <summary>
    /// Runs once the loading view is prepared and the first background is gone. GameManager
    /// schedules local notifications right after this list, so NotificationManager has to have its
    /// step here and not in Game.
    /// </summary>
    public static readonly ManagerAction[] Device =
    [
        new("PerformanceManager", PreInitialize),
        new("NotificationManager", PreInitialize),
    ];

    /// <summary>The session first, the view last; every configuration before any state.</summary>
    public static readonly ManagerAction[] Game =
    [
        new("SessionManager", PreInitialize),
        new("SessionManager", Initialize, trackStat: true),
        new("ExperimentManager", PreInitialize),
        new("ExperimentManager", Initialize, trackStat: true),
        new("AssetBundleManager", Initialize, trackStat: true),
        new("AssetManager", Initialize),
        new("UserEventManager", PreInitialize),
        new("UserEventManager", Initialize),
        .. All(
            PreInitialize, null,
            "UserManager", "StatisticManager", "LeaderboardManager", "AdPlatformManager", "RewardVideoManager", "OfferWallManager",
            "AdHocRewardManager", "TraitManager", "ResourceManager", "PrestigeManager", "InvestmentManager", "WorkerManager",
            "AbilityManager", "TutorialManager", "TrophyManager", "ItemManager", "IAPManager", "SubscriptionManager", "ShopManager",
            "CraftingManager", "LootManager", "GachaBoxManager", "ProgressionLeaderboardManager", "IdleManager", "RatingsManager",
            "QuestItemManager"),
        new("UserManager", Initialize, trackStat: true),
        .. All(
            Initialize, null,
            "StatisticManager", "LeaderboardManager", "AdPlatformManager", "RewardVideoManager", "OfferWallManager",
            "AdHocRewardManager", "TraitManager", "ResourceManager", "PrestigeManager", "InvestmentManager", "WorkerManager",
            "AbilityManager", "TutorialManager", "TrophyManager", "ItemManager"),
        new("IAPManager", Initialize, trackStat: true),
        .. All(
            Initialize, null,
            "SubscriptionManager", "ShopManager", "CraftingManager", "LootManager", "GachaBoxManager",
            "ProgressionLeaderboardManager", "IdleManager", "GameNewsManager", "GameHelpManager", "InboxManager", "NewsManager",
            "ParticleSystemManager", "AudioManager", "QuestItemManager", "HomebaseManager", "ExpeditionManager"),
        new("ViewManager", Initialize, trackStat: true),
    ];

    /// <summary>
    /// Put in front of SoftRestart only when a new login is asked for. SoftRestart has no
    /// SessionManager step of its own, so without this one the session is kept.
    /// </summary>
    public static readonly ManagerAction[] SessionReset = [new("SessionManager", Reset)];

    /// <summary>
    /// Run by a hard restart that updates the downloaded content, after the view is down and before
    /// the new scene is loaded. Other hard restarts skip it.
    /// </summary>
    public static readonly ManagerAction[] ContentReset = [new("AssetBundleManager", Reset)];

    /// <summary>Every manager drops its state and builds it anew.</summary>
    public static readonly ManagerAction[] SoftRestart =
    [
        .. All(Reset, false, "TraitManager", "InvestmentManager"),
        new("LogManager", Reset),
        .. All(
            Reset, true,
            "UserEventManager", "UserManager", "LeaderboardManager", "RewardVideoManager", "OfferWallManager", "AdHocRewardManager",
            "TraitManager", "ResourceManager", "PrestigeManager", "InvestmentManager", "WorkerManager", "AbilityManager",
            "TutorialManager", "TrophyManager", "SubscriptionManager", "ItemManager", "QuestItemManager", "ShopManager",
            "CraftingManager", "LootManager", "GachaBoxManager", "ProgressionLeaderboardManager", "IdleManager", "ViewManager"),
    ];

    /// <summary>Every manager reads the settings of the new mode, then builds its state from them.</summary>
    public static readonly ManagerAction[] SwitchMode =
    [
        new("SessionManager", PreInitialize),
        new("TutorialManager", PreInitialize),
        new("SessionManager", Initialize, trackStat: true),
        .. All(
            Reset, false,
            "LeaderboardManager", "RewardVideoManager", "AdHocRewardManager", "TraitManager", "ResourceManager", "PrestigeManager",
            "InvestmentManager", "WorkerManager", "AbilityManager", "TrophyManager", "SubscriptionManager", "ItemManager",
            "ShopManager", "CraftingManager", "LootManager", "GachaBoxManager", "ProgressionLeaderboardManager", "QuestItemManager"),
        new("LogManager", Reset),
        .. All(
            Reset, true,
            "UserEventManager", "UserManager", "LeaderboardManager", "RewardVideoManager", "AdHocRewardManager", "TraitManager",
            "ResourceManager", "PrestigeManager", "InvestmentManager", "WorkerManager", "AbilityManager", "TutorialManager",
            "TrophyManager", "SubscriptionManager", "ItemManager", "ShopManager", "CraftingManager", "LootManager",
            "GachaBoxManager", "ProgressionLeaderboardManager", "IdleManager", "ViewManager"),
    ];

    /// <summary>
    /// Built on each call because the flag differs: false on the way to a timed event, true by
    /// default elsewhere. The enum value needs its full name here, since plain PreReset would mean
    /// this method.
    /// </summary>
    public static ManagerAction[] PreReset(bool useDefaultBackground) =>
        [new("ViewManager", ManagerMethodName.PreReset, useDefaultBackground)];

    /// <summary>
    /// Makes one step per name, in the order given: All(Reset, false, "TraitManager",
    /// "InvestmentManager") calls Reset(false) on the first, then on the second. The flag also
    /// picks the overload: null finds only a method without parameters, true or false only one that
    /// takes a single bool. trackStat stays false, so a manager whose loading time is to be
    /// recorded needs an entry of its own between two calls, as UserManager and IAPManager have in
    /// Game.
    /// </summary>
    private static IEnumerable<ManagerAction> All(ManagerMethodName methodName, bool? methodParameter, params string[] managerTypes) =>
        managerTypes.Select(managerType => new ManagerAction(managerType, methodName, methodParameter));
}
