namespace Moonforge.Tutorials;

/// <summary>Something that is only to be heard.</summary>
public class FTUETutorialNarratorStepConfig : FTUETutorialStepConfig
{
    /// <summary>It never ends, but begins again.</summary>
    public bool repeat;
}
