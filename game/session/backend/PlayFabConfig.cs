namespace Moonforge.Session;

/// <summary>How stubborn requests are.</summary>
public class PlayFabConfig
{
    /// <summary>The first one included.</summary>
    public int maxAttempts;

    /// <summary>Seconds before each further attempt; the last one holds for all that follow.</summary>
    public List<float>? retryAttemptWaitPeriods;

    public List<int>? retryableErrorCodes;
}
