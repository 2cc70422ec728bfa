using Moonforge.Ads;
using Moonforge.Collections;
using Moonforge.Content;
using Moonforge.Core;
using Moonforge.Economy;
using Moonforge.Engine.Window;
using Moonforge.Hud;
using Moonforge.LiveOps;
using Moonforge.Platform;
using Moonforge.Prestige;
using Moonforge.Production;
using Moonforge.Purchases;
using Moonforge.Session;
using Moonforge.Shop;
using Moonforge.Trophies;
using Moonforge.Tutorials;
using Moonforge.Views;
using Moonforge.Workers;

namespace Moonforge.Gallery;

/// <summary>Dialogs with something in them, for scripts to open, and the way to close them.</summary>
internal static class SampleDialogs
{
    private static readonly List<IReward> s_rewards =
    [
        new ResourceReward { resourceName = "Points", amount = 1_842_000 },
        new ResourceReward { resourceName = "Workers", amount = 120 },
        new ResourceReward { resourceName = "Premium", amount = 5 },
    ];

    public static IReadOnlyDictionary<string, Action> All { get; } = new Dictionary<string, Action>
    {
        ["confirm"] = () => DialogHelper.DisplayConfirmDialog(new()
        {
            titleText = Text("AlertTitle_AppDown"),
            messageText = Text("AlertMessage_AppDown"),
            cancelButtonVisible = true,
            closeButtonVisible = true,
        }),
        ["alert"] = () => DialogHelper.DisplayAlertDialog("ConnectionError"),
        ["narrator"] = () => DialogHelper.DisplayNarratorAlertDialog(Text("AlertMessage_AppDown")),
        ["rewards"] = () => DialogHelper.DisplayRewardConfirmDialog(new() { rewards = s_rewards, messageText = Text("AlertMessage_AppDown") }),
        ["chest"] = OpenChest,
        ["many"] = OpenManyRewards,
        ["menu"] = () => ViewManager.instance.GetGameboardPanel()!.bottomHUDPanel!.bottomPanelInstance!.ToggleMenu(),
        ["moth"] = () => ViewManager.instance.AddFlyoverDoobers("AdHoc_Pigeon", 1, offerConfig: null),
        ["film"] = () => RewardVideoManager.instance.TryDisplayRewardVideo("SparksVideo", null),
        ["favours"] = () => AdPlatformManager.instance.ShowOfferWall("Gallery"),
        ["trade"] = () => WorkerManager.instance.ModifyWorkerCards("Nell", 80),
        ["shift"] = () => DialogHelper.DisplayStackableAdsDialog(),
        ["received"] = () => RewardMessages.Announce(s_rewards),
        ["name"] = () => SessionManager.instance.DisplayUpdateDisplayNameConfirmationDialog(),
        ["account"] = () => PivoraManager.instance.ShowRegistrationBox(),
        ["rating"] = () => RatingsManager.instance.TryShowRatingsDialog(),
        ["shop"] = () => DeepLinkHelper.LoadShopScreen(),
        ["hours"] = () => DeepLinkHelper.LoadShopScreen(ShopCategory.TIME_WARP),
        ["starglass"] = () => DeepLinkHelper.LoadShopScreen(ShopCategory.PREMIUM),
        ["subscriptions"] = () => DeepLinkHelper.LoadShopScreen(ShopCategory.SUBSCRIPTION),
        ["buy"] = () => Buy("VaultKey"),
        ["buychest"] = () => Buy("TowerChest"),
        ["buyhand"] = () => Buy(ShopManager.instance.GetShopItemConfigsOfType<SmartWorkerCardShopItemConfig>()[0].name),
        ["missing"] = OpenMissing,
        ["short"] = () => ShopManager.instance.DisplayNotEnoughResources(new ResourceCost { resourceName = "Premium", amount = 400 }, null, null),
        ["bought"] = () => DialogHelper.DisplayPurchaseCompletedConfirmDialog("PurchasesProcessed", s_rewards),
        ["gained"] = () => ViewManager.instance.StackDialog<TimeWarpCompleteNarratorDialog>()?.Populate(
            7200, new() { ["Points"] = 1_842_000, ["Workers"] = 12 }, ShopManager.instance.GetShopItemConfig("TwoHours") as TimeWarpShopItemConfig),
        ["ahead"] = () => DialogHelper.DisplayTimeWarpDialog(ShopManager.instance.GetShopItemConfig("TwoHours") as TimeWarpShopItemConfig),
        ["pack"] = () => DialogHelper.DisplayPackRewardsPreviewDialog(LootManager.instance.GetPackRewardsWithName("TowerChest")),
        ["filmpass"] = () => DialogHelper.DisplaySubscriptionCategoryInterstitialDialog("Gallery", subscriptionGroupsToShow: [SubscriptionGroupName.SKIP_ADS]),
        ["store"] = () => IAPManager.instance.Purchase("StarglassPouch", "Gallery", callback: null),
        ["milk"] = () => IAPManager.instance.Purchase("MilkRound", "Gallery", callback: null),
        ["months"] = () => Browser.Open(SubscriptionManager.instance.GetManageSubscriptionsUrl()),
        ["quests"] = () => OpenTrophies(TrophyType.QUEST),
        ["daily"] = () => OpenTrophies(TrophyType.DAILY),
        ["trophies"] = () => OpenTrophies(TrophyType.TROPHY),
        ["quest"] = OpenQuest,
        ["leaderboard"] = () => DialogHelper.DisplayProgressionLeaderboardDialog(),
        ["settings"] = () => ViewManager.instance.StackDialog<SettingsDialog>()?.Populate(),
        ["language"] = () => DialogHelper.DisplayLanguageSelectDialog(),
        ["mail"] = OpenMail,
        ["news"] = () => DialogHelper.DisplayNewsDialog([.. NewsManager.instance.messages, .. NewsManager.instance.crossPromotionMessages]),
        ["paper"] = () => ViewManager.instance.StackDialog<GameNewsDialog>()?.Populate(),
        ["help"] = () => DialogHelper.DisplayGameHelpDialog(GameHelpPage.WORKERS),
        ["market"] = () => UserEventManager.instance.DisplayDialog(),
        ["marketover"] = () => OpenResult(12, new ResourceReward { resourceName = "Premium", amount = 20 }),
        ["marketlost"] = () => OpenResult(0, reward: null),
        ["more"] = () => ViewManager.instance.LoadScreen<MoreScreen>(),
        ["map"] = OpenMap,
        ["yard"] = () => ViewManager.instance.LoadScreen<HomebaseScreen>(screen => ((HomebaseScreen)screen).Refresh()),
        ["house"] = FurnishYard,
        ["toast"] = () => ViewManager.instance.EnqueueToaster(new()
        {
            title = Text("ToasterTitle_trophy_unlocked"),
            description = Text("DialogTitle_RewardsConfirmDialog"),
            sprite = TrophyManager.instance.GetTrophyConfigsByType(TrophyType.TROPHY)![0].GetIconSprite(1, null),
        }),
        ["tooltip"] = () => ViewManager.instance.ShowTooltip(
            ViewManager.instance.canvasPanel!.Object, Text("AlertMessage_AppDown"), TooltipAlignment.Center),
        ["debug"] = OpenTools,
        ["timetravel"] = () => ViewManager.instance.StackDialog<TimeTravelDialog>()?.Populate(),
        ["device"] = () => ViewManager.instance.StackDialog<PlayerPrefsDialog>(),
        ["workshop"] = () => DialogHelper.DisplayInvestmentInfoDialog(InvestmentManager.instance.GetInvestmentConfig("GlassKiln")),
        ["unlock"] = () => DialogHelper.DisplayInvestmentUnlockDialog(InvestmentManager.instance.GetInvestmentConfig("MothGarden")),
        ["automation"] = () => ViewManager.instance.StackDialog<AutomationDialog>()?.Populate("LanternStall"),
        ["people"] = OpenPeople,
        ["worker"] = OpenWorker,
        ["train"] = () => (ViewManager.instance.activeDialog as WorkerInfoDialog)?.OnLevelUpClick(),
        ["newcomer"] = OpenNewcomer,
        ["learned"] = () => DialogHelper.DisplayWorkerUpgradeDialog(WorkerManager.instance.GetWorkerConfig("Nell")),
        ["workbench"] = () => OpenWorkbench(0),
        ["boosts"] = () => OpenWorkbench(1),
        ["vault"] = () => OpenWorkbench(2),
        ["calendar"] = () => OpenCalendar(missed: -1, today: 0),
        ["missed"] = () => OpenCalendar(missed: 2, today: 3),
        ["lit"] = () => OpenCalendar(missed: -1, today: 6, courses: 4),
        ["week"] = () => DialogHelper.DisplayMilestoneInfoDialog(),
        ["misses"] = () => DialogHelper.DisplayStreakInfoDialog(),
        ["pockets"] = OpenPockets,
        ["ice"] = DialogHelper.CreateBarrierDialog,
        ["orbit"] = () => DialogHelper.DisplaySoftWallInfoDialog(),
        ["bonus"] = () => DialogHelper.DisplayDistrictMultiplierDialog(),
        ["night"] = () => IdleManager.instance.TryDisplayWelcomeBackDialog(new() { ["Points"] = 1_842_000, ["Workers"] = 24 }, 29_520),
        ["minute"] = () => IdleManager.instance.TryDisplayWelcomeBackDialog(new() { ["Points"] = 0 }, 60),
        ["comic"] = () => DialogHelper.DisplayComicDialog<ComicDialog>(new()),
        ["comictwo"] = () => DialogHelper.DisplayComicDialog<ComicTwoDialog>(new()),
        ["speech"] = OpenSpeech,
        ["busy"] = () => DialogHelper.DisplayLoadingDialog(),
        ["close"] = () => ViewManager.instance.activeDialog?.Close(),
    };

