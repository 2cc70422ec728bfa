/*
 * Turns an effect's name into a running copy of its prefab. Initialize has to come first: it
 * builds the lookup from name to config, and until then a named effect ends in a warning and null.
 * Play checks its input, takes a copy from the asset pool, hangs it below the parent and at once
 * books its return to the pool. Callers therefore don't release the copy, and must let go of it
 * once the effect is over.
 */
using Halvix;
using Moonforge.Core;
using Moonforge.Engine.Animation;

namespace Moonforge.Content;

/// <summary>Plays particle effects by their names, with copies from the asset pool.</summary>
public sealed class ParticleSystemManager : BaseManager<ParticleSystemManager>
{
    /// <summary>
    /// Added to the emitter's duration, so a duration of 2 sends the copy back after 2.5.
    /// </summary>
    public const float OBJECT_POOL_RELEASE_DELAY = 0.5f;

    private readonly Dictionary<string, ParticleSystemConfig> particleSystemConfigsByName = [];

    public ParticleSystemsConfig? config { get; private set; }

    public bool initialized { get; private set; }

    public IEnumerator<Wait> Initialize()
    {
        if (IsAlreadyInitialized(initialized))
            yield break;
        particleSystemConfigsByName.Clear();
        config = ConfigManager.instance.GetConfig<ParticleSystemsConfig>();
        // Without a config, initialized stays false and the lookup stays empty.
        if (IsConfigMissing(config, "particle systems"))
            yield break;
        // When two effects share a name, the later one wins.
        foreach (var effect in config.particleSystems)
            particleSystemConfigsByName[effect.name] = effect;
        initialized = true;
        yield return Wait.NextFrame;
    }

    public ParticleSystemConfig? GetParticleSystemConfig(string? particleSystemName) =>
        string.IsNullOrEmpty(particleSystemName) ? null : particleSystemConfigsByName.GetValueOrDefault(particleSystemName);

    /// <summary>Plays an effect in a place. The result is the caller's until the effect has run.</summary>
    public SceneObject? Play(string? particleSystemName, SceneObject? parent)
    {
        if (string.IsNullOrEmpty(particleSystemName))
            return Refuse("particleSystemName is null.");
        if (!parent.Exists())
            return Refuse("parent is null.");
        if (GetParticleSystemConfig(particleSystemName) is not { } effect)
            return Refuse($"particleSystemConfig for {particleSystemName} not found.");
        // Being switched off on this device is no mistake, so there is no warning.
        if (!effect.IsEnabled())
            return null;
        if (AssetPoolManager.instance.LoadAsset(effect.prefab) is not { } copy)
            return Refuse($"unable to load prefab for {particleSystemName}.");
        if (copy.GetComponent<ParticleEmitter>() is not { } emitter)
        {
            AssetPoolManager.instance.ReleaseAsset(copy);
            return Refuse($"{particleSystemName}does not have a particle system component.");
        }
        if (effect.seedOnPlay)
            copy.GetComponentsBelow<ParticleEmitter>().ForEach(Reseed);
        SceneObjectUtil.AttachChild(parent, copy);
        AssetPoolManager.instance.ReleaseAsset(copy, emitter.Duration + OBJECT_POOL_RELEASE_DELAY);
        return copy;
    }

    /// <summary>
    /// The emitter is stopped and emptied before it gets its seed, so no particles of the earlier
    /// run remain. Emitters reseeded in the same frame share a seed.
    /// </summary>
    private static void Reseed(ParticleEmitter emitter)
    {
        emitter.Stop();
        emitter.Clear();
        emitter.Seed = Clock.FrameCount;
        emitter.Play();
    }

    private SceneObject? Refuse(string reason)
    {
        Log.Warning($"Cannot play particle system; {reason}", this);
        return null;
    }
}
