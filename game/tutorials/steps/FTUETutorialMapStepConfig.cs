namespace Moonforge.Tutorials;

/// <summary>A look at the map.</summary>
public class FTUETutorialMapStepConfig : FTUETutorialStepConfig
{
    /// <summary>How many messages come before the map is open.</summary>
    public int preMapNarratorSteps;
}
