using Moonforge.Rules;

namespace Moonforge.Trophies;

/// <summary>Asks for a number of tiers of a type. Despite the name, reaching them is enough.</summary>
public class TrophiesClaimedPrerequisite : BasePrerequisite
{
    /// <summary>See <see cref="TrophyType"/>.</summary>
    public string? trophyType;

    public int count = ValidatableUtil.UNDEFINED_INT;

    public override bool Check() => IsSet(trophyType, nameof(trophyType)) && IsSet(count, nameof(count))
        && TrophyManager.instance.GetAchievedTrophyCount(trophyType!) >= count;

    public override Dictionary<string, string> GetLocalizationReplacements() => new() { ["amount"] = count.ToString("#,###,###") };
}
