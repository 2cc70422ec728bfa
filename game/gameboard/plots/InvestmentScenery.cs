using Moonforge.Engine.Drawing;
using Moonforge.Views;

namespace Moonforge.Board;

/// <summary>A building as it stands at its place, with the points at which people and carriers are.</summary>
public class InvestmentScenery : BaseViewBehaviour
{
    private const int DRONE_LOCATOR_MAX = 2;

    public int workerLocatorMax = 2;
    public Image? buildingImage;

    /// <summary>Where the card lies at the building's foot, and where it lies while there is no building.</summary>
    public SceneObject? cardPlace;
    public SceneObject? cardPlaceOnEmptyPlot;

    public InvestmentProductionFillerContainer? productionFillerContainer => null;

    public SceneObject? droneLocatorContainer { get; private set; }

    public List<DroneLocator> droneLocators { get; private set; } = [];

    public List<WorkerLocator> workerLocators { get; private set; } = [];

    public BaseInvestmentLocator? investmentLocator { get; private set; }

    public void Populate(BaseInvestmentLocator investmentLocator, bool flipScenery)
    {
        this.investmentLocator = investmentLocator;
        var scale = Object.LocalScale;
        scale.X = flipScenery ? -Math.Abs(scale.X) : Math.Abs(scale.X);
        Object.LocalScale = scale;
    }

    public void RefreshInfo() { }

    public DroneLocator? GetDroneLocator(int slotIndex) => droneLocators.ElementAtOrDefault(slotIndex);

    public WorkerLocator? GetWorkerLocator(int slotIndex) => workerLocators.ElementAtOrDefault(slotIndex);

    public void EnableWorkerMask(int slotIndex) { }

    /// <summary>Whether a part stays on the board when the building is raised above a dialog.</summary>
    public bool IsUpgradeExcluded(SceneObject part) => false;

    /// <summary>A tap on the building.</summary>
    public virtual void OnSceneryClick() => investmentLocator?.TryTriggerDrones();

    protected override void OnCreated()
    {
        droneLocatorContainer = Object.Find("DroneLocators");
        droneLocators = LocatorUtil.FindLocators<DroneLocator>(droneLocatorContainer, "DroneLocator", DRONE_LOCATOR_MAX);
        workerLocators = LocatorUtil.FindLocators<WorkerLocator>(Object.Find("WorkerLocators"), "WorkerLocator", workerLocatorMax);
    }
}
