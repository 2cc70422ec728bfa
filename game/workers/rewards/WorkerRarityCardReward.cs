using System.Diagnostics.CodeAnalysis;
using Moonforge.Content;
using Moonforge.Core;
using Moonforge.Economy;
using Moonforge.Engine.Assets;

namespace Moonforge.Workers;

/// <summary>A number of cards for somebody of a rarity.</summary>
public class WorkerRarityCardReward : BaseWorkerRarityReward, ICombinableReward, IGachaBoxReward
{
    public int count;

    public string amountDisplayPrefix = "";

    [SpriteKey]
    public string? iconKeyOverride;

    public override void Apply(int applicationCount, bool displayMessage, SceneObject? dooberOriginTransform, int modifierIndex)
    {
        m_rewards = [];
        if (!IsSet(count >= 1, nameof(count)) || PickWorker() is not { } workerName)
            return;
        Grant(workerName, applicationCount * count);
        base.Apply(applicationCount, displayMessage, dooberOriginTransform, modifierIndex);
    }

    public override Sprite? GetIcon() => string.IsNullOrEmpty(iconKeyOverride)
        ? base.GetIcon()
        : SpriteManager.instance.LoadPrefixedSpriteForCurrentGameMode("", iconKeyOverride);

    public override string LocalizeAmount(int applicationCount) => $"{amountDisplayPrefix}{applicationCount * count}";

    public override Dictionary<string, string> GetLocalizationReplacements(int applicationCount) => new()
    {
        ["rarity"] = LocalizeName(),
        ["count"] = LocalizeAmount(applicationCount),
    };

    public override string Summarize() => $"+{count} {rarity}";

    public bool TryCombine(IReward reward, [NotNullWhen(true)] out IReward? combinedReward)
    {
        combinedReward = reward is WorkerRarityCardReward other && other.rarity == rarity
            ? new WorkerRarityCardReward { rarity = rarity, count = count + other.count }
            : null;
        return combinedReward != null;
    }

    public string GetIdentifier() => $"{GetType().Name}_{rarity}_{count}";

    public override int MinAmount() => count;

    public override int MaxAmount() => count;
}
