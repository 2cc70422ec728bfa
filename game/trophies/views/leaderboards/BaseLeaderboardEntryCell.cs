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
            positionText?.Text = "0";
            return;
        }
        SetText(nameText, data.displayName);
        SetText(positionText, data.position.ToString());
        SetSprite(backgroundImage, positionBackgroundSprites?.ElementAtOrDefault(data.position - 1) ?? defaultPositionBackgroundSprite);
        var medal = positionSprites?.ElementAtOrDefault(data.position - 1);
        positionContainer?.SetActive(medal != null);
        if (medal != null)
            SetSprite(positionIcon, medal);
        highlight?.SetActive(isCurrentUser);
        if (isCurrentUser)
            Highlight();
    }

    protected virtual void Highlight()
    {
        SetColor(nameText, highlightColor);
        SetColor(positionText, highlightColor);
    }
}
