using Moonforge.Core;
using Moonforge.Prestige;

namespace Moonforge.Tutorials;

/// <summary>
/// A first thing for the house. Each count is that of the last message of its part: before the visit, in the yard, with the
/// things to choose from, and before the house is shown to others.
/// </summary>
public class FTUETutorialHomebaseStepConfig : FTUETutorialStepConfig
{
    public int preHomebaseNarratorSteps;

    public int postScreenLoadedNarratorSteps;

    public int postWidgetLoadedNarratorSteps;

    public int pretShareScreenNarratorSteps;

    /// <summary>What the first thing may cost.</summary>
    public double initCityCoinsGrant;

    [NameOf<HomebaseSlotConfig>]
    public string? slotIdToHighligth;

    [NameOf<HomebaseItemConfig>]
    public string? itemToSelect;
}
