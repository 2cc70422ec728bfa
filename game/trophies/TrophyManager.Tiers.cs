using Moonforge.Hud;
using Moonforge.Platform;
using Moonforge.Views;

namespace Moonforge.Trophies;

/// <summary>Notices what the player has reached.</summary>
public sealed partial class TrophyManager
{
    /// <summary>Looks at all trophies of a type, pays those that pay by themselves, and counts them anew.</summary>
    public void UpdateAchievedTiers(string trophyType)
    {
        if (GetTrophyConfigsByType(trophyType) is not { } trophyConfigs)
            return;
        var (achieved, claimed, max) = (0, 0, 0);
        foreach (var trophyConfig in trophyConfigs)
        {
            if (!IsOffered(trophyConfig))
                continue;
            while (TryUpdateAchievedTier(trophyConfig)) { }
            if (trophyConfig.IsAutoClaim())
                ClaimAll(trophyConfig, () => SetNewTrophy(trophyConfig.GetName(), true));
            achieved += GetAchievedTier(trophyConfig.GetName(), trophyType);
            claimed += GetClaimedTier(trophyConfig.GetName(), trophyType);
            max += trophyConfig.GetMaxTier();
        }
        SetAchievedTrophyCount(trophyType, achieved);
        SetClaimedTrophyCount(trophyType, claimed);
        SetMaxTrophyCount(trophyType, max);
        trophiesUpdatedEvent.Raise(trophyType);
    }

    /// <summary>Moves on by one tier if its objective is met.</summary>
    public bool TryUpdateAchievedTier(ITrophyConfig? trophyConfig)
    {
        if (trophyConfig == null)
            return false;
        var (trophyName, trophyType) = (trophyConfig.GetName(), trophyConfig.GetTrophyType());
        if (IsCompleted(trophyName, trophyType) || !IsOffered(trophyConfig) || (trophyType == TrophyType.DAILY && (!IsDailyUnlocked() || IsDayOver())))
            return false;
        var tier = GetAchievedTier(trophyName, trophyType) + 1;
        if (GetTrophyObjective(trophyName, tier)?.Check() != true)
            return false;
        SetAchievedTier(trophyName, trophyType, tier);
        EnqueueToaster(trophyConfig);
        return true;
    }

    public void SetAchievedTier(string trophyName, string trophyType, int tier)
    {
        if (GetTrophy(trophyName, trophyType, createIfEmpty: true) is not { } trophy)
            return;
        trophy.achievedTier = tier;
        if (trophyType == TrophyType.QUEST)
            AnalyticsHelper.TrackQuestEvent("TaskAchieved", GetTrophyConfig(trophyName) as BaseQuestTrophyConfig);
    }

    /// <summary>Tells the player of the tier that was reached.</summary>
    public void EnqueueToaster(ITrophyConfig trophyConfig)
    {
        if (GetTrophy(trophyConfig.GetName(), trophyConfig.GetTrophyType()) is not { } trophy)
            return;
        var title = trophyConfig.GetToasterTitle(trophy.achievedTier, trophy);
        var description = trophyConfig.GetToasterDescription(trophy.achievedTier, trophy);
        if (string.IsNullOrEmpty(title) || string.IsNullOrEmpty(description))
            return;
        ViewManager.instance.EnqueueToaster(new ToasterWindow.Options
        {
            title = title,
            description = description,
            sprite = GetTrophyIconSprite(trophyConfig.GetName(), trophy.achievedTier),
            isOutdated = () => !trophyConfig.IsAutoClaim() && !HasUnclaimedRewards(trophyConfig.GetName(), trophyConfig.GetTrophyType()),
        });
    }
}
