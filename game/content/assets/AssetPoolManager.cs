using Halvix;
using Moonforge.Core;

namespace Moonforge.Content;

/// <summary>
/// Keeps objects that come and go often, such as cells and sparks, and hands them out again. An object belongs to the
/// pool of its name.
/// </summary>
public sealed class AssetPoolManager : BaseManager<AssetPoolManager>
{
    private readonly Dictionary<string, SceneObject> poolsByAssetName = [];

    /// <summary>An active object for the caller to put in its place; null when there is no such template.</summary>
    public SceneObject? LoadAsset(string? assetName)
    {
        if (!string.IsNullOrEmpty(assetName))
            return HandOut(GetFromPool(assetName) ?? InstantiateAsset(assetName));
        Log.Warning("Cannot load asset; asset name is null or empty.", this);
        return null;
    }

    public SceneObject? LoadAsset(SceneObject? assetPrefab)
    {
        if (assetPrefab.Exists())
            return HandOut(GetFromPool(assetPrefab.Name) ?? Instantiate(assetPrefab, assetPrefab.Name));
        Log.Warning("Cannot load asset; asset prefab is null.", this);
        return null;
    }

    public T? LoadComponentAsset<T>(string? assetName, bool suppressDebugLog = false)
        where T : Component =>
        LoadAsset(assetName) is { } asset ? ComponentUtil.GetComponent<T>(asset, suppressDebugLog) : null;

    public T? LoadComponentAsset<T>(T? componentInstance, bool suppressDebugLog = false)
        where T : Component
    {
        if (componentInstance.Exists())
            return LoadAsset(componentInstance.Object) is { } asset ? ComponentUtil.GetComponent<T>(asset, suppressDebugLog) : null;
        if (!suppressDebugLog)
            Log.Warning($"Cannot load component asset {typeof(T).Name}; componentInstance is null.", this);
        return null;
    }

    /// <summary>Takes an object back, at once or after some seconds in which it stays in view.</summary>
    public void ReleaseAsset(SceneObject? assetInstance, float delay = 0)
    {
        if (!assetInstance.Exists())
            return;
        ReleasePoolableBehaviours(assetInstance);
        if (delay > 0)
            StartSteps(AddToPoolLater());
        else
            AddToPool(assetInstance);

        IEnumerator<Wait> AddToPoolLater()
        {
            yield return Wait.Seconds(delay);
            AddToPool(assetInstance);
        }
    }

    public SceneObject? InstantiateAsset(string? assetName)
    {
        if (string.IsNullOrEmpty(assetName))
        {
            Log.Warning("Unable to instantiate asset; asset name is empty.", this);
            return null;
        }
        if (PrefabManager.instance.GetPrefab(assetName, suppressDebugLog: true) is { } prefab)
            return Instantiate(prefab, assetName);
        Log.Warning($"Unable to instantiate asset {assetName}; unable to find asset.", this);
        return null;
    }

    public SceneObject? GetPool(string assetName, bool createIfEmpty = false)
    {
        if (poolsByAssetName.TryGetValue(assetName, out var pool) && pool.Exists())
            return pool;
        if (!createIfEmpty)
            return null;
        pool = new SceneObject("(Pool) " + assetName, Object);
        pool.SetActive(false);
        return poolsByAssetName[assetName] = pool;
    }

    public void AddToPool(SceneObject? assetInstance)
    {
        if (!assetInstance.Exists())
        {
            Log.Warning("Cannot add to pool; asset instance is null.", this);
            return;
        }
        assetInstance.SetActive(false);
        assetInstance.SetParent(GetPool(assetInstance.Name, createIfEmpty: true));
    }

    public SceneObject? GetFromPool(string assetName)
    {
        var instance = GetPool(assetName)?.Children.FirstOrDefault(child => child.Exists());
        instance?.SetActive(true);
        return instance;
    }

    public int GetPoolCount(string assetName) => GetPool(assetName)?.Children.Count ?? 0;

    public void AwakePoolableBehaviours(SceneObject? assetInstance)
    {
        if (!assetInstance.Exists())
        {
            Log.Warning("Cannot awake poolable behaviours; asset instance is null.", this);
            return;
        }
        var poolables = GetPoolables(assetInstance);
        poolables.ForEach(poolable => poolable.AssetPoolAwake());
        if (poolables.Count > 0)
            StartSteps(StartLater());

        IEnumerator<Wait> StartLater()
        {
            yield return Wait.NextFrame;
            foreach (var poolable in poolables.Where(poolable => ((Component)poolable).Exists()))
                poolable.AssetPoolStart();
        }
    }

    public void ReleasePoolableBehaviours(SceneObject? assetInstance)
    {
        if (assetInstance.Exists())
            GetPoolables(assetInstance).ForEach(poolable => poolable.AssetPoolRelease());
        else
            Log.Warning("Cannot release poolable behaviours; asset instance is null.", this);
    }

    /// <summary>Makes one object ahead of time.</summary>
    public void PrewarmAsset(string assetName)
    {
        if (assetName != "" && GetPoolCount(assetName) == 0 && InstantiateAsset(assetName) is { } instance)
            AddToPool(instance);
    }

    public IEnumerator<Wait> PrewarmAssets(IReadOnlyList<string>? assetNames)
    {
        var yielder = new TargetFrameRateYielder();
        foreach (var assetName in assetNames ?? [])
        {
            PrewarmAsset(assetName);
            if (yielder.Check())
                yield return Wait.NextFrame;
        }
    }

    protected override void OnQuit() => StopSteps();

    private SceneObject? HandOut(SceneObject? instance)
    {
        if (instance != null)
            AwakePoolableBehaviours(instance);
        return instance;
    }

    private static SceneObject Instantiate(SceneObject prefab, string assetName)
    {
        var instance = prefab.Copy();
        instance.Name = assetName;
        return instance;
    }

    private static List<IAssetPoolable> GetPoolables(SceneObject assetInstance) =>
        [.. assetInstance.GetComponentsBelow<IAssetPoolable>(includeInactive: true)];
}
