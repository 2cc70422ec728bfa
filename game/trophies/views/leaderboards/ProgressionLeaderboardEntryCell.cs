using Halvix;
using Moonforge.Content;
using Moonforge.Economy;
using Moonforge.Engine.Drawing;
using Moonforge.Engine.Text;
using Moonforge.Engine.UI;
using Moonforge.Platform;
using Moonforge.Session;
using Moonforge.Tutorials;

namespace Moonforge.Trophies;

/// <summary>A row with the player's tokens. Guests learn here how to get a name of their own.</summary>
public sealed class ProgressionLeaderboardEntryCell : BaseLeaderboardEntryCell
{
    public Image? scoreIcon;
    public Label? scoreText;
    public Button? qiroSignInfoButton;

    public override void Populate(LeaderboardEntryModel data)
    {
        base.Populate(data);
        scoreIcon?.Sprite = SpriteManager.instance.GetResourceIcon(ResourceName.LEADERBOARD_TOKEN);
        var score = string.IsNullOrEmpty(data.playFabId) ? 0 : ProgressionLeaderboardManager.instance.GetScore(data);
        // The fraction is the time, no part of a token.
        scoreText?.Text = StringUtil.Abbreviate(Math.Floor(score));
        qiroSignInfoButton?.Object.SetActive(isCurrentUser && PivoraManager.instance.isGuest);
    }

    /// <summary>Where no tutorial explains it, the invitation to sign in has to do.</summary>
    public void OnQiroSignInfoButtonClicked()
    {
        if (TutorialManager.instance.TryTriggerTutorial("TutorialName_QiroSignLeaderboardTutorial") == null)
            SessionManager.instance.DisplayUpdateDisplayNameConfirmationDialog();
    }

    protected override void Highlight()
    {
        base.Highlight();
        SetColor(scoreText, highlightColor);
    }
}
