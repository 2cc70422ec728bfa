using Moonforge.Rules;

namespace Moonforge.Session;

/// <summary>How often the session saves and looks for news, and what a new player begins with. Periods are seconds.</summary>
public class SessionConfig
{
    public float autoSavePeriod;

    public float autoSavePeriodWeb;

    /// <summary>How long a queued save waits, after it was asked for and after the last one.</summary>
    public float queueSavePeriod;

    public float pollTitleDataPeriod;

    /// <summary>When the whole content may be downloaded.</summary>
    public List<IPrerequisite>? fullDLCGatePrereqs;

    public bool sendDLCGateLogs;

    public UserModel? defaultUser;
}