    /// <summary>One speaks, and another one answers.</summary>
    private static void OpenSpeech() => DialogHelper.DisplayNarratorDialog(new()
    {
        message = Text("TutorialMessage_FTUEShop_1"),
        narratorOptions = CommonNarrator.TAVIK_HAPPY,
    })?.Queue(Text("TutorialMessage_FTUEShop_2"), CommonNarrator.DORVAN_NEUTRAL);

    private static void OpenTrophies(string trophyType) => ViewManager.instance.StackDialog<TrophiesDialog>()?.Populate(trophyType);

    private static void OpenQuest()
    {
        var trophies = TrophyManager.instance;
        trophies.SetAchievedTier("Crater01_02", TrophyType.QUEST, 1);
        ViewManager.instance.StackDialog<QuestCompleteDialog>()?.Populate(trophies.GetTrophyConfig("Crater01_02")!, 1);
    }

    /// <summary>With somebody new and somebody known in it.</summary>
    private static void OpenChest()
    {
        List<IReward> rewards =
        [
            .. s_rewards,
            new WorkerCardReward { workerName = "Nell", count = 4 },
            new WorkerCardReward { workerName = "Selene", count = 2 },
            new WorkerCardReward { workerName = "Maren", count = 1 },
        ];
        RewardHelper.ApplyRewards([rewards[^3]]);
        RewardHelper.ApplyRewards(rewards);
        DialogHelper.DisplayRewardConfirmDialog(new() { rewards = rewards, chestPrefab = PrefabManager.instance.GetPrefab("ChestLegendary") });
    }

