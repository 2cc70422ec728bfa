/*
 * Compares the variant that counts for the player with the wanted one, so a platform or default
 * variant can meet it without a stored one.
 */
using Moonforge.Core;
using Moonforge.Rules;

namespace Moonforge.LiveOps;

/// <summary>Asks whether the player sees a variant of an experiment.</summary>
public class ExperimentPrerequisite : BasePrerequisite, IValidatable
{
    [NameOf<ExperimentConfig>]
    public string? experimentName;

    [NameOf<ExperimentVariantConfig>]
    public string? variantName;

    public override bool Check() => IsSet(experimentName, nameof(experimentName)) && IsSet(variantName, nameof(variantName))
        && ExperimentManager.instance.GetActiveVariantName(experimentName) == variantName;

    public bool TryValidate()
    {
        if (Check())
            return false;
        ExperimentManager.instance.SetExperiment(experimentName, variantName, saveUser: true);
        return true;
    }

    public bool TryInvalidate()
    {
        // Stores another variant instead of removing the entry, since the fallback could again be
        // the wanted one. With A and B and A wanted, B is stored; with A alone, nothing changes.
        if (!Check() || ExperimentManager.instance.GetVariantNames(experimentName)?.Find(name => name != variantName) is not { } other)
            return false;
        ExperimentManager.instance.SetExperiment(experimentName, other, saveUser: true);
        return true;
    }
}
