using Moonforge.Core;
using Moonforge.Engine;

namespace Moonforge.Production;

/// <summary>Moves production on: while the game runs with the clock, and after a time away all at once.</summary>
public sealed partial class IdleManager : ResettableManager<IdleManager>
{
    public delegate void ResourceNameAndValueDelegate(string resourceName, double value);

    public delegate void VoidIntDelegate(int seconds);

    /// <summary>A resource that comes by itself has come.</summary>
    public static event ResourceNameAndValueDelegate? onResourceGeneratedCallbacks;

    /// <summary>So many seconds were credited at once.</summary>
    public static event VoidIntDelegate? onAccelerateProductionByTimePeriod;

    public IdleConfig? config { get; private set; }

    /// <summary>Nothing is credited meanwhile.</summary>
    public bool paused { get; private set; }

    /// <summary>The next frame credits the time away.</summary>
    public bool processOfflineNextUpdate { get; private set; }

    /// <summary>What the town made in the player's absence is still to be credited. Whoever has news waits for it.</summary>
    public bool isPlayerAway => paused || processOfflineNextUpdate;

    /// <summary>The town has moved on since the program started.</summary>
    public bool isPostPrestige { get; private set; }

    /// <summary>In seconds since the program started.</summary>
    public double lastIdleProcessTime { get; private set; }

    public override IEnumerator<Wait> PreInitialize()
    {
        LoadConfig();
        if (IsConfigMissing(config, "idle"))
            yield break;
        yield return Wait.NextFrame;
    }

    public override IEnumerator<Wait> Initialize()
    {
        if (IsAlreadyInitialized(initialized))
            yield break;
        // A change of mode begins here.
        LoadConfig();
        if (config == null)
            yield break;
        // The window may have been hidden while the game was loading.
        paused = FrameLoop.IsPaused;
        processOfflineNextUpdate = true;
        lastIdleProcessTime = Clock.RealTime;
        initialized = true;
        yield return Wait.NextFrame;
    }

    protected override void OnReset()
    {
        CancelDisplayInterstitialDialog();
        lastIdleProcessTime = 0;
        processOfflineNextUpdate = false;
    }

    public void Pause()
    {
        paused = true;
        CancelDisplayInterstitialDialog();
    }

    public void Unpause()
    {
        paused = false;
        processOfflineNextUpdate = true;
    }

    public void MarkAsPostPrestige() => isPostPrestige = true;

    protected override void OnUpdate()
    {
        if (!initialized || paused || !GameManager.IsReady())
            return;
        if (!processOfflineNextUpdate)
        {
            ProcessIdle();
            return;
        }
        processOfflineNextUpdate = false;
        CreditTimeAway();
        lastIdleProcessTime = Clock.RealTime;
    }

    private void LoadConfig() =>
        config = ConfigManager.instance.GetConfigForCurrentGameMode(template => template.GetIdleConfig(), config, this);
}
