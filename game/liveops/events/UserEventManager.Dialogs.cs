using Moonforge.Content;
using Moonforge.Core;
using Moonforge.Tutorials;
using Moonforge.Views;

namespace Moonforge.LiveOps;

/// <summary>How an event is spoken of.</summary>
public sealed partial class UserEventManager
{
    /// <summary>Tells of a run that is open, and leads there.</summary>
    private void DisplayInformation(UserEventScheduleConfig schedule) => DialogHelper.DisplayNarratorAcceptDialog(new()
    {
        titleText = GetTemplateOf(schedule)?.LocalizeName(),
        messageText = GetTemplateOf(schedule)?.LocalizeDescription(),
        narratorOptions = CommonNarrator.PROSPECTOR_NEUTRAL,
        acceptButtonCallback = () => GameManager.instance.StartSteps(GameManager.instance.SwitchModeToUserEvent(schedule.name!)),
    });

    private static void DisplayResult(UserEventResult result)
    {
        if (result.rewards.Count > 0)
        {
            DialogHelper.DisplayRewardConfirmDialog(new RewardsConfirmDialog.Options { rewards = result.rewards });
            return;
        }
        DialogHelper.DisplayNarratorAlertDialog(
            LocalizationManager.instance.GetPrefixedText("InfoMessage_", "UserEventCompleteDialog_NoLeaderboardReward"),
            CommonNarrator.PROSPECTOR_NEUTRAL);
    }
}