    /// <summary>More than fit on the screen at once.</summary>
    private static void OpenManyRewards() => DialogHelper.DisplayRewardConfirmDialog(new()
    {
        rewards = [.. s_rewards, .. WorkerManager.instance.workerConfigs.Take(12).Select(worker => new WorkerCardReward { workerName = worker.name, count = 2 })],
        chestPrefab = PrefabManager.instance.GetPrefab("ChestLegendary"),
    });

    /// <summary>They answer only in development.</summary>
    private static void OpenTools()
    {
        EnvironmentManager.instance.config!["DevelopmentMode"] = true;
        ViewManager.instance.StackDialog<DebugDialog>()?.Populate();
    }

    /// <summary>Two craters further than when it was last looked at.</summary>
    private static void OpenMap()
    {
        UserManager.instance.GetUser()!.prestigeModel!.prestigeLevel = 6;
        PrestigeManager.instance.RefreshActiveLevel();
        ViewManager.instance.LoadScreen<WorldMapScreen>(screen =>
        {
            ((WorldMapScreen)screen).SetFurthestPrestigeLevel(4);
            ((WorldMapScreen)screen).Refresh();
        });
    }

    /// <summary>Everything in the yard is the player's, and the dearest thing stands on each place.</summary>
    private static void FurnishYard()
    {
        foreach (var slot in HomebaseManager.instance.config!.slots!)
        {
            HomebaseManager.instance.AddSlotModel(slot.slotId, [.. slot.items!.Select(item => item.itemId!)]);
            HomebaseManager.instance.SetItemOnSlot(slot.slotId, slot.items![^1].itemId!);
            HomebaseManager.instance.SetSlotFirstClicked(slot.slotId, true);
        }
    }

    /// <summary>Some have learned a lot, some can learn more, some are new, and others haven't come yet.</summary>
    private static void OpenPeople()
    {
        var workers = WorkerManager.instance;
        foreach (var (worker, place) in workers.workerConfigs.Select((worker, place) => (worker, place)).Where(pair => pair.place % 5 != 4))
        {
            workers.ModifyWorkerCards(worker.name, 1 + place * 7 % 6);
            workers.SetWorkerLevel(worker.name, Math.Min(workers.GetLevelCap(), 1 + place * 5 % 4));
        }
        workers.ClearUnseenWorkers();
        workers.AddUnseenWorker("Bram");
        workers.AddUnseenWorker("Isolde");
        ResourceManager.instance.ModifyResourceAmount("Workers", 120);
        ViewManager.instance.LoadScreen<WorkerScreen>();
    }

