using Halvix;
using Moonforge.Core;

namespace Moonforge.Rules;

/// <summary>The player's record of a timed boost. It stays when the boost ends, since the cooldown counts from there.</summary>
public class AbilityModel : BaseModel
{
    /// <summary>When the window began over which the running time is capped.</summary>
    public int startTime;

    public int endTime;

    public int effectsStackCount;

    /// <summary>What began while the clock was wrong begins now, and runs no longer than it should have.</summary>
    public void CorrectTimes()
    {
        var excess = startTime - TimeHelper.CorrectStart(startTime);
        startTime -= excess;
        if (endTime < int.MaxValue)
            endTime -= excess;
    }
}
