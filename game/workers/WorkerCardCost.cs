using Halvix;
using Moonforge.Content;
using Moonforge.Core;
using Moonforge.Economy;
using Moonforge.Engine.Assets;

namespace Moonforge.Workers;

/// <summary>A price in cards of one worker.</summary>
public class WorkerCardCost : BaseCost, ICellData
{
    [NameOf<WorkerConfig>]
    public string? workerName;

    public int amount;

    /// <summary>The last scale applied.</summary>
    public float amountScale { get; private set; } = 1;

    /// <summary>0 is not scaled.</summary>
    public int scaledAmount { get; private set; }

    /// <summary>The price of one unit.</summary>
    public int GetAmount() => scaledAmount != 0 ? scaledAmount : amount;

    public int GetTotalAmount(int deductionCount = 1) => GetAmount() * Math.Max(1, deductionCount);

    public override void ScaleAmount(float scale)
    {
        if (IsValid())
            (amountScale, scaledAmount) = (scale, scale == 1 ? 0 : ConvertUtil.ToInt32(Math.Floor(amount * (double)scale)));
    }

    public override void ScaleAmount(int scale)
    {
        if (IsValid())
            (amountScale, scaledAmount) = (scale, scale == 1 ? 0 : amount * scale);
    }

    public override bool IsValid(bool suppressDebugLog = false)
    {
        var missing = string.IsNullOrEmpty(workerName) ? nameof(workerName) : amount < 0 ? nameof(amount) : null;
        if (missing != null && !suppressDebugLog)
            Log.Warning(string.Format(VALID_FIELD_WARNING, GetType().Name, missing));
        return missing == null;
    }

    public override bool Check(int deductionCount = 1) => IsValid() && GetTotalAmount(deductionCount) <= GetCards();

    public override int GetPurchasableCount() => IsValid(suppressDebugLog: true) && GetAmount() > 0 ? GetCards() / GetAmount() : 0;

    public override Sprite? GetIcon() => amount > 0 ? GetWorker()?.LoadIcon() : null;

    public override string LocalizeAmount(int deductionCount = 1)
    {
        if (!IsValid(suppressDebugLog: true))
            return "";
        return amount > 0 ? StringUtil.Abbreviate(GetTotalAmount(deductionCount)) : LocalizationManager.instance.GetText("Free");
    }

    public override string LocalizeName() => GetWorker() is { } worker
        ? $"{worker.LocalizeName()} {LocalizationManager.instance.GetResourceName(ResourceName.WORKER_CARD)}"
        : "";

    public override string LocalizeIcon() => "WorkerIcon_" + workerName;

    public string GetId() => workerName + amount;

    protected override void DeductInternal(int deductionCount) =>
        WorkerManager.instance.ModifyWorkerCards(workerName, -GetTotalAmount(deductionCount));

    private int GetCards() => WorkerManager.instance.GetWorkerCards(workerName);

    private WorkerConfig? GetWorker() => WorkerManager.instance.GetWorkerConfig(workerName);
}
