/*
 * Asks the configured reward whether applicationCount more grants fit its limit, and compares the
 * answer with withinLimit.
 */
using Moonforge.Economy;

namespace Moonforge.Rules;

/// <summary>Asks whether a reward could be granted so many times more.</summary>
public class RewardLimitPrerequisite : BasePrerequisite, IValidatable
{
    public ILimitedReward? limitedReward;

    public bool withinLimit = true;

    public int applicationCount = 1;

    public override bool Check() => IsSet(limitedReward != null, nameof(limitedReward))
        && limitedReward!.IsWithinLimit(applicationCount) == withinLimit;

    /// <summary>
    /// Forcing is left to the reward itself; one that isn't IValidatable stays unchanged and gives
    /// false.
    /// </summary>
    public bool TryValidate() => !Check() && limitedReward is IValidatable validatable && validatable.TryValidate();

    public bool TryInvalidate() => Check() && limitedReward is IValidatable validatable && validatable.TryInvalidate();
}
