using Moonforge.Content;
using Moonforge.Core;
using Moonforge.Engine.Assets;
using Moonforge.Engine.Drawing;
using Moonforge.Engine.Text;
using Moonforge.LiveOps;
using Moonforge.Trophies;

namespace Moonforge.Collections;

/// <summary>How long the event goes on, the player's place there, and what it pays.</summary>
public sealed partial class EventCraftingDialog
{
    /// <summary>All of it. In town there is no event.</summary>
    public SceneObject? standing;

    public Label? timerText;
    public Image? positionIcon;
    public Label? positionText;

    /// <summary>Those of the first places.</summary>
    public List<Sprite>? positionSprites;

    public Sprite? defaultPositionSprite;
    public ProgressionLeaderboardTierCell? currentTierCell;

    private void RefreshStanding()
    {
        var isEvent = GameManager.instance.gameMode == GameMode.UserEvent;
        standing?.SetActive(isEvent);
        if (!isEvent)
            return;
        RefreshTimeLeft();
        LeaderboardStanding.ShowPosition(positionText, positionIcon, positionSprites, defaultPositionSprite);
        LeaderboardStanding.ShowCurrentTier(currentTierCell);
    }

    private void RefreshTimeLeft()
    {
        if (UserEventManager.instance.GetEligibleScheduleConfig() is not { } schedule)
            return;
        var texts = LocalizationManager.instance;
        timerText?.Text = texts.GetPrefixedText("InfoMessage_", "UserInfoDialog_EventTimeRemaining")
            + ": \n" + texts.FormatTime(schedule.GetTimeLeftToEnd());
    }
}
