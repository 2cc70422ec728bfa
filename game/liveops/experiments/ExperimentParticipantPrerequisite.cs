/*
 * Holds while the player has a stored variant of the experiment, whichever it is; variants from
 * the platform or the default don't count.
 */
using Moonforge.Core;
using Moonforge.Rules;

namespace Moonforge.LiveOps;

/// <summary>Asks whether the player was given a variant of an experiment.</summary>
public class ExperimentParticipantPrerequisite : BasePrerequisite, IValidatable
{
    private const string TEST_VARIANT = "ExperimentParticipantPrerequisiteTest";

    [NameOf<ExperimentConfig>]
    public string? experimentName;

    public override bool Check() => IsSet(experimentName, nameof(experimentName))
        && ExperimentManager.instance.IsExperimentActiveForUser(experimentName);

    /// <summary>
    /// Check only asks whether something is stored, so the test name need not belong to a
    /// configured variant.
    /// </summary>
    public bool TryValidate() => !Check() && Set(TEST_VARIANT);

    public bool TryInvalidate() => Check() && Set(null);

    private bool Set(string? variantName)
    {
        ExperimentManager.instance.SetExperiment(experimentName, variantName, saveUser: true);
        return true;
    }
}
