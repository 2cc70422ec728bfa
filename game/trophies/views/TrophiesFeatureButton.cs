using Moonforge.Hud;
using Moonforge.Views;

namespace Moonforge.Trophies;

/// <summary>The way to the achievements or to the tasks of the day.</summary>
public sealed class TrophiesFeatureButton : BaseFeatureButton
{
    /// <summary>See <see cref="TrophyType"/>.</summary>
    public string trophyType = TrophyType.TROPHY;

    public override bool IsVisible() => trophyType != TrophyType.DAILY || TrophyManager.instance.IsDailyUnlocked();

    public override void OnFeatureButtonClick() => ViewManager.instance.StackDialog<TrophiesDialog>()?.Populate(trophyType);
}
