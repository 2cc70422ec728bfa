using Moonforge.Content;
using Moonforge.Engine.Text;
using Moonforge.Engine.UI;
using Moonforge.Shop;
using Moonforge.Views;

namespace Moonforge.Workers;

/// <summary>Everybody who could work in the town.</summary>
public sealed class WorkerScreen : BaseScreen
{
    public WorkerCellLayout? cellLayout;
    public Label? countText;
    public Toggle? sortByInvestmentToggle;
    public Toggle? sortByRarityToggle;
    public DeepLinkPanel? shopLinkPanel;

    private bool m_sortByInvestment = true;
    private bool m_isActiveScreen;

    private static WorkerManager workers => WorkerManager.instance;

    public override IEnumerator<Wait> Populate()
    {
        cellLayout?.PopulateCells(workers.workerConfigs, sort: false);
        shopLinkPanel?.Populate(nameof(WorkerScreen), () => DeepLinkHelper.LoadShopScreen(ShopCategory.LOOT_CRATE));
        RefreshCellLayout();
        yield return Wait.NextFrame;
    }

    public void RefreshCellLayout()
    {
        if (!cellLayout.Exists())
            return;
        cellLayout.SortCells(m_sortByInvestment ? WorkerCellLayout.SortByInvestmentComparer : WorkerCellLayout.SortByRarityComparer);
        cellLayout.RefreshCells();
        var unseen = workers.GetUnseenWorkers() ?? [];
        foreach (var cell in cellLayout.GetCells())
            cell.workerPanel?.SetNewImageVisible(unseen.Contains(cell.GetId()!));
        countText?.Text = LocalizationManager.instance.GetText("WorkerScreen_Count", new Dictionary<string, string>
        {
            ["amount"] = workers.workerConfigs.Count(worker => workers.GetWorkerLevel(worker.name) > 0).ToString(),
            ["total"] = workers.workerConfigs.Count.ToString(),
        });
    }

    protected override void OnCreated()
    {
        sortByInvestmentToggle?.Changed += isOn => Sort(byInvestment: isOn);
        sortByRarityToggle?.Changed += isOn => Sort(byInvestment: !isOn);
        WorkerManager.workerCardModifiedEvent += OnWorkerModified;
        WorkerManager.workerLevelUpEvent += OnWorkerModified;
        ViewManager.screenLoadedEvent += OnScreenLoaded;
        ViewManager.activeScreenUnloadedEvent += OnActiveScreenUnloaded;
    }

    protected override void OnDestroyed()
    {
        WorkerManager.workerCardModifiedEvent -= OnWorkerModified;
        WorkerManager.workerLevelUpEvent -= OnWorkerModified;
        ViewManager.screenLoadedEvent -= OnScreenLoaded;
        ViewManager.activeScreenUnloadedEvent -= OnActiveScreenUnloaded;
    }

    private void Sort(bool byInvestment)
    {
        if (byInvestment == m_sortByInvestment)
            return;
        m_sortByInvestment = byInvestment;
        RefreshCellLayout();
    }

    /// <summary>While nobody looks, it waits until the screen is loaded.</summary>
    private void OnWorkerModified(string workerName, int amount)
    {
        if (m_isActiveScreen)
            RefreshCellLayout();
    }

    private void OnScreenLoaded(BaseScreen screen)
    {
        if (m_isActiveScreen && screen != this)
            ClearUnseenWorkerCells();
        m_isActiveScreen = screen == this;
        if (!m_isActiveScreen)
            return;
        shopLinkPanel?.SetActive(DeepLinkHelper.CanLinkToShop());
        RefreshCellLayout();
    }

    private void OnActiveScreenUnloaded()
    {
        if (m_isActiveScreen)
            ClearUnseenWorkerCells();
        m_isActiveScreen = false;
    }

    /// <summary>Who was looked at is no longer new.</summary>
    private void ClearUnseenWorkerCells()
    {
        foreach (var cell in cellLayout?.GetCells() ?? [])
            cell.workerPanel?.SetNewImageVisible(false);
        workers.ClearUnseenWorkers();
    }
}