    /// <summary>Somebody who can learn more.</summary>
    private static void OpenWorker()
    {
        WorkerManager.instance.ModifyWorkerCards("Corvin", 5);
        ResourceManager.instance.ModifyResourceAmount("Workers", 500);
        DialogHelper.DisplayWorkerInfoDialog(WorkerManager.instance.GetWorkerConfig("Corvin"));
    }

    /// <summary>What somebody needs for the next level.</summary>
    private static void OpenMissing()
    {
        WorkerManager.instance.ModifyWorkerCards("Corvin", 1);
        DialogHelper.DisplayWorkerInfoDialog(WorkerManager.instance.GetWorkerConfig("Corvin"))?.OnLevelUpClick();
    }

    private static void Buy(string? item) =>
        ShopManager.instance.PurchaseShopItem(ShopManager.instance.GetShopItemConfig(item), context: "Gallery", showPopup: true);

    /// <summary>With something for each of its pages.</summary>
    private static void OpenWorkbench(int page)
    {
        foreach (var (resource, amount) in new[] { ("CraftingToken", 82), ("UpgradeToken", 4), ("LootBoxToken", 12), ("LeaderboardToken", 20) })
            ResourceManager.instance.ModifyResourceAmount(resource, amount);
        if (CraftingManager.instance.GetCraftingRecipeConfig("BetterPorterLodge", suppressDebugLog: true) is { } recipe)
            CraftingManager.instance.CraftRecipe(recipe, 1);
        new CraftingFeatureButton().OnFeatureButtonClick();
        (ViewManager.instance.activeDialog as EventCraftingDialog)?.pageScroller?.GoTo(page);
    }

    /// <summary>Some days into a week, of which all but one were taken.</summary>
    /// <param name="courses">So many weeks have a second gift.</param>
    private static void OpenCalendar(int missed, int today, int courses = 0)
    {
        ExpeditionManager.instance.UpdateModel();
        var model = ExpeditionManager.instance.GetExpeditionModel()!;
        (model.enabled, model.boostDuration) = (true, courses);
        var week = ExpeditionManager.instance.GetCurrentCourse()!;
        week.startDate -= today * TimeUtil.SECONDS_PER_DAY;
        for (var day = 0; day < today; day++)
            (week.days[day].claimedReward, week.days[day].state) = day == missed ? (false, DayModel.State.Missed) : (true, DayModel.State.Claimed);
        week.days.ForEach(day => day.claimedPremiumReward = day.claimedReward && courses > 0);
        DialogHelper.DisplayExpeditionDialog();
    }

    /// <summary>Two subscriptions, one of which has a gift, and some things.</summary>
    private static void OpenPockets()
    {
        foreach (var subscription in SubscriptionManager.instance.GetSubscriptionConfigs())
        {
            IAPPlatformManager.instance.currentSubscriptionInfosByProductId[subscription.GetProductId()!] =
                new() { isSubscribed = true, isAutoRenewing = true, expireDate = DateTime.UtcNow.AddDays(30) };
            SubscriptionManager.instance.StartSubscription(subscription);
        }
        SubscriptionManager.instance.GetSubscription("MilkRound")!.startTime -= TimeUtil.SECONDS_PER_DAY;
        foreach (var (item, count) in new[] { ("NamePlate", 1), ("LuckyRivet", 3), ("RulfinsFlask", 1) })
            ItemManager.instance.AddItem(item, count);
        new InventoryFeatureButton().OnFeatureButtonClick();
    }

    private static void OpenNewcomer()
    {
        WorkerManager.instance.ModifyWorkerCards("Sabela", 1);
        DialogHelper.DisplayWorkerUnlockDialog(WorkerManager.instance.GetWorkerConfig("Sabela"));
    }

    private static void OpenMail()
    {
        foreach (var reward in s_rewards)
            new InboxReward { reward = reward, prefab = "ChestCommon" }.Apply(1, displayMessage: false, null, 0);
        ViewManager.instance.StackDialog<InboxDialog>()?.Populate();
    }

    private static void OpenResult(int position, IReward? reward) => DialogHelper.DisplayUserEventCompleteDialog(new()
    {
        schedule = UserEventManager.instance.GetScheduleConfig("001;lantern_event"),
        leaderboardPosition = position,
        leaderboardTier = position == 0 ? 0 : 4,
        leaderboardReward = reward,
        convertedResources = [new("CraftingToken", 62, 15), new("Workers", 1240, 248)],
    });

    private static string Text(string key) => LocalizationManager.instance.GetText(key);
}
