/*
 * Checks how leaderboard scores are packed into one number and back, how they are created by name,
 * what players are called, and which tier a place falls into. Packing depends on the server's
 * time, so the test sets that on TimeManager before it calls Encrypt; Decrypt then works on the
 * value that Encrypt left in the same object.
 */
using Moonforge.Core;
using Moonforge.LiveOps;
using Moonforge.Rules;
using Moonforge.Tests.Harness;
using Moonforge.Trophies;

namespace Moonforge.Tests.Trophies;

/// <summary>Of two players with as many tokens, whoever had them first is ahead; one token more always counts for more.</summary>
public sealed class LeaderboardScoreTests : GameTest
{
    private static readonly UserEventScheduleConfig s_schedule = new() { prereqs = [new StartPrerequisite { date = "2026-05-01" }] };

    /// <summary>The class, the moment in which tokens are packed, how many, and what comes of it, packed and unpacked.</summary>
    public static TheoryData<BaseLeaderboardScore, int, double, double, double[]> Cases => new()
    {
        {
            new SoftWallProgressionLeaderboardScore(), SoftWallProgressionLeaderboardScore.END_TIME - 121, 42, 420000002,
            [42.0000002, 1735714800 - 1546300800 - 120]
        },
        { new SoftWallProgressionLeaderboardScore(), SoftWallProgressionLeaderboardScore.END_TIME + 999, 42, 420000000, [42, 1735714800 - 1546300800] },
        { new EventProgressionLeaderboardScore { scheduleConfig = s_schedule }, s_schedule.GetStartTimestamp() + 100, 7, 72591900, [7.25919, 100] },
        { new EventProgressionLeaderboardScore(), 0, 7, 0, [7] },
        { new EventResourceLeaderboardScore(), 0, 12.5, 12.5, [12.5] },
        { new BaseLeaderboardScore(), 0, 12.5, 12.5, [12.5] },
    };

    [Theory]
    [MemberData(nameof(Cases))]
    public void Scores_are_packed_with_their_time(BaseLeaderboardScore score, int now, double tokens, double packed, double[] unpacked)
    {
        TimeManager.instance.SetServerTime(now);
        score.decryptedValues.Add(tokens);
        score.Encrypt();
        Assert.Equal(packed, score.encryptedValue);
        score.Decrypt();
        // The list must hold only what was unpacked, so Decrypt has to replace the tokens added
        // above. Rounding to seven digits keeps the packed time and drops the error of the
        // division.
        Assert.Equal(unpacked, score.decryptedValues.Select(value => Math.Round(value, 7)));
    }

    [Fact]
    public void Settings_name_scores_of_the_games_own()
    {
        // Only score classes known to the game may be made from a name in the settings; other
        // names, even of real framework types, give null and a complaint.
        Assert.IsType<SoftWallProgressionLeaderboardScore>(LeaderboardManager.CreateLeaderboardScore("SoftWallProgressionLeaderboardScore"));
        Assert.Null(LeaderboardManager.CreateLeaderboardScore("ProgressionLeaderboardScore"));
        Assert.Null(LeaderboardManager.CreateLeaderboardScore("System.Diagnostics.Process"));
        Assert.Equal(["unknown score type: ProgressionLeaderboardScore", "unknown score type: System.Diagnostics.Process"], Complaints);
    }

    /// <summary>
    /// Spaces around the name are dropped and the second word is cut to one letter with a dot,
    /// unless it is just one letter already. A surrogate pair counts as one letter. A blank or null
    /// name is replaced by one that ends in the last four characters of the id.
    /// </summary>
    [Theory]
    [InlineData(" Nell Wick ", "Nell W.")]
    [InlineData("Nell W", "Nell W")]
    [InlineData("Nell \U0001F319light", "Nell \U0001F319.")]
    [InlineData("Nell \U0001F319", "Nell \U0001F319")]
    [InlineData("Nell", "Nell")]
    [InlineData(" ", "Candlewick #0DEF")]
    [InlineData(null, "Candlewick #0DEF")]
    public void Players_go_by_their_first_name_or_get_one(string? displayName, string shown) =>
        Assert.Equal(shown, DisplayNameHelper.GetLeaderboardDisplayName(displayName, "A12B3456789C0DEF"));

    [Fact]
    public void A_place_pays_by_the_first_tier_that_has_it()
    {
        var config = new ProgressionLeaderboardConfig
        {
            tiers = [new() { minPosition = 1, maxPosition = 1 }, null, new() { minPosition = 1, maxPosition = 10 }, new() { minPosition = 20 }],
        };
        // Tiers count from 1 and 0 means none. Place 1 fits the first and third tier and gets the
        // first; place 2 gets 3, as the null entry is passed over but keeps its number. Place 11
        // lies in a gap, and a tier without maxPosition is open at the end.
        Assert.Equal([0, 1, 3, 3, 0, 4], new[] { 0, 1, 2, 10, 11, 9999 }.Select(config.GetTier));
        Assert.Equal(10, config.GetTierConfig(3)!.maxPosition);
        Assert.Null(config.GetTierConfig(0));
    }
}
