using Moonforge.Content;
using Moonforge.Economy;
using Moonforge.Platform;
using Moonforge.Session;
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
        ["busy"] = () => DialogHelper.DisplayLoadingDialog(),
        ["close"] = () => ViewManager.instance.activeDialog?.Close(),
    };

    private static string Text(string key) => LocalizationManager.instance.GetText(key);
}
