using Moonforge.Core;
using Moonforge.Hud;
using Moonforge.Views;

namespace Moonforge.Trophies;

/// <summary>The way to an event's leaderboard. That of the town stands beside the orbit's clock.</summary>
public sealed class LeaderboardFeatureButton : BaseFeatureButton
{
    public override bool IsVisible() =>
        GameManager.instance.gameMode == GameMode.UserEvent && ProgressionLeaderboardManager.instance.IsEnabledAndUnlocked();

    public override void OnFeatureButtonClick() => DialogHelper.DisplayProgressionLeaderboardDialog();
}
