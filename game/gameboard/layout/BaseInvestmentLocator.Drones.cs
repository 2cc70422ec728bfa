using Moonforge.Content;
using Moonforge.Prestige;
using Moonforge.Production;

namespace Moonforge.Board;

/// <summary>Has as many carriers as the building is worth, and sends them off one after another.</summary>
public abstract partial class BaseInvestmentLocator
{
    /// <summary>In the order in which they set off.</summary>
    public List<BaseInvestmentDrone> drones { get; } = [];

    public virtual bool CanTriggerDrones() => GetDrone(0)?.IsIdle() == true;

    /// <summary>Sends the carriers off, if they are ready.</summary>
    public void TryTriggerDrones()
    {
        if (CanTriggerDrones())
            TriggerDrones();
    }

    public virtual void TriggerDrones()
    {
        TryAddDrones();
        for (var i = 0; i < drones.Count; i++)
            drones[i].Trigger(i * BaseInvestmentDrone.TRIGGER_DELAY);
    }

    public BaseInvestmentDrone? GetDrone(int index) => index >= 0 && index < drones.Count ? drones[index] : null;

    public T? GetDrone<T>(int index)
        where T : BaseInvestmentDrone =>
        GetDrone(index) as T;

    protected abstract SceneObject? GetDroneParent();

    /// <summary>Whoever is there stays, also when fewer would do.</summary>
    private void TryAddDrones()
    {
        var investments = InvestmentManager.instance;
        if (!investments.IsInvestmentActive(investmentConfig?.name))
            return;
        for (var missing = investments.GetInvestmentDroneCount(investmentConfig!.name) - drones.Count; missing > 0; missing--)
            AddDrone();
    }

    private void AddDrone()
    {
        if (GetDroneParent() is not { } parent)
        {
            Log.Warning("Cannot add drone, drone parent is null.", this);
            return;
        }
        var droneName = GetDroneName();
        var instance = string.IsNullOrEmpty(droneName) ? null : AssetPoolManager.instance.LoadAsset(droneName);
        if (instance?.GetComponent<BaseInvestmentDrone>() is not { } drone)
        {
            Log.Warning(
                instance == null
                    ? $"Cannot add drone, unable to create drone instance for {droneName}."
                    : $"Cannot add drone, {droneName} does not have a {nameof(BaseInvestmentDrone)} component.",
                this);
            AssetPoolManager.instance.ReleaseAsset(instance);
            return;
        }
        instance.SetParent(parent);
        // Behind those who are there already.
        instance.SiblingIndex = 0;
        drone.Populate(this, drones.Count, investmentConfig!);
        drones.Add(drone);
    }

    /// <summary>Some craters' gates have carters of another look.</summary>
    private string? GetDroneName()
    {
        var other = PrestigeManager.instance.GetActiveConfigSellerType() switch
        {
            2 => investmentConfig!.secondDroneName,
            3 => investmentConfig!.thirdDroneName,
            _ => null,
        };
        return string.IsNullOrEmpty(other) ? investmentConfig!.droneName : other;
    }

    private void ReturnGoods() => drones.ForEach(drone => drone.ReturnGoods());

    /// <summary>A new town has nothing from the old one, so what is on its way is lost.</summary>
    private void OnInvestmentsReset() => drones.ForEach(drone => drone.ResetTrip());

    private void ReleaseDrones()
    {
        drones.ForEach(drone => AssetPoolManager.instance.ReleaseAsset(drone.Object));
        drones.Clear();
    }
}
