/*
 * Walks the enabled investments in the order of their list and gives each one a place, one after
 * the other, as steps that spread over frames. The number of workshops placed so far picks the
 * next generator place and its depth, and at the end tells the landscape how long the road is. The
 * map filled on the way is what the board's lookups by name and its sums over carriers read.
 */
using Moonforge.Core;
using Moonforge.Production;

namespace Moonforge.Board;

/// <summary>Puts the buildings of the player's level onto their places.</summary>
public sealed partial class Gameboard
{
    /// <summary>
    /// Null until Populate first runs; readers then find no places instead of failing.
    /// </summary>
    private Dictionary<string, BaseInvestmentLocator>? investmentLocatorsByInvestmentName;

    /// <summary>How many places along the road are taken.</summary>
    public int generatorPlaceCount => investmentLocatorsByInvestmentName?.Values.Count(place => place is GeneratorLocator) ?? 0;

    private static bool isEventMode => GameManager.instance.gameMode == GameMode.UserEvent;

    public IEnumerator<Wait> Populate()
    {
        // Entries appear one by one, so a lookup made while the steps still run sees just the
        // places already done.
        investmentLocatorsByInvestmentName = [];
        var generatorCounter = 0;
        foreach (var investment in InvestmentManager.instance.enabledInvestmentConfigs ?? [])
        {
            var (locator, sortingCounter) = GetPlace(investment.type, generatorCounter);
            // The counter doesn't advance here, so a later generator in the list asks for the same
            // missing index and is skipped as well.
            if (!locator.Exists())
            {
                Log.Warning($"Unable to load {investment.name}, {GetPlaceName(investment.type, generatorCounter)} not found on gameboard.", this);
                continue;
            }
            yield return StartSteps(locator.Populate(this, investment, IsFlipped(locator), sortingCounter));
            // A repeated name keeps its first place in the map, though the counter below still
            // moves on.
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

    /// <summary>What comes first lies further back; at an event the first generator lies behind all others.</summary>
    private (BaseInvestmentLocator? Locator, int SortingCounter) GetPlace(InvestmentType type, int generatorCounter) => type switch
    {
        InvestmentType.Seller => (sellerLocator, -2),
        InvestmentType.Collector => (collectorLocator, -1),
        InvestmentType.Decorative => (GetGeneratorLocator(generatorCounter), 0),
        _ when !isEventMode => (GetGeneratorLocator(generatorCounter), generatorCounter),
        _ => (GetGeneratorLocator(generatorCounter), generatorCounter == 0 ? -2 : generatorCounter - 1),
    };

    /// <summary>What stands on the right of the road is mirrored. The gate's card stands opposite the lodge.</summary>
    private bool IsFlipped(BaseInvestmentLocator locator) =>
        locator == sellerLocator ? !IsOnTheRight(collectorLocator) : IsOnTheRight(locator);

    /// <summary>
    /// A missing place, or one at exactly X = 0, counts as left; without a lodge the gate is
    /// therefore flipped.
    /// </summary>
    private static bool IsOnTheRight(BaseInvestmentLocator? locator) => locator.Exists() && locator.Object.AnchoredPosition.X > 0;

    private static string GetPlaceName(InvestmentType type, int generatorCounter) => type switch
    {
        InvestmentType.Seller => nameof(sellerLocator),
        InvestmentType.Collector => nameof(collectorLocator),
        _ => $"generatorLocator{generatorCounter}",
    };
}
