using Moonforge.Core;

namespace Moonforge.Trophies;

/// <summary>The score at the end of the road. Which of two players was first shows until the end time, by the minute.</summary>
public class SoftWallProgressionLeaderboardScore : ProgressionLeaderboardScore
{
    public const int START_TIME = 1546300800;
    public const int END_TIME = 1735714800;
    public const int SECONDARY_SCORE_SECONDS_PER_POINT = 60;

    public override double CalculateSecondaryScore() =>
        (END_TIME - TimeManager.instance.GetServerTime()) / SECONDARY_SCORE_SECONDS_PER_POINT;

    public override double ConvertSecondaryScoreToCompletionTime(double secondaryScore) =>
        END_TIME - START_TIME - secondaryScore * SECONDARY_SCORE_SECONDS_PER_POINT;
}
