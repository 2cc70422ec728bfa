/*
 * Reads and changes the variants stored for the player in the experiments dictionary of the
 * default-mode user. TryBucketUser rolls variants with RollForVariantBucketing, TryPrune finds
 * outdated ones, and both write through SetExperiment, which keeps the active experiments and
 * listeners up to date. Initialize runs the bucketing, if remote testing is enabled, before the
 * pruning.
 */
using Moonforge.Core;
using Moonforge.Session;

namespace Moonforge.LiveOps;

/// <summary>The player's own variants. They last, so that nobody sees today one thing and tomorrow another.</summary>
public sealed partial class ExperimentManager
{
    /// <summary>
    /// The dictionary is created on first use, so null means that there is no default-mode user.
    /// </summary>
    public Dictionary<string, string>? GetUserExperiments() =>
        UserManager.instance.GetUser(GameMode.Default) is { } user ? user.experiments ??= [] : null;

    public string? GetUserExperiment(string? experimentName)
    {
        if (!string.IsNullOrEmpty(experimentName))
            return GetUserExperiments()?.GetValueOrDefault(experimentName);
        Log.Warning("Cannot get experiment; experimentName is null or empty.", this);
        return null;
    }

    public bool IsExperimentActiveForUser(string? experimentName) => GetUserExperiment(experimentName) != null;

    /// <summary>Gives the player a variant, or takes the present one away.</summary>
    public void SetExperiment(string? experimentName, string? value, bool saveUser)
    {
        if (string.IsNullOrEmpty(experimentName))
        {
            Log.Warning("Cannot set experiment; experimentName is null or empty.", this);
            return;
        }
        if (GetUserExperiments() is not { } experiments)
        {
            Log.Warning("Cannot set experiment; experiments is null.", this);
            return;
        }
        if (!string.IsNullOrEmpty(value))
            experiments[experimentName] = value;
        else
            experiments.Remove(experimentName);
        // Refreshed before the event is raised, so that listeners already find the new variant in
        // activeExperiments.
        RefreshActiveExperiments();
        // A start saves by itself as soon as it is done.
        if (saveUser && GameManager.IsReady())
            SessionManager.instance.SaveUserImmediately();
        experimentModifiedEvent.Raise(experimentName, value);
    }

    /// <summary>Rolls a variant for every experiment that is new to the player. True when there was one.</summary>
    public bool TryBucketUser()
    {
        // Skips the loop when the player has at least as many entries as there are experiments.
        if (GetUserExperiments() is not { } experiments || experiments.Count >= experimentConfigsByName.Count)
            return false;
        var assigned = false;
        foreach (var (name, experiment) in experimentConfigsByName)
        {
            if (experiments.ContainsKey(name) || !experiment.IsActive() || experiment.variants is not { Count: > 0 })
                continue;
            if (RollForVariantBucketing(experiment) is not { name: { Length: > 0 } variantName })
                continue;
            SetExperiment(name, variantName, saveUser: true);
            assigned = true;
        }
        return assigned;
    }

    /// <summary>
    /// Percentages are weights and need not add up to 100. Without a positive one the list is
    /// empty, an error is logged and the result is null.
    /// </summary>
    public ExperimentVariantConfig? RollForVariantBucketing(ExperimentConfig experiment)
    {
        var variants = (experiment.variants ?? []).FindAll(variant => variant.percent > 0);
        var total = variants.Sum(variant => variant.percent);
        if (total <= 0)
            Log.Error($"Active Experiment: {experiment.name} has missing variant distribution values (percent)", this);
        var roll = total * RandomSource.Next();
        var sum = 0f;
        // The running sum makes ranges in file order: weights 20 and 30 total 50, so a random 0.5
        // rolls 25, which is not below 20 but is below 50, and the second variant wins.
        return variants.Find(variant => roll < (sum += variant.percent));
    }

    /// <summary>Takes away what no longer fits the settings.</summary>
    public void TryPrune()
    {
        // Loops over a copy, because SetExperiment removes entries from the dictionary itself.
        foreach (var (name, variantName) in GetUserExperiments()?.ToArray() ?? [])
        {
            if (GetExperimentConfig(name) is not { } experiment || experiment.GetVariantConfig(variantName) == null || !experiment.IsActive())
                SetExperiment(name, null, saveUser: false);
        }
    }
}
