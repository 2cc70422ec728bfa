using System.Diagnostics.CodeAnalysis;
using Moonforge.Core;
using Moonforge.Economy;

namespace Moonforge.Workers;

/// <summary>Cards for somebody of a rarity, how many is drawn when they are granted.</summary>
public class WorkerRarityRangeCardReward : BaseWorkerRarityReward, ICombinableReward
{
    public int min;

    public int max;

    /// <summary>Text of the range, as long as the amount isn't known.</summary>
    [TextKey]
    public string? locAmountKey = "RewardMinAmount";

    /// <summary>What the last grant gave.</summary>
    public int cardsGranted { get; private set; }

    public override void Apply(int applicationCount, bool displayMessage, SceneObject? dooberOriginTransform, int modifierIndex)
    {
        m_rewards = [];
        cardsGranted = 0;
        if (!IsSet(min >= 1, nameof(min)) || !IsSet(max > min, nameof(max)) || PickWorker() is not { } workerName)
            return;
        cardsGranted = RandomSource.Range(applicationCount * min, applicationCount * max + 1);
        Grant(workerName, cardsGranted);
        base.Apply(applicationCount, displayMessage, dooberOriginTransform, modifierIndex);
    }

    public override string LocalizeAmount(int applicationCount) =>
        WorkerCardRewardUtil.LocalizeRange(locAmountKey, applicationCount * min, applicationCount * max);

    public override Dictionary<string, string> GetLocalizationReplacements(int applicationCount) => new()
    {
        ["rarity"] = LocalizeName(),
        ["cardRange"] = LocalizeAmount(applicationCount),
    };

    public override string Summarize() => $"+{cardsGranted} {rarity}";

    public bool TryCombine(IReward reward, [NotNullWhen(true)] out IReward? combinedReward)
    {
        combinedReward = reward is WorkerRarityRangeCardReward other && other.rarity == rarity
            ? new WorkerRarityRangeCardReward { rarity = rarity, min = min + other.min, max = max + other.max }
            : null;
        return combinedReward != null;
    }

    public override int MinAmount() => min;

    public override int MaxAmount() => max;
}
