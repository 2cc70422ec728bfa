using Moonforge.Production;
using Moonforge.Session;
using Moonforge.Shop;
using Moonforge.Views;

namespace Moonforge.Workers;

/// <summary>
/// Introduces who is new and shows what others have learned, one after another, once the dialog that brought it about is
/// closed. Then the screen from which the player came returns.
/// </summary>
public sealed partial class WorkerManager
{
    private const string WORKER_UNLOCK_UPGRADE_TRIGGER_SOURCE_TAG = "WorkerUnlockUpgradeTriggerSource";
    private const string WORKER_UNLOCK_UPGRADE_SCREEN_SOURCE_TAG = "WorkerUnlockUpgradeScreenSource";

    private readonly List<string> m_newUnlockedWorkers = [];
    private readonly List<string> m_newUpgradedWorkers = [];

    /// <summary>When a dialog of this name closes, the next one comes.</summary>
    public void SetWorkerUnlockUpgradeTriggerSource(string dialogName, bool setScreenSource = true)
    {
        UserManager.instance.SetTag(WORKER_UNLOCK_UPGRADE_TRIGGER_SOURCE_TAG, dialogName);
        if (setScreenSource)
            UserManager.instance.SetTag(WORKER_UNLOCK_UPGRADE_SCREEN_SOURCE_TAG, ViewManager.instance.activeScreen?.GetType().Name ?? "");
    }

    public void AddNewUnlockedWorker(string workerName) => AddOnce(m_newUnlockedWorkers, workerName);

    public void AddNewUpgradedWorker(string workerName) => AddOnce(m_newUpgradedWorkers, workerName);

    /// <summary>Leaves for the board, and shows there what a worker brings. What he has just learned is part of that.</summary>
    public void PresentUpgrade(WorkerConfig? worker)
    {
        m_newUpgradedWorkers.Remove(worker?.name!);
        ViewManager.instance.UnloadActiveScreen(() => DialogHelper.DisplayWorkerUpgradeDialog(worker));
    }

    protected override void OnCreated()
    {
        BaseDialog.OnDialogClosed += OnDialogClosed;
        ViewManager.screenLoadedEvent += OnScreenLoaded;
    }

    protected override void OnDestroyed()
    {
        BaseDialog.OnDialogClosed -= OnDialogClosed;
        ViewManager.screenLoadedEvent -= OnScreenLoaded;
    }

    private static void OnScreenLoaded(BaseScreen screen)
    {
        if (screen is WorkerScreen)
            UserManager.instance.SetFlag(HAS_UNSEEN_NEW_WORKER_ON_WORKER_SCREEN_FLAG, false);
    }

    private void OnDialogClosed(BaseDialog dialog)
    {
        if (UserManager.instance.GetUser() == null || UserManager.instance.GetTag(WORKER_UNLOCK_UPGRADE_TRIGGER_SOURCE_TAG) != dialog.GetType().Name)
            return;
        UserManager.instance.SetTag(WORKER_UNLOCK_UPGRADE_TRIGGER_SOURCE_TAG, "");
        if (!IsPlayerElsewhere(dialog))
            PresentNext();
    }

    /// <summary>
    /// Whoever is asked to go shopping, or has left the screen on which the dialog was opened, isn't called away: the news
    /// waits for another dialog.
    /// </summary>
    private static bool IsPlayerElsewhere(BaseDialog dialog) =>
        ViewManager.instance is { loadingScreen: true } or { activeDialog: NotEnoughResourceDialog }
        || (dialog is not (WorkerUnlockDialog or WorkerUpgradeDialog)
            && (ViewManager.instance.activeScreen?.GetType().Name ?? "")
                != UserManager.instance.GetTag(WORKER_UNLOCK_UPGRADE_SCREEN_SOURCE_TAG, defaultValue: ""));

    /// <summary>Who can't be shown makes way for the next one.</summary>
    private void PresentNext()
    {
        if (TakeFirst(m_newUnlockedWorkers) is { } unlocked)
        {
            DialogHelper.DisplayWorkerUnlockDialog(GetWorkerConfig(unlocked));
            return;
        }
        while (TakeFirst(m_newUpgradedWorkers) is { } upgraded)
        {
            if (!InvestmentManager.instance.IsInvestmentUnlocked(GetAssignedInvestmentName(upgraded)))
                continue;
            PresentUpgrade(GetWorkerConfig(upgraded));
            return;
        }
        hasUnseenWorkerUnlocksOrUpgrades = false;
        var screenName = UserManager.instance.GetTag(WORKER_UNLOCK_UPGRADE_SCREEN_SOURCE_TAG);
        UserManager.instance.SetTag(WORKER_UNLOCK_UPGRADE_SCREEN_SOURCE_TAG, "");
        if (!string.IsNullOrEmpty(screenName) && ViewManager.instance is { activeScreen: null, loadingScreen: false })
            ViewManager.instance.LoadScreenByName(screenName);
    }

    private static void AddOnce(List<string> workers, string workerName)
    {
        if (!workers.Contains(workerName))
            workers.Add(workerName);
    }

    /// <summary>The town's people wait until the player is back from a market.</summary>
    private string? TakeFirst(List<string> workers)
    {
        var first = workers.Find(workerConfigsByName.ContainsKey);
        workers.Remove(first!);
        return first;
    }
}
