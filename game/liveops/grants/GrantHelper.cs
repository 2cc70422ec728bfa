using Moonforge.Content;
using Moonforge.Core;
using Moonforge.Economy;
using Moonforge.Platform;
using Moonforge.Rules;
using Moonforge.Session;
using Moonforge.Tutorials;
using Moonforge.Views;

namespace Moonforge.LiveOps;

/// <summary>Hands over the presents that a player is due, one after another.</summary>
public static class GrantHelper
{
    private const string GRANT_CONFIRM_DIALOG = "GrantConfirmDialog";

    public static GrantsConfig? GetConfig() => ConfigManager.instance.GetConfig<GrantsConfig>(suppressError: true);

    public static bool IsEnabled() => PrerequisiteHelper.CheckPrerequisites(GetConfig()?.prereqs);

    /// <summary>True when there was a present.</summary>
    public static bool TryGrantUser()
    {
        var grant = IsEnabled() ? GetConfig()?.grants?.Find(IsDue) : null;
        if (grant == null)
            return false;
        var transaction = new EconomyAnalyticsEvent
        {
            type = grant.name,
            context = GRANT_CONFIRM_DIALOG,
            summary = RewardHelper.SummarizeRewards(grant.rewards),
        };
        RewardHelper.ApplyRewards(grant.rewards, displayMessages: true);
        UserManager.instance.SetTimer(grant.name!, TimeManager.instance.GetServerTime());
        SessionManager.instance.SaveUser();
        AnalyticsHelper.TrackEvent(transaction);
        Announce(grant);
        return true;
    }

    private static bool IsDue(GrantConfig? grant) => !string.IsNullOrEmpty(grant?.name)
        && PrerequisiteHelper.CheckPrerequisites(grant.prereqs)
        && grant.rewards?.Exists(reward => reward != null) == true;

    private static void Announce(GrantConfig grant)
    {
        var options = new NarratorConfirmDialog.Options
        {
            messageText = LocalizationManager.instance.GetPrefixedText(
                "GrantMessage_", grant.name, new Dictionary<string, string> { ["rewards"] = RewardHelper.LocalizeRewards(grant.rewards) }),
            narratorOptions = grant.narrator ?? CommonNarrator.DEFAULT_HAPPY,
            forceClose = true,
            acceptButtonCallback = () =>
            {
                Track(AnalyticsHelper.NAV_ACTION_CLICKED);
                TryGrantUser();
            },
        };
        // Some rewards tell of themselves. They wait until it was said where they come from.
        DialogHelper.DisplayNarratorAlertDialog(options, hideCurrentDialog: true);
        Track(AnalyticsHelper.NAV_ACTION_IMPRESSION);

        void Track(string result) => AnalyticsHelper.TrackNavActionEvent(GRANT_CONFIRM_DIALOG, grant.name, null, result);
    }
}
