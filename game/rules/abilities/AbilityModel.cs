using Moonforge.Core;

namespace Moonforge.Rules;

/// <summary>The player's record of a timed boost. It stays when the boost ends, since the cooldown counts from there.</summary>
public class AbilityModel : BaseModel
{
    /// <summary>When the window began over which the running time is capped.</summary>
    public int startTime;

    public int endTime;

    public int effectsStackCount;
}
