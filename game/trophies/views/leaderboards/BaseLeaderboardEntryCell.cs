using Moonforge.Content;
using Moonforge.Engine.Assets;
using Moonforge.Engine.Drawing;
using Moonforge.Engine.Text;
using Moonforge.Engine.Values;
using Moonforge.Session;
using Moonforge.Views;

namespace Moonforge.Trophies;

/// <summary>A player's row on a leaderboard. The first places have pictures of their own.</summary>
public abstract class BaseLeaderboardEntryCell : BaseCell<LeaderboardEntryModel>
{
    /// <summary>Of who has no score yet.</summary>
    private const string NO_POSITION = "–";

    /// <summary>Of the player's own row.</summary>
    public Color highlightColor = Color.White;

    /// <summary>Shown on the player's own row.</summary>
    public SceneObject? highlight;

    public Image? backgroundImage;
    public List<Sprite>? positionBackgroundSprites;
    public Sprite? defaultPositionBackgroundSprite;
    public SceneObject? positionContainer;
    public Image? positionIcon;
    public List<Sprite>? positionSprites;
    public Label? positionText;
    public Label? nameText;

    protected bool isCurrentUser => data?.playFabId is { Length: > 0 } playFabId && playFabId == PlayFabManager.instance.playFabId;

    public override void Populate(LeaderboardEntryModel data)
    {
        base.Populate(data);
        if (string.IsNullOrEmpty(data.playFabId))
        {
            nameText?.Text = LocalizationManager.instance.GetPrefixedText("DisplayName_", "CurrentPlayer");
            nameText?.Color = highlightColor;
            positionText?.Text = NO_POSITION;
            return;
        }
        // The list may have been read before the player had a name.
        SetText(nameText, isCurrentUser
            ? DisplayNameHelper.GetLeaderboardDisplayName(SessionManager.instance.GetDisplayName(), data.playFabId)
            : data.displayName);
        SetText(positionText, data.position > 0 ? data.position.ToString() : NO_POSITION);
        SetSprite(backgroundImage, positionBackgroundSprites?.ElementAtOrDefault(data.position - 1) ?? defaultPositionBackgroundSprite);
        var medal = positionSprites?.ElementAtOrDefault(data.position - 1);
        positionContainer?.SetActive(medal != null);
        if (medal != null)
            SetSprite(positionIcon, medal);
        highlight?.SetActive(isCurrentUser);
        if (isCurrentUser)
            Highlight();
    }

    public override void Refresh()
    {
        if (data != null)
            Populate(data);
    }

    protected virtual void Highlight()
    {
        SetColor(nameText, highlightColor);
        SetColor(positionText, highlightColor);
    }
}
