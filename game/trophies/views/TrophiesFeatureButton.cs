using Moonforge.Hud;
using Moonforge.Views;

namespace Moonforge.Trophies;

/// <summary>The way to the achievements or to the tasks of the day.</summary>
public sealed class TrophiesFeatureButton : BaseFeatureButton
{
    /// <summary>See <see cref="TrophyType"/>.</summary>
    public string trophyType = TrophyType.TROPHY;

    private bool hasTrophies => TrophyManager.instance.HasTrophies(trophyType);

    public override bool IsVisible() =>
        trophyType == TrophyType.DAILY ? !hasTrophies || TrophyManager.instance.IsDailyUnlocked() : hasTrophies;

    /// <summary>An event has quests, but needn't have anything else to do: then one of the two leads there.</summary>
    public override void OnFeatureButtonClick() =>
        ViewManager.instance.StackDialog<TrophiesDialog>()?.Populate(hasTrophies ? trophyType : TrophyType.QUEST);
}
