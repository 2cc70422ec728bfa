using Moonforge.Core;
using Moonforge.Trophies;

namespace Moonforge.Services;

/// <summary>
/// Keepers of other towns, for the leaderboards of somebody who plays alone. Each collects tokens at a pace of their own:
/// most can be caught up with, a few are far ahead.
/// </summary>
internal static class Rivals
{
    /// <summary>Tokens a day.</summary>
    private const double SlowestPace = 0.2;
    private const double FastestPace = 8;

    /// <summary>So many days they have been at it when the player joins them.</summary>
    private const double HeadStart = 5;

    /// <summary>What they have at the end of an event.</summary>
    private const int FewestEventTokens = 5;
    private const int MostEventTokens = 95;

    /// <summary>Deals the paces out so that they don't follow the order of the names.</summary>
    private const int Shuffle = 37;

    /// <summary>Names of one word: of others the game shows only the first.</summary>
    private static readonly string[] s_names =
    [
        "Adda", "Brannoc", "Cinder", "Dunmoth", "Elsbet", "Farrow", "Gilda", "Halloran", "Inky", "Jorun", "Kettle", "Linnet", "Marrow",
        "Nib", "Orla", "Petrik", "Quill", "Ruddock", "Sable", "Tobias", "Una", "Vesper", "Willa", "Yarrow", "Zeb", "Anselm", "Birdie",
        "Caradoc", "Dotty", "Emrys", "Fenwick", "Greta", "Hob", "Isbel", "Jasper", "Kit", "Lorcan", "Mabel", "Ned", "Oswin", "Pearl",
        "Quince", "Rosalind", "Silas", "Tamsel", "Ulric", "Vera", "Wystan", "Ximen", "Younghale", "Zora", "Alder", "Bess", "Caspian",
        "Della", "Edric", "Flora", "Gannet", "Hester", "Ivo",
    ];

    /// <summary>Where they stand so many days after the player came.</summary>
    public static IEnumerable<CloudScriptLeaderboardEntry> GetEntries(double days) => GetEntries(0, rank =>
    {
        var pace = SlowestPace * Math.Pow(FastestPace / SlowestPace, rank);
        return Math.Floor(1 + pace * (HeadStart + days)) * ProgressionLeaderboardScore.PRIMARY_SCORE_BUFF;
    });

    /// <summary>Where they stand in a run of an event, from their first token on. Each time others are ahead.</summary>
    public static IEnumerable<CloudScriptLeaderboardEntry> GetEntries(EventRun run, int now) => GetEntries(run.Start / TimeUtil.SECONDS_PER_DAY, rank =>
    {
        var secondsPerToken = (run.End - run.Start) / (FewestEventTokens + rank * (MostEventTokens - FewestEventTokens));
        var tokens = Math.Floor((Math.Clamp(now, run.Start, run.End) - run.Start) / secondsPerToken);
        return tokens < 1 ? 0
            : tokens * ProgressionLeaderboardScore.PRIMARY_SCORE_BUFF
                + EventProgressionLeaderboardScore.TIME_BUFFER - Math.Ceiling(tokens * secondsPerToken);
    });

    /// <param name="turn">Who is ahead differs from one to the next.</param>
    /// <param name="getScore">The score of somebody between the last (0) and the first (1).</param>
    private static IEnumerable<CloudScriptLeaderboardEntry> GetEntries(int turn, Func<double, double> getScore) =>
        s_names.Select((name, i) => new CloudScriptLeaderboardEntry
        {
            PlayFabId = $"RIVAL_{i}",
            DisplayName = name,
            StatValue = getScore((i * Shuffle + turn) % s_names.Length / (s_names.Length - 1.0)),
        }).Where(rival => rival.StatValue > 0);
}
