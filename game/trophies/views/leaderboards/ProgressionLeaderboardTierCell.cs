using Halvix;
using Moonforge.Core;
using Moonforge.Engine.Assets;
using Moonforge.Engine.Drawing;
using Moonforge.Engine.Text;
using Moonforge.LiveOps;
using Moonforge.Views;

namespace Moonforge.Trophies;

/// <summary>What some places of a leaderboard pay.</summary>
public sealed class ProgressionLeaderboardTierCell : BaseCell<ProgressionLeaderboardTierCell.CellData>
{
    public RewardCell? rewardCell;
    public Label? label;
    public Label? description;
    public Image? background;
    public List<Sprite>? tierBackgroundSprites;
    public Sprite? defaultTierBackgroundSprite;

    public override void Populate(CellData data)
    {
        base.Populate(data);
        // What comes by mail says itself what it is.
        var letter = data.tier.reward as InboxReward;
        if (data.tier.reward is { } reward)
        {
            rewardCell?.Populate(reward);
            description?.Text = letter?.LocalizeCustomDescription() is { Length: > 0 } text ? text : reward.LocalizeName();
        }
        label?.Text = LocalizePlaces(data.tier) + (letter?.LocalizeCustomName() is { Length: > 0 } name ? ": " + name : "");
        if ((tierBackgroundSprites?.ElementAtOrDefault(data.tierIndex) ?? defaultTierBackgroundSprite) is { } sprite)
            SetSprite(background, sprite);
    }

    private static string LocalizePlaces(ProgressionLeaderboardTierConfig tier)
    {
        var (first, last) = (StringUtil.FormatInt(tier.minPosition), StringUtil.FormatInt(tier.maxPosition));
        return tier.maxPosition == int.MaxValue ? $"#{first}+" : first == last ? $"#{last}" : $"#{first}-{last}";
    }

    /// <summary>A tier with its place among those shown, counted from 0.</summary>
    public sealed record CellData(int tierIndex, ProgressionLeaderboardTierConfig tier) : ICellData
    {
        public string? GetId() => null;
    }
}
