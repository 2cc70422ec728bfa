using Moonforge.Core;
using Moonforge.Rules;

namespace Moonforge.Tutorials;

/// <summary>Asks whether a tutorial is finished.</summary>
public class TutorialFinishedPrerequisite : BasePrerequisite, IValidatable
{
    [NameOf<TutorialConfig>]
    public string? name;

    public bool finished = true;

    public override bool Check() => IsSet(name, nameof(name)) && TutorialManager.instance.IsTutorialFinished(name!) == finished;

    public bool TryValidate() => !Check() && SetFlag(finished);

    public bool TryInvalidate() => Check() && SetFlag(!finished);

    private bool SetFlag(bool value)
    {
        var tutorials = TutorialManager.instance;
        return tutorials.GetTutorialConfig(name) is { } tutorialConfig && tutorials.SetTutorialFlag(tutorialConfig, value);
    }
}
