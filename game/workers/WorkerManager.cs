using Moonforge.Core;
using Moonforge.Engine.Values;
using Moonforge.Production;

namespace Moonforge.Workers;

/// <summary>The people of the town: who there is, whom the player has, and how well they are trained.</summary>
public sealed partial class WorkerManager : ResettableManager<WorkerManager>
{
    public WorkersConfig? config { get; private set; }

    /// <summary>The tint of workers whom the player doesn't have.</summary>
    public Color lockedWorkerColor { get; private set; }

    public override IEnumerator<Wait> PreInitialize()
    {
        ClearRoster();
        config = ConfigManager.instance.GetConfigForCurrentGameMode(template => template.GetWorkersConfig(), null, this);
        if (config == null)
        {
            StopSteps();
            yield break;
        }
        yield return Wait.NextFrame;
        foreach (var (fileName, needsBundles) in config.workerFileNames ?? [])
        {
            if (LoadWorkers(fileName, needsBundles) is not { } workers)
                continue;
            IndexWorkers(workers);
            yield return Wait.NextFrame;
        }
        config.levels?.PreInitialize();
        yield return Wait.NextFrame;
    }

    /// <summary>The investments must be known by now, since they say who works where.</summary>
    public override IEnumerator<Wait> Initialize()
    {
        if (IsAlreadyInitialized(initialized))
            yield break;
        initialized = true;
        AssignWorkers(InvestmentManager.instance.investmentConfigsByName.Values);
        var brightness = 1 - GetLockedWorkerTintAlpha();
        lockedWorkerColor = new Color(brightness, brightness, brightness);
        yield return Wait.NextFrame;
    }
}
