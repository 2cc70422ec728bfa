namespace Moonforge.Session;

/// <summary>How long the player's histories are.</summary>
public class UserConfig
{
    /// <summary>Smallest change of "Premium" that is logged.</summary>
    public int premiumGameLogMinDelta;

    public int maxPremiumGameLogs;

    public int maxAdGameLogs;

    public int maxWorkerGameLogs;

    public int maxRealMoneyCacheData = 20;
}
