using Moonforge.Core;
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

    /// <summary>Town and market have people of the same names. Those of one place wait while the player is at the other.</summary>
    private readonly List<(GameMode Place, string Name)> m_newUnlockedWorkers = [];
    private readonly List<(GameMode Place, string Name)> m_newUpgradedWorkers = [];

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
        m_newUpgradedWorkers.Remove((GameManager.instance.gameMode, worker?.name!));
        ViewManager.instance.UnloadActiveScreen(() => DialogHelper.DisplayWorkerUpgradeDialog(worker));
    }

    /// <summary>Only then there is something to be seen of what somebody knows.</summary>
    public bool HasWorkshop(WorkerConfig? worker) => InvestmentManager.instance.IsInvestmentUnlocked(GetAssignedInvestmentName(worker?.name));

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
        if (TakeFirst(m_newUnlockedWorkers, _ => true) is { } unlocked)
        {
            DialogHelper.DisplayWorkerUnlockDialog(unlocked);
            return;
        }
        if (TakeFirst(m_newUpgradedWorkers, HasWorkshop) is { } upgraded)
        {
            PresentUpgrade(upgraded);
            return;
        }
        hasUnseenWorkerUnlocksOrUpgrades = false;
        var screenName = UserManager.instance.GetTag(WORKER_UNLOCK_UPGRADE_SCREEN_SOURCE_TAG);
        UserManager.instance.SetTag(WORKER_UNLOCK_UPGRADE_SCREEN_SOURCE_TAG, "");
        if (!string.IsNullOrEmpty(screenName) && ViewManager.instance is { activeScreen: null, loadingScreen: false })
            ViewManager.instance.LoadScreenByName(screenName);
    }

    private static void AddOnce(List<(GameMode Place, string Name)> workers, string workerName)
    {
        var worker = (GameManager.instance.gameMode, workerName);
        if (!workers.Contains(worker))
            workers.Add(worker);
    }

    private WorkerConfig? TakeFirst(List<(GameMode Place, string Name)> workers, Predicate<WorkerConfig> canBeShown)
    {
        while (workers.FindIndex(worker => worker.Place == GameManager.instance.gameMode) is >= 0 and var index)
        {
            var first = GetWorkerConfig(workers[index].Name);
            workers.RemoveAt(index);
            if (first != null && canBeShown(first))
                return first;
        }
        return null;
    }
}
