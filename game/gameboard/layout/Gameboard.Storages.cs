/*
 * Reads and changes the goods at a place through the board, by index for workshops and directly
 * for the collector and the seller. Each call goes on to the place's own storage. Where the place
 * is missing, amounts read as 0, the resource as points, and changes are dropped silently.
 */
using Moonforge.Economy;
using Moonforge.Production;

namespace Moonforge.Board;

/// <summary>What waits at each place. A place that isn't there is empty.</summary>
public sealed partial class Gameboard
{
    /// <summary>
    /// Indexes start at 0 but the names in the scene at 1, so index 0 is GeneratorLocator1. Outside
    /// the range the result is null, on which the methods below rely.
    /// </summary>
    public GeneratorLocator? GetGeneratorLocator(int index) => index >= 0 && index < generatorLocators.Count ? generatorLocators[index] : null;

    public int GetGeneratorCount() => generatorLocators.Count;

    public double GetGeneratorStorage(int index) => GetGeneratorLocator(index)?.GetStorage() ?? 0;

    public void ModifyGeneratorStorage(int index, double delta) => GetGeneratorLocator(index)?.ModifyStorage(delta);

    public string GetGeneratorResource(int index) => GetGeneratorLocator(index)?.GetResource() ?? ResourceName.POINTS;

    public double GetCollectorStorage() => collectorLocator?.GetStorage() ?? 0;

    public void ModifyCollectorStorage(double delta) => collectorLocator?.ModifyStorage(delta);

    public string GetCollectorResource() => collectorLocator?.GetResource() ?? ResourceName.POINTS;

    public double GetSellerStorage() => sellerLocator?.GetStorage() ?? 0;

    public void ModifySellerStorage(double delta) => sellerLocator?.ModifyStorage(delta);

    public string GetSellerResource() => sellerLocator?.GetResource() ?? ResourceName.POINTS;

    /// <summary>
    /// Comparing with true turns the null of a missing lodge into false.
    /// </summary>
    public bool IsAnyCollectorDroneUnloading() =>
        collectorLocator?.drones.Exists(drone => drone is CollectorDrone { state: InvestmentCollectorState.Unloading }) == true;

    /// <summary>What a building's carriers have with them.</summary>
    public double GetDronesStashAmount(string? investmentName) =>
        GetInvestmentLocatorByName(investmentName)?.drones.Sum(drone => drone.stashAmount) ?? 0;
}
