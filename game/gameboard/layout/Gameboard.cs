using Halvix;
using Moonforge.Ads;
using Moonforge.Core;
using Moonforge.Engine.Animation;
using Moonforge.LiveOps;
using Moonforge.Prestige;
using Moonforge.Production;
using Moonforge.Views;

namespace Moonforge.Board;

/// <summary>The road with all places along it. What stands there reaches each other's goods through the board.</summary>
public sealed partial class Gameboard : BaseViewBehaviour
{
    public const int GENERATOR_LOCATOR_MAX = 13;
    public const int COLLECTOR_DRONE_LOCATOR_MAX = 13;
    public const int SELLER_DRONE_LOCATOR_MAX = 3;
    private const int COLLECTOR_DRONE_SELLER_LOCATOR_MAX = 2;
    private const int AD_HOC_LOCATOR_MAX = 5;

    /// <summary>The workshops' places, from the gate downwards.</summary>
    public List<GeneratorLocator> generatorLocators { get; private set; } = [];

    public CollectorLocator? collectorLocator { get; private set; }

    public SellerLocator? sellerLocator { get; private set; }

    public BarrierLocator? barrierLocator { get; private set; }

    public NPCLocator? npcLocator { get; private set; }

    /// <summary>Has the porters that walk the road.</summary>
    public SceneObject? collectorDroneLocatorContainer { get; private set; }

    /// <summary>Where a porter stops.</summary>
    public List<DroneLocator> collectorDroneLocators { get; private set; } = [];

    /// <summary>Where he turns between two stops.</summary>
    public List<DroneLocator> collectorDroneCornerLocators { get; private set; } = [];

    /// <summary>Where he turns before the first stop, and his home.</summary>
    public List<DroneLocator> collectorDroneSellerLocators { get; private set; } = [];

    /// <summary>Has the gate's carters.</summary>
    public SceneObject? sellerDroneLocatorContainer { get; private set; }

    public List<DroneLocator> sellerDroneLocators { get; private set; } = [];

    /// <summary>The places where something stands.</summary>
    public IEnumerable<BaseInvestmentLocator> investmentLocators => investmentLocatorsByInvestmentName?.Values ?? Enumerable.Empty<BaseInvestmentLocator>();

    /// <summary>The place at which a building stands.</summary>
    public BaseInvestmentLocator? GetInvestmentLocatorByName(string? investmentName) =>
        investmentLocatorsByInvestmentName?.GetValueOrDefault(investmentName ?? "");

    /// <summary>The seller's place, the collector's, or the first one for a generator on the left of the road.</summary>
    public BaseInvestmentLocator? GetInvestmentLocator(InvestmentType investmentType)
    {
        BaseInvestmentLocator? locator = investmentType switch
        {
            InvestmentType.Seller => sellerLocator,
            InvestmentType.Collector => collectorLocator,
            InvestmentType.Generator => generatorLocators.Find(generator => !generator.flipScenery),
            _ => null,
        };
        if (locator == null)
            Log.Error($"Failed to get investment locator for type : {investmentType}", this);
        return locator;
    }

    /// <summary>The ice breaks and the ground shakes, while nobody is at the gate.</summary>
    public IEnumerator<Wait> BarrierAnimate(bool immediate)
    {
        foreach (var drone in sellerLocator?.drones.OfType<SellerDrone>() ?? [])
            drone.SetSpriteVisible(false);
        if (barrierLocator.Exists())
            yield return StartSteps(barrierLocator.Animate(() => GetComponent<Animator>()?.SetTrigger("Shake"), immediate));
        else
            yield return Wait.NextFrame;
    }

    protected override void OnCreated()
    {
        generatorLocators = LocatorUtil.FindLocators<GeneratorLocator>(Object, "GeneratorLocator", GENERATOR_LOCATOR_MAX);
        if (generatorLocators.Count == 0)
            Log.Warning($"No {nameof(generatorLocators)} found.", this);
        collectorLocator = FindPlace<CollectorLocator>("CollectorLocator", nameof(collectorLocator));
        sellerLocator = FindPlace<SellerLocator>("SellerLocator", nameof(sellerLocator));
        // Nobody leaves an event through the ice.
        if (GameManager.instance.gameMode == GameMode.Default)
            barrierLocator = FindPlace<BarrierLocator>("BarrierLocator", nameof(barrierLocator));
        npcLocator = FindPlace<NPCLocator>("NPCLocator", nameof(npcLocator));
        (collectorDroneLocatorContainer, collectorDroneLocators) =
            FindPoints("CollectorDroneLocator", COLLECTOR_DRONE_LOCATOR_MAX, nameof(collectorDroneLocatorContainer));
        (_, collectorDroneCornerLocators) =
            FindPoints("CollectorDroneCornerLocator", COLLECTOR_DRONE_LOCATOR_MAX, "collectorDroneCornerLocatorContainer");
        (_, collectorDroneSellerLocators) =
            FindPoints("CollectorDroneSellerLocator", COLLECTOR_DRONE_SELLER_LOCATOR_MAX, "collectorDroneSellerLocatorContainer");
        (sellerDroneLocatorContainer, sellerDroneLocators) =
            FindPoints("SellerDroneLocator", SELLER_DRONE_LOCATOR_MAX, nameof(sellerDroneLocatorContainer));
        RegisterOffers();
        UserEventManager.instance.RegisterUserEventPromoGameboardLocations(
            LocatorUtil.FindLocators<UserEventPromoGameboardLocator>(Object, "UserEventPromoLocator", 1));
        NewsManager.instance.RegisterCrossPromotionLocations(
            LocatorUtil.FindLocators<CrossPromotionLocator>(Object, "CrossPromotionLocator", 1));
    }

    /// <summary>Films and trades have their places beside the road.</summary>
    private void RegisterOffers()
    {
        var places = Object.Find("AdHocSceneryContainer");
        AdHocRewardManager.instance.RegisterAdHocAdGameboardLocations(
            LocatorUtil.FindLocators<AdHocAdGameboardLocator>(places, "AdHocAdLocator", AD_HOC_LOCATOR_MAX));
        AdHocRewardManager.instance.RegisterAdHocTradeGameboardLocations(
            LocatorUtil.FindLocators<AdHocTradeGameboardLocator>(places, "AdHocTradeLocator", AD_HOC_LOCATOR_MAX));
    }

    private T? FindPlace<T>(string name, string field)
        where T : BaseLocator
    {
        var place = SceneObjectUtil.FindChildComponent<T>(Object, name, suppressDebugLog: true);
        if (place == null)
            Log.Warning($"No {field} found.", this);
        return place;
    }

    /// <summary>The points of a way, and the object that has them: its name is theirs in the plural.</summary>
    private (SceneObject? Container, List<DroneLocator> Points) FindPoints(string prefix, int max, string field)
    {
        var container = Object.Find(prefix + "s");
        if (container != null)
            return (container, LocatorUtil.FindLocators<DroneLocator>(container, prefix, max));
        Log.Warning($"No {field} found.", this);
        return (null, []);
    }
}
