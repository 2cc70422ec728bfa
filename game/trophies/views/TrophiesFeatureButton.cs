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

    /// <summary>
    /// An event has quests, but needn't have anything else to do: then one of the two leads there. So does the way to the
    /// day's tasks while only quests have something to collect.
    /// </summary>
    public override void OnFeatureButtonClick()
    {
        var trophies = TrophyManager.instance;
        var isQuestDone = trophyType == TrophyType.DAILY && !trophies.HasUnclaimedTrophies(trophyType) && trophies.HasUnclaimedTrophies(TrophyType.QUEST);
        ViewManager.instance.StackDialog<TrophiesDialog>()?.Populate(hasTrophies && !isQuestDone ? trophyType : TrophyType.QUEST);
    }
}
