using Halvix;
using Moonforge.Content;
using Moonforge.Engine.Assets;
using Moonforge.Engine.Drawing;
using Moonforge.Engine.Text;

namespace Moonforge.Trophies;

/// <summary>The player's place on the leaderboard and what it pays, wherever that is shown.</summary>
internal static class LeaderboardStanding
{
    private static ProgressionLeaderboardManager leaderboard => ProgressionLeaderboardManager.instance;

    /// <param name="text">The place.</param>
    /// <param name="icon">The badge around it.</param>
    /// <param name="sprites">The badges of the first places.</param>
    /// <param name="defaultSprite">That of all others.</param>
    public static void ShowPosition(Label? text, Image? icon, List<Sprite>? sprites, Sprite? defaultSprite)
    {
        var position = leaderboard.GetCurrentPosition();
        var texts = LocalizationManager.instance;
        text?.Text = texts.GetPrefixedText("ProgressionLeaderboardDialog_", "Position", new Dictionary<string, string>
        {
            ["position"] = position < 1 ? texts.GetText("ProgressionLeaderboardDialog_NoPosition") : StringUtil.FormatInt(position),
        });
        if ((sprites?.ElementAtOrDefault(position - 1) ?? defaultSprite) is { } sprite)
            icon?.Sprite = sprite;
    }

    public static void ShowCurrentTier(ProgressionLeaderboardTierCell? cell)
    {
        var tier = leaderboard.GetCurrentTier();
        var tierConfig = leaderboard.config?.hasTierRewards == true ? leaderboard.GetTierConfig(tier) : null;
        cell?.SetActive(tierConfig != null);
        if (tierConfig != null)
            cell?.Populate(new(tier - 1, tierConfig));
    }
}
