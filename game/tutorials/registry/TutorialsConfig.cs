using Moonforge.Rules;

namespace Moonforge.Tutorials;

/// <summary>The tutorials of a game mode.</summary>
public class TutorialsConfig
{
    public List<TutorialConfig>? tutorials;

    /// <summary>While they aren't met, no tutorial starts and every one counts as finished.</summary>
    public List<IPrerequisite>? prereqs;

    /// <summary>The steps of the first-time tutorial that analytics count.</summary>
    public List<string>? ftueTrackingSteps;

    public string? finalTrackingStep;
}
