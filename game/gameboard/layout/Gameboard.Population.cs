using Moonforge.Core;
using Moonforge.Production;

namespace Moonforge.Board;

/// <summary>Puts the buildings of the player's level onto their places.</summary>
public sealed partial class Gameboard
{
    private Dictionary<string, BaseInvestmentLocator>? investmentLocatorsByInvestmentName;

    /// <summary>How many places along the road are taken.</summary>
    public int generatorPlaceCount => investmentLocatorsByInvestmentName?.Values.Count(place => place is GeneratorLocator) ?? 0;

    private static bool isEventMode => GameManager.instance.gameMode == GameMode.UserEvent;

    public IEnumerator<Wait> Populate()
    {
        investmentLocatorsByInvestmentName = [];
        var generatorCounter = 0;
        foreach (var investment in InvestmentManager.instance.enabledInvestmentConfigs ?? [])
        {
            var (locator, flipScenery, sortingCounter) = GetPlace(investment.type, generatorCounter);
            if (!locator.Exists())
            {
                Log.Warning($"Unable to load {investment.name}, {GetPlaceName(investment.type, generatorCounter)} not found on gameboard.", this);
                continue;
            }
            yield return StartSteps(locator.Populate(this, investment, flipScenery, sortingCounter));
            investmentLocatorsByInvestmentName.TryAdd(investment.name!, locator);
            if (locator is GeneratorLocator)
                generatorCounter++;
        }
        GetComponent<BoardLandscape>()?.Populate(generatorCounter);
        if (barrierLocator.Exists())
            yield return StartSteps(barrierLocator.Populate(this));
        if (npcLocator.Exists())
            yield return StartSteps(npcLocator.Populate(this));
        yield return Wait.NextFrame;
    }

    /// <summary>Generators and ornaments take turns on the two sides of the road; at an event the first one stands on the left.</summary>
    private (BaseInvestmentLocator? Locator, bool FlipScenery, int SortingCounter) GetPlace(InvestmentType type, int generatorCounter) =>
        type switch
        {
            InvestmentType.Seller => (sellerLocator, true, -2),
            InvestmentType.Collector => (collectorLocator, false, -1),
            InvestmentType.Decorative => (GetGeneratorLocator(generatorCounter), generatorCounter % 2 == 0, 0),
            _ when !isEventMode => (GetGeneratorLocator(generatorCounter), generatorCounter % 2 == 0, generatorCounter),
            _ => (GetGeneratorLocator(generatorCounter), generatorCounter % 2 == 1, generatorCounter == 0 ? -2 : generatorCounter - 1),
        };

    private static string GetPlaceName(InvestmentType type, int generatorCounter) => type switch
    {
        InvestmentType.Seller => nameof(sellerLocator),
        InvestmentType.Collector => nameof(collectorLocator),
        _ => $"generatorLocator{generatorCounter}",
    };
}
