using Moonforge.Core;
using Moonforge.Trophies;

namespace Moonforge.Tutorials;

/// <summary>A quest that is to be done, and paid.</summary>
public class FTUETutorialCompleteQuestStepConfig : FTUETutorialStepConfig
{
    [NameOf<BaseTrophyConfig>]
    public string? questName;

    /// <summary>How many messages come before the pay.</summary>
    public int narratorStepsPreClaim;

    public string? onAchieveTrackingStep;

    public string? onOpenQuestCompleteDialogTrackingStep;
}
