using System.Globalization;
using Moonforge.Engine.Values;
using Moonforge.Hud;
using Moonforge.Views;

namespace Moonforge.Workers;

/// <summary>One of those who have to be ready before a building runs by itself, and how far the next level is.</summary>
public sealed class WorkerAutomationRequierementCell : BaseCell<WorkerConfig>
{
    public AutomationWorkerPanel? workerPanel;
    public ProgressBarBehaviour? workerAutomationProgressBar;
    public Color missingCardsColor = Color.White;

    private static WorkerManager workers => WorkerManager.instance;

    public override void Populate(WorkerConfig data)
    {
        base.Populate(data);
        workerPanel?.Populate(data, workers.GetWorkerAutomationLevel(data.name));
        workerAutomationProgressBar?.textFormatter = ProgressbarLevelFormatter;
        Refresh();
    }

    public override void Refresh()
    {
        workerPanel?.Refresh();
        if (!workerAutomationProgressBar.Exists() || data == null)
            return;
        var isMaxed = workers.IsLevelMaxed(data.name);
        workerAutomationProgressBar.maxValue = isMaxed ? 1 : workers.GetCardCost(workers.GetWorkerLevel(data.name) + 1);
        workerAutomationProgressBar.currentValue = isMaxed ? 1 : workers.GetWorkerCards(data.name);
    }

    protected override void OnCreated() => WorkerManager.workerLevelUpEvent += OnWorkerLevelUp;

    protected override void OnDestroyed() => WorkerManager.workerLevelUpEvent -= OnWorkerLevelUp;

    private string ProgressbarLevelFormatter(BaseProgressBarBehaviour bar)
    {
        bar.label?.Color = bar.currentValue >= bar.maxValue ? Color.White : missingCardsColor;
        return string.Create(CultureInfo.InvariantCulture, $"{workers.GetWorkerCards(data?.name)}/{bar.maxValue}");
    }

    private void OnWorkerLevelUp(string workerName, int level)
    {
        if (workerName == data?.name)
            Refresh();
    }
}
