using Moonforge.Core;

namespace Moonforge.Tutorials;

/// <summary>A link of a chain of tutorials.</summary>
public class TutorialStepConfig : TutorialConfig
{
    /// <summary>The tutorial whose flag remembers how far the chain has come.</summary>
    [NameOf<TutorialConfig>]
    public string? tutorialTrackingName;
}
