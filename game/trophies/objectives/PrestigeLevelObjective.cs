using Moonforge.Prestige;
using Moonforge.Rules;

namespace Moonforge.Trophies;

/// <summary>The player has to come to a level.</summary>
public class PrestigeLevelObjective : BaseObjective
{
    public int prestigeLevel = ValidatableUtil.UNDEFINED_INT;

    public override double GetRequiredAmount() =>
        IsSet(prestigeLevel != ValidatableUtil.UNDEFINED_INT, nameof(prestigeLevel)) ? prestigeLevel : 0;

    public override double GetCurrentAmount() => PrestigeManager.instance.GetTotalPrestigeLevel();

    public override Dictionary<string, string> GetLocalizationReplacements() =>
        new() { ["prestigeLevel"] = LocalizeRequiredAmount() };
}
