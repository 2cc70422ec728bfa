using Moonforge.Core;
using Moonforge.LiveOps;

namespace Moonforge.Trophies;

/// <summary>The score of an event: which of two players was first shows for 30 days, by the second.</summary>
public class EventProgressionLeaderboardScore : ProgressionLeaderboardScore
{
    public const int TIME_BUFFER = 2592000;

    /// <summary>The run of the event. Nothing is packed without it.</summary>
    public UserEventScheduleConfig? scheduleConfig { get; set; }

    public override bool IsInitialized() => scheduleConfig != null;

    public override double CalculateSecondaryScore() =>
        (scheduleConfig?.GetStartTimestamp() ?? 0) + TIME_BUFFER - TimeManager.instance.GetServerTime();

    public override double ConvertSecondaryScoreToCompletionTime(double secondaryScore) => TIME_BUFFER - secondaryScore;
}
