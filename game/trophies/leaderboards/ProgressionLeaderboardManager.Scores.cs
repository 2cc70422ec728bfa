using Moonforge.Core;
using Moonforge.Economy;
using Moonforge.LiveOps;

namespace Moonforge.Trophies;

/// <summary>The tokens as a score, and back.</summary>
public sealed partial class ProgressionLeaderboardManager
{
    /// <summary>The tokens of an entry; the fraction says how soon they were there.</summary>
    public double GetScore(LeaderboardEntryModel? leaderboardEntry) => Unpack(leaderboardEntry, 0);

    public double GetCompletionTime(LeaderboardEntryModel? leaderboardEntry) => Unpack(leaderboardEntry, 1);

    public double GetCurrentScore() => GetScore(GetCurrentLeaderboardEntry());

    public BaseLeaderboardScore? EncryptScore(double newMaxScore, UserEventScheduleConfig? scheduleConfig = null)
    {
        var score = CreateLeaderboardScore(scheduleConfig);
        score?.decryptedValues.Add(newMaxScore);
        score?.Encrypt();
        return score;
    }

    public BaseLeaderboardScore? DecryptScore(double encryptedScore, UserEventScheduleConfig? scheduleConfig = null)
    {
        var score = CreateLeaderboardScore(scheduleConfig);
        score?.encryptedValue = encryptedScore;
        score?.Decrypt();
        return score;
    }

    /// <summary>A score of the leaderboard's class: that of a run of an event, else the present one.</summary>
    public BaseLeaderboardScore? CreateLeaderboardScore(UserEventScheduleConfig? scheduleConfig = null)
    {
        var scoreType = scheduleConfig == null ? config?.scoreType : scheduleConfig.GetProgressionLeaderboardScoreType();
        if (string.IsNullOrEmpty(scoreType))
            return null;
        var score = LeaderboardManager.CreateLeaderboardScore(scoreType);
        if (score is not EventProgressionLeaderboardScore eventScore)
            return score;
        eventScore.scheduleConfig = scheduleConfig ?? (GameManager.instance.gameMode == GameMode.UserEvent
            ? UserEventManager.instance.activatedSchedule
            : null);
        if (eventScore.scheduleConfig == null)
            Log.Warning("Unable to populate event schedule for EventProgressionLeaderboardScore.", this);
        return score;
    }

    private double Unpack(LeaderboardEntryModel? leaderboardEntry, int index) =>
        leaderboardEntry == null ? 0 : DecryptScore(leaderboardEntry.score)?.GetDecryptedValue(index) ?? 0;

    private void UpdateProgressionLeaderboard(string resourceName, double resourceDelta)
    {
        if (resourceName != ResourceName.LEADERBOARD_TOKEN || !IsEnabledAndUnlocked())
            return;
        if (GetCurrentLeaderboardEntry() is { } entry)
            SetLastPosition(entry.position);
        if (EncryptScore(ResourceManager.instance.GetResourceAmount(ResourceName.LEADERBOARD_TOKEN)) is { } score)
            LeaderboardManager.instance.UpdateLeaderboard(GetLeaderboardName(), score.encryptedValue);
    }
}
