using Moonforge.Core;

namespace Moonforge.Tutorials;

/// <summary>A phase of the first-time tutorial, which leads through others.</summary>
public class FTUETutorialConfig : TutorialConfig
{
    [NameOf<TutorialConfig>]
    public List<string>? stepTutorialNames;
}
