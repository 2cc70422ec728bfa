using Moonforge.Rules;

namespace Moonforge.Trophies;

/// <summary>So many tiers of a type have to be paid.</summary>
public class TrophiesClaimedObjective : BaseTrophiesObjective
{
    public int count = ValidatableUtil.UNDEFINED_INT;

    public override double GetRequiredAmount() => IsSet(count != ValidatableUtil.UNDEFINED_INT, nameof(count)) ? count : 0;

    public override double GetCurrentAmount() => Count(TrophyManager.instance.GetClaimedTrophyCount);
}
