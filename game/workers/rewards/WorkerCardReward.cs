using System.Diagnostics.CodeAnalysis;
using Halvix;
using Moonforge.Content;
using Moonforge.Core;
using Moonforge.Economy;
using Moonforge.Engine.Assets;

namespace Moonforge.Workers;

/// <summary>Cards of one worker.</summary>
public class WorkerCardReward : BaseReward, IWorkerCardReward, ICombinableReward, ILimitedReward, IGachaBoxReward
{
    [NameOf<WorkerConfig>]
    public string? workerName;

    public int count;

    /// <summary>Whether a single card shows its "x1".</summary>
    public bool displayAmountForSingleCard = true;

    /// <summary>Whose sprites show the worker.</summary>
    public GameMode gameMode;

    public override void Apply(int applicationCount, bool displayMessage, SceneObject? dooberOriginTransform, int modifierIndex)
    {
        if (IsSet(!string.IsNullOrEmpty(workerName), nameof(workerName)) && IsSet(count > 0, nameof(count)))
            WorkerManager.instance.ModifyWorkerCards(workerName, applicationCount * count);
    }

    public override int CompareTo(object? obj) => WorkerCardRewardUtil.CompareWorkers(this, obj);

    public override Sprite? GetIcon() => SpriteManager.instance.LoadWorkerIcon(workerName, gameMode);

    public override RewardRarity GetRarity() => (RewardRarity)GetWorkerRarity();

    /// <summary>Whether these cards brought the worker.</summary>
    public override bool IsNew() => GetCurrentCount() - count < 2;

    public override string LocalizeAmount(int applicationCount) => applicationCount * count <= 1 && !displayAmountForSingleCard
        ? ""
        : "x" + StringUtil.FormatInt(applicationCount * count);

    public override string LocalizeName() => LocalizationManager.instance.GetPrefixedText("WorkerName_", workerName);

    public override string LocalizeType()
    {
        var replacements = new Dictionary<string, string>();
        if (WorkerManager.instance.GetWorkerConfig(workerName) is { } worker)
        {
            replacements["color"] = worker.GetRarityColor().ToHtml();
            replacements["rarity"] = worker.LocalizeRarity(includeColor: false);
        }
        return LocalizationManager.instance.GetPrefixedText("RewardType_", GetType().Name, replacements);
    }

    public override string LocalizeInfo()
    {
        var texts = LocalizationManager.instance;
        return texts.GetPrefixedText("RewardInfo_", GetType().Name, new Dictionary<string, string>
        {
            ["investment"] = texts.GetPrefixedText("InvestmentName_", WorkerManager.instance.GetAssignedInvestmentName(workerName)),
        });
    }

    public override string LocalizeRarity() => WorkerManager.instance.GetWorkerConfig(workerName)?.LocalizeRarity() ?? "";

    public override Dictionary<string, string> GetLocalizationReplacements(int applicationCount) => new()
    {
        ["worker"] = LocalizeName(),
        ["count"] = LocalizeAmount(applicationCount),
    };

    public override string Summarize() => $"+{count} {workerName}";

    public string GetCombinableKey() => $"{GetType().Name}_{workerName}";

    public bool TryCombine(IReward reward, [NotNullWhen(true)] out IReward? combinedReward)
    {
        combinedReward = reward is WorkerCardReward other && other.workerName == workerName
            ? new WorkerCardReward { workerName = workerName, count = count + other.count }
            : null;
        return combinedReward != null;
    }

    public int GetLimit() => string.IsNullOrEmpty(workerName) ? 0 : WorkerManager.instance.GetMaxCumulativeCards();

    public int GetCurrentCount() => WorkerManager.instance.GetCumulativeWorkerCards(workerName);

    /// <summary>Whether the worker still needs cards, however many these are.</summary>
    public bool IsWithinLimit(int applicationCount) => GetLimit() > GetCurrentCount();

    public string GetIdentifier() => $"{GetType().Name}_{workerName}_{count}";

    public string? GetWorkerName() => workerName;

    public WorkerRarity GetWorkerRarity() => WorkerManager.instance.GetWorkerRarity(workerName);

    public int MinAmount() => count;

    public int MaxAmount() => count;
}
