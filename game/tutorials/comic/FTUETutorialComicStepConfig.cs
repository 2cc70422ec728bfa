namespace Moonforge.Tutorials;

/// <summary>A story in pictures.</summary>
public class FTUETutorialComicStepConfig : TutorialConfig
{
    /// <summary>Its pages lie beside each other.</summary>
    public bool isComicTwo;
}
