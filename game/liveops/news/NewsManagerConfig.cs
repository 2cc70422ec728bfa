using Moonforge.Rules;

namespace Moonforge.LiveOps;

/// <summary>When there is news.</summary>
public class NewsManagerConfig
{
    /// <summary>News come while they are met; without a list they never do.</summary>
    public List<IPrerequisite>? prereqs;

    /// <summary>For messages that don't say it themselves.</summary>
    public int defaultTimeToRepeatSeconds;
}
