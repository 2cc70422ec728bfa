using System.Runtime.Serialization;
using Moonforge.Core;

namespace Moonforge.Trophies;

/// <summary>The player's record of one trophy.</summary>
public class BaseTrophyModel : BaseModel
{
    public int achievedTier;

    public int claimedTier;

    /// <summary>Tiers are reached and paid one by one from here.</summary>
    [OnDeserialized]
    private void OnRead(StreamingContext context) =>
        (achievedTier, claimedTier) = (Math.Max(achievedTier, 0), Math.Max(claimedTier, 0));
}
