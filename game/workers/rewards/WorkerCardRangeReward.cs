using System.Diagnostics.CodeAnalysis;
using Moonforge.Content;
using Moonforge.Core;
using Moonforge.Economy;
using Moonforge.Engine.Assets;

namespace Moonforge.Workers;

/// <summary>Cards of one worker, how many is drawn when they are granted.</summary>
public class WorkerCardRangeReward : BaseIndeterminateReward, IWorkerCardReward, ICombinableReward
{
    [NameOf<WorkerConfig>]
    public string? workerName;

    public int min;

    public int max;

    /// <summary>Text of the range, as long as the amount isn't known.</summary>
    [TextKey]
    public string? locAmountKey = "RewardMinAmount";

    /// <summary>Whose sprites show the worker.</summary>
    public GameMode gameMode;

    /// <summary>What the last grant gave.</summary>
    public int cardsGranted { get; private set; }

    public override void Apply(int applicationCount, bool displayMessage, SceneObject? dooberOriginTransform, int modifierIndex)
    {
        m_rewards = [];
        cardsGranted = 0;
        if (!IsSet(!string.IsNullOrEmpty(workerName), nameof(workerName))
            || !IsSet(min >= 1, nameof(min))
            || !IsSet(max > min, nameof(max)))
        {
            return;
        }
        cardsGranted = RandomSource.Range(applicationCount * min, applicationCount * max + 1);
        WorkerManager.instance.ModifyWorkerCards(workerName, cardsGranted);
        m_rewards.Add(new WorkerCardReward { workerName = workerName, count = cardsGranted });
    }

    public override int CompareTo(object? obj) => WorkerCardRewardUtil.CompareWorkers(this, obj);

    public override Sprite? GetIcon() => SpriteManager.instance.LoadWorkerIcon(workerName, gameMode);

    public override string LocalizeAmount(int applicationCount) =>
        WorkerCardRewardUtil.LocalizeRange(locAmountKey, applicationCount * min, applicationCount * max);

    public override string LocalizeName() => LocalizationManager.instance.GetPrefixedText("WorkerName_", workerName);

    public override Dictionary<string, string> GetLocalizationReplacements(int applicationCount) => new()
    {
        ["worker"] = LocalizeName(),
        ["cardRange"] = LocalizeAmount(applicationCount),
    };

    public override string Summarize() => $"+{cardsGranted} {workerName}";

    public string GetCombinableKey() => $"{GetType().Name}_{workerName}";

    public bool TryCombine(IReward reward, [NotNullWhen(true)] out IReward? combinedReward)
    {
        combinedReward = reward is WorkerCardRangeReward other && other.workerName == workerName
            ? new WorkerCardRangeReward { workerName = workerName, min = min + other.min, max = max + other.max }
            : null;
        return combinedReward != null;
    }

    public string? GetWorkerName() => workerName;

    public WorkerRarity GetWorkerRarity() => WorkerManager.instance.GetWorkerRarity(workerName);

    public int MinAmount() => min;

    public int MaxAmount() => max;
}
