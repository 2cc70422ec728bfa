/*
 * Borrows a worker's figure from the asset pool, sets it up under this place, and gives it back
 * when Populate is called again or the place is destroyed. LoadWorker chooses the prefab and
 * returns null on failure, which leaves the place empty. The flipped flag ties both halves
 * together: a label mirrored in Populate must be mirrored back before release, since the pool may
 * lend the same object elsewhere.
 */
using System.Numerics;
using Moonforge.Content;
using Moonforge.Core;
using Moonforge.Workers;

namespace Moonforge.Board;

/// <summary>A place for somebody who runs a building, or is shown in a dialog.</summary>
public sealed class WorkerLocator : BaseLocator
{
    private bool m_isLocatorFlipped;

    public WorkerConfig? workerConfig { get; private set; }

    /// <summary>Who is here.</summary>
    public InvestmentWorker? workerComponent { get; private set; }

    public void Populate(
        WorkerConfig? workerConfig,
        float workerScale,
        bool showLevel,
        bool isSceneryFlipped,
        bool isClickable,
        InvestmentWorkerDelegate? onClick,
        bool adjustForDialog)
    {
        // Has to come before the flag below is overwritten, because the release reads the old
        // value to undo the old flip.
        ReleaseWorkerInstance();
        this.workerConfig = workerConfig;
        m_isLocatorFlipped = isSceneryFlipped;
        Object.LocalScale = new Vector2(workerScale);
        // By now the former figure is gone, so a null worker clears the place.
        if (workerConfig == null)
        {
            Log.Warning("Unable to load worker instance, workerConfig is null.", this);
            return;
        }
        workerComponent = LoadWorker(workerConfig);
        if (workerComponent == null)
            return;
        workerComponent.Object.SetParent(Object);
        if (adjustForDialog)
            workerComponent.AdjustForDialog();
        else
            workerComponent.Reset();
        // Must precede Populate, whose refresh reads it to choose the light.
        workerComponent.showLockedWorker = true;
        workerComponent.Populate(workerConfig, showLevel, isClickable);
        workerComponent.SetOnClick(onClick);
        if (m_isLocatorFlipped)
            workerComponent.FlipLabelComponent();
    }

    public void ReleaseWorkerInstance()
    {
        if (!workerComponent.Exists())
            return;
        // Mirroring twice restores the label, so this runs only if Populate flipped it.
        if (m_isLocatorFlipped)
            workerComponent.FlipLabelComponent();
        AssetPoolManager.instance.ReleaseAsset(workerComponent.Object);
        workerComponent = null;
    }

    protected override void OnDestroyed()
    {
        workerConfig = null;
        // While the game quits, or once the pool is gone, the figure is left as it is.
        if (!GameManager.quitting && AssetPoolManager.exists)
            ReleaseWorkerInstance();
    }

    /// <summary>An event may have a figure of its own.</summary>
    private InvestmentWorker? LoadWorker(WorkerConfig worker)
    {
        var pool = AssetPoolManager.instance;
        var assetName = worker.GetPrefabName(forActiveEvent: true);
        // The event's prefab is tried first. A missing one is an ordinary case, hence no log and
        // the usual name instead.
        if (PrefabManager.instance.GetPrefab(assetName, suppressDebugLog: true) == null)
            assetName = worker.GetPrefabName();
        var instance = pool.LoadAsset(assetName);
        if (instance?.GetComponent<InvestmentWorker>() is { } figure)
            return figure;
        Log.Warning(
            instance == null
                ? $"Unable to load worker instance, unable to create worker instance for {worker.name}."
                : $"Unable to load worker instance, {worker.name} does not have a {nameof(InvestmentWorker)} component.",
            this);
        // An object without the component still goes back to the pool; after a failed load, null
        // is passed.
        pool.ReleaseAsset(instance);
        return null;
    }
}
