using Moonforge.Core;

namespace Moonforge.Trophies;

/// <summary>The player's record of one trophy.</summary>
public class BaseTrophyModel : BaseModel
{
    public int achievedTier;

    public int claimedTier;
}
