using Moonforge.Economy;
using Moonforge.Platform;
using Moonforge.Session;
using Moonforge.Tutorials;
using Moonforge.Views;

namespace Moonforge.Gallery;

/// <summary>Dialogs with something in them, for scripts to open.</summary>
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
            titleText = "Start afresh?",
            messageText = "The town forgets everything that it has learned from you. Rulfin won't, but he will pretend.",
            cancelButtonVisible = true,
            closeButtonVisible = true,
        }),
        ["alert"] = () => DialogHelper.DisplayAlertDialog("ConnectionError"),
        ["narrator"] = () => DialogHelper.DisplayNarratorConfirmDialog(new()
        {
            titleText = "A name, please",
            messageText = "A keeper needs a name. Sign in, and the board shows yours.",
            narratorOptions = CommonNarrator.OSMER_HAPPY,
        }),
        ["rewards"] = () => DialogHelper.DisplayRewardConfirmDialog(new() { titleText = "Yours", rewards = s_rewards }),
        ["received"] = () => ViewManager.instance.StackDialog<RewardsNarratorDialog>()?.Populate(
            new()
            {
                titleText = "Unpacked",
                messageText = "Here you are. Don't spend it all on soup.",
                narratorOptions = CommonNarrator.GUSKO_NEUTRAL,
            },
            s_rewards),
        ["name"] = () => SessionManager.instance.DisplayUpdateDisplayNameConfirmationDialog(),
        ["account"] = () => PivoraManager.instance.ShowRegistrationBox(),
        ["busy"] = () => DialogHelper.DisplayLoadingDialog(),
    };
}
