using System.Runtime.Serialization;
using Moonforge.Core;

namespace Moonforge.Production;

/// <summary>The player's record of one building.</summary>
public class InvestmentModel : BaseModel
{
    /// <summary>Levels bought; 0 is not bought yet.</summary>
    public int level;

    /// <summary>What waits at the investment.</summary>
    public double storage;

    /// <summary>Seconds of the production cycle that have passed.</summary>
    public double progress;

    public bool automated;

    /// <summary>Prices are added up from here, level by level.</summary>
    [OnDeserialized]
    private void OnRead(StreamingContext context) => level = Math.Max(level, 0);
}
