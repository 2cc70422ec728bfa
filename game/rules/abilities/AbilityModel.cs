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

    /// <summary>What was begun while the clock was wrong begins now, and lasts as long as it should.</summary>
    public void CorrectStart()
    {
        var ahead = startTime - TimeHelper.CorrectStart(startTime);
        startTime -= ahead;
        if (endTime < int.MaxValue)
            endTime -= ahead;
    }
}
