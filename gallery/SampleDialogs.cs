using Moonforge.Content;
using Moonforge.Economy;
using Moonforge.Hud;
using Moonforge.Platform;
using Moonforge.Prestige;
using Moonforge.Session;
using Moonforge.Trophies;
using Moonforge.Views;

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
        ["rewards"] = () => DialogHelper.DisplayRewardConfirmDialog(new() { rewards = s_rewards }),
        ["received"] = () => RewardMessages.Announce(s_rewards),
        ["name"] = () => SessionManager.instance.DisplayUpdateDisplayNameConfirmationDialog(),
        ["account"] = () => PivoraManager.instance.ShowRegistrationBox(),
        ["quests"] = () => OpenTrophies(TrophyType.QUEST),
        ["daily"] = () => OpenTrophies(TrophyType.DAILY),
        ["trophies"] = () => OpenTrophies(TrophyType.TROPHY),
        ["quest"] = () => ViewManager.instance.StackDialog<QuestCompleteDialog>()?.Populate(TrophyManager.instance.GetTrophyConfig("Crater01_01")!, 1),
        ["leaderboard"] = () => DialogHelper.DisplayProgressionLeaderboardDialog(),
        ["settings"] = () => ViewManager.instance.StackDialog<SettingsDialog>()?.Populate(),
        ["language"] = () => DialogHelper.DisplayLanguageSelectDialog(),
        ["more"] = () => ViewManager.instance.LoadScreen<MoreScreen>(),
        ["map"] = OpenMap,
        ["toast"] = () => ViewManager.instance.EnqueueToaster(new()
        {
            title = Text("ToasterTitle_trophy_unlocked"),
            description = Text("DialogTitle_RewardsConfirmDialog"),
            sprite = TrophyManager.instance.GetTrophyConfigsByType(TrophyType.TROPHY)![0].GetIconSprite(1, null),
        }),
        ["tooltip"] = () => ViewManager.instance.ShowTooltip(
            ViewManager.instance.canvasPanel!.Object, Text("AlertMessage_AppDown"), TooltipAlignment.Center),
        ["debug"] = () => ViewManager.instance.StackDialog<DebugDialog>()?.Populate(),
        ["busy"] = () => DialogHelper.DisplayLoadingDialog(),
        ["close"] = () => ViewManager.instance.activeDialog?.Close(),
    };

    private static void OpenTrophies(string trophyType) => ViewManager.instance.StackDialog<TrophiesDialog>()?.Populate(trophyType);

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

    private static string Text(string key) => LocalizationManager.instance.GetText(key);
}
