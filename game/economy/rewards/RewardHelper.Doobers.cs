using Halvix;
using Moonforge.Board;
using Moonforge.Content;
using Moonforge.Workers;

namespace Moonforge.Economy;

/// <summary>The sprites that fly to a counter when something was won.</summary>
public static partial class RewardHelper
{
    private const int MAX_DOOBERS = 10;

    /// <summary>The resources that have a counter to fly to.</summary>
    private static readonly string[] s_dooberNames =
    [
        ResourceName.POINTS, ResourceName.PREMIUM, ResourceName.WORKERS, ResourceName.CRAFTING_TOKEN, ResourceName.LEADERBOARD_TOKEN,
        ResourceName.LOOT_BOX_TOKEN, ResourceName.UPGRADE_TOKEN,
    ];

    public static bool HasCounter(IReward reward) =>
        reward is WorkerCardReward || (reward is ResourceReward resource && s_dooberNames.Contains(resource.resourceName));

    /// <summary>The sprites that fly to a counter for a reward; null when it has no counter.</summary>
    public static DooberConfig? GetDooberConfig(IReward? reward, SceneObject? originTransform)
    {
        var doober = new DooberConfig { origin = originTransform };
        switch (reward)
        {
            case null:
                return null;
            case WorkerCardReward cards:
                doober.name = "WorkerCards";
                doober.sprite = cards.GetIcon();
                doober.amount = cards.count;
                if (doober.sprite == null)
                    Log.Warning("Cannot add worker card doober; missing icon sprite.");
                break;
            case ResourceReward resource when s_dooberNames.Contains(resource.resourceName):
                doober.name = resource.resourceName;
                doober.sprite = SpriteManager.instance.GetResourceIcon(resource.resourceName!);
                doober.amount = resource.amount > MAX_DOOBERS ? MAX_DOOBERS : ConvertUtil.ToInt32(resource.amount);
                break;
            case ResourceReward resource:
                Log.Warning($"Cannot add doober for {reward.GetType().Name}; {resource.resourceName} is not supported");
                return null;
            default:
                Log.Warning($"Cannot add doober; unsupported reward type: {reward.GetType().Name}");
                return null;
        }
        return doober is { amount: >= 1, sprite: not null } ? doober : null;
    }

    public static List<DooberConfig>? GetDooberConfigs(IReadOnlyList<IReward>? rewards, SceneObject? originTransform) =>
        rewards is not { Count: > 0 }
            ? null
            : [.. rewards.Select(reward => GetDooberConfig(reward, originTransform)).OfType<DooberConfig>()];
}
