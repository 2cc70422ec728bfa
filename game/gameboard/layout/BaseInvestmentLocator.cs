using Moonforge.Production;
using Moonforge.Workers;

namespace Moonforge.Board;

/// <summary>A building's place: has the building, its card, its people and its carriers, and sends these off.</summary>
public abstract partial class BaseInvestmentLocator : BaseLocator
{
    public Gameboard? gameboard { get; private set; }

    public InvestmentConfig? investmentConfig { get; private set; }

    /// <summary>In the order in which they set off.</summary>
    public List<BaseInvestmentDrone> drones { get; } = [];

    /// <summary>The places of the people who are here, by their names.</summary>
    public Dictionary<string, WorkerLocator> workers { get; } = [];

    /// <summary>The place is on the right of the road, so what stands there is mirrored.</summary>
    public bool flipScenery { get; private set; }

    public bool populated { get; private set; }

    public int sortingCounter { get; private set; }

    /// <summary>Where the board scrolls to.</summary>
    public SceneObject rectTranform => Object;

    public IEnumerator<Wait> Populate(Gameboard gameboard, InvestmentConfig? investmentConfig, bool flipScenery, int sortingCounter)
    {
        yield return Wait.NextFrame;
    }

    public virtual bool CanTriggerDrones() => false;

    /// <summary>Sends the carriers off, if they are ready. A tap does this.</summary>
    public void TryTriggerDrones() { }

    public virtual void TriggerDrones() { }

    public BaseInvestmentDrone? GetDrone(int index) => drones.ElementAtOrDefault(index);

    public T? GetDrone<T>(int index)
        where T : BaseInvestmentDrone =>
        GetDrone(index) as T;

    /// <summary>Lets those move in who run the building, and aren't here yet.</summary>
    public void TryAddWorkers() { }

    /// <summary>Raises the building above the dialogs.</summary>
    public void DisplayInDialog() { }

    public void DisplayOnGameBoard() { }

    /// <summary>Puts the purchase card in front of its neighbours, or behind them.</summary>
    public void OverrideInvestmentUI(int value) { }

    /// <summary>Shows what somebody's new level brings the building, until it has been seen.</summary>
    public IEnumerator<Wait> ShowWorkerUpgradeInfo(WorkerConfig? workerConfig)
    {
        yield return Wait.NextFrame;
    }
}
