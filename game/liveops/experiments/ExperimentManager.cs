using Moonforge.Core;
using Moonforge.Platform;
using Moonforge.Session;

namespace Moonforge.LiveOps;

/// <summary>
/// Gives players their variants of the experiments, and says which variant counts: the player's own, else what the
/// publisher's platform says, else the default.
/// </summary>
public sealed partial class ExperimentManager : ResettableManager<ExperimentManager>
{
    private const string PIVORA_ATTRIBUTE_ID = "variant";
    private const string ACTIVE_EXPERIMENTS_TAG_KEY = "ActiveExperiments";

    /// <summary>What the analytics can't do with.</summary>
    private static readonly string[] s_tagReplacements = ["{", "}", "\"", "_"];

    /// <summary>The player has another variant of an experiment now, or none.</summary>
    public static event Action<string, string?>? experimentModifiedEvent;

    public ExperimentsConfig? config { get; private set; }

    /// <summary>In the order of the file.</summary>
    public OrderedDictionary<string, ExperimentConfig> experimentConfigsByName { get; } = [];

    /// <summary>The variants that the publisher's platform wants.</summary>
    public Dictionary<string, string> pivoraResources { get; } = [];

    /// <summary>The platform wants other ones since. They count from the next start on.</summary>
    public bool pivoraResourcesChanged { get; private set; }

    /// <summary>The experiments that the player may see, with their variants; null when there is none.</summary>
    public Dictionary<string, string?>? activeExperiments { get; private set; }

    public override IEnumerator<Wait> PreInitialize()
    {
        experimentConfigsByName.Clear();
        pivoraResources.Clear();
        pivoraResourcesChanged = false;
        config = ConfigManager.instance.GetConfig<ExperimentsConfig>();
        if (IsConfigMissing(config, "experiments"))
            yield break;
        foreach (var experiment in config.experiments ?? [])
        {
            if (!string.IsNullOrEmpty(experiment?.name))
                experimentConfigsByName[experiment.name] = experiment;
        }
        yield return Wait.NextFrame;
    }

    public override IEnumerator<Wait> Initialize()
    {
        if (IsAlreadyInitialized(initialized))
            yield break;
        if (SessionManager.instance.IsRemoteABTestingEnabled())
            TryBucketUser();
        TryPrune();
        RefreshPivoraResources();
        initialized = true;
        yield return Wait.NextFrame;
    }

    public ExperimentConfig? GetExperimentConfig(string? experimentName)
    {
        if (string.IsNullOrEmpty(experimentName))
            Log.Warning("Cannot get experiment config; experimentName is null or empty.", this);
        else if (!experimentConfigsByName.TryGetValue(experimentName, out var experiment))
            Log.Warning($"Cannot get experiment config; experiment not found {experimentName}.", this);
        else
            return experiment;
        return null;
    }

    public List<string>? GetVariantNames(string? experimentName) => GetExperimentConfig(experimentName)?.GetVariantNames();

    public string? GetPivoraResource(string experimentName) => pivoraResources.GetValueOrDefault(experimentName);

    public string? GetActiveVariantName(string? experimentName)
    {
        if (string.IsNullOrEmpty(experimentName))
            return null;
        if (GetUserExperiment(experimentName) is { Length: > 0 } own)
            return own;
        return GetPivoraResource(experimentName) ?? GetExperimentConfig(experimentName)?.GetDefaultVariantName();
    }

    /// <summary>The asset that an active variant puts in place of another, or null.</summary>
    public string? GetActiveAssetPath(string assetFileName)
    {
        foreach (var (name, experiment) in experimentConfigsByName)
        {
            // Most experiments replace nothing, and every asset is asked about.
            if (experiment.variants?.Exists(variant => variant.replacementAssetPaths != null) == true
                && GetActiveVariantName(name) is { Length: > 0 } variantName
                && experiment.GetReplacementAssetPath(variantName, assetFileName) is { Length: > 0 } path)
            {
                return path;
            }
        }
        return null;
    }

    public void RefreshActiveExperiments()
    {
        var active = experimentConfigsByName.Where(entry => entry.Value.IsActive())
            .ToDictionary(entry => entry.Key, entry => GetActiveVariantName(entry.Key));
        activeExperiments = active.Count > 0 ? active : null;
        SetActiveExperimentsTag(activeExperiments == null ? null : s_tagReplacements.Aggregate(
            JsonUtil.SerializeObject(activeExperiments), (text, sign) => text.Replace(sign, "")));
    }

    /// <summary>What the analytics are told of the player's variants.</summary>
    public string? GetActiveExperimentsTag() => UserManager.instance.GetTag(ACTIVE_EXPERIMENTS_TAG_KEY, GameMode.Default);

    public void SetActiveExperimentsTag(string? value)
    {
        if (value != null)
            UserManager.instance.SetTag(ACTIVE_EXPERIMENTS_TAG_KEY, value, GameMode.Default);
        else
            UserManager.instance.GetTags(GameMode.Default)?.Remove(ACTIVE_EXPERIMENTS_TAG_KEY);
    }

    public void RefreshPivoraResources()
    {
        pivoraResources.Clear();
        foreach (var name in experimentConfigsByName.Keys)
        {
            if (ReadPivoraResource(name) is { Length: > 0 } variantName)
                pivoraResources[name] = variantName;
        }
        RefreshActiveExperiments();
    }

    protected override void OnCreated() => PivoraManager.ResourcesUpdatedEvent += OnPivoraResourcesUpdated;

    protected override void OnDestroyed() => PivoraManager.ResourcesUpdatedEvent -= OnPivoraResourcesUpdated;

    private static string? ReadPivoraResource(string experimentName) =>
        PivoraManager.instance.GetResourceAsString(experimentName, PIVORA_ATTRIBUTE_ID, null);

    private void OnPivoraResourcesUpdated() =>
        pivoraResourcesChanged |= pivoraResources.Any(entry => ReadPivoraResource(entry.Key) != entry.Value);
}
