namespace Moonforge.Engine.Animation;

/// <summary>What has to hold, all of it, so that an animator goes to another state.</summary>
internal sealed record AnimatorExit(string To, List<AnimatorCondition> Conditions)
{
    /// <summary>Without a trigger it doesn't lead to a state from there again, or it would do so in each frame.</summary>
    public bool IsOpen(int[] values, string state)
    {
        foreach (var condition in Conditions)
        {
            if (!condition.Holds(values))
                return false;
        }
        return To != state || Conditions.Exists(static condition => condition.IsTrigger);
    }

    public void TakeTriggers(int[] values)
    {
        foreach (var condition in Conditions)
        {
            if (condition.IsTrigger)
                values[condition.Parameter] = 0;
        }
    }
}
