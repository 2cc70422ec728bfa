using Moonforge.Core;
using Moonforge.Production;
using Moonforge.Session;
using Moonforge.Shop;
using Moonforge.Tutorials;
using Moonforge.Views;

namespace Moonforge.Workers;

/// <summary>
/// Introduces who is new and shows what others have learned, one after another, once the dialog that brought it about is
/// closed.
/// </summary>
public sealed partial class WorkerManager
{
    private const string WORKER_UNLOCK_UPGRADE_TRIGGER_SOURCE_TAG = "WorkerUnlockUpgradeTriggerSource";
    private const string WORKER_UNLOCK_UPGRADE_SCREEN_SOURCE_TAG = "WorkerUnlockUpgradeScreenSource";

    private const float GREETING_TIME = 2;
    private const string WORKERS_TO_INTRODUCE_TAG = "WorkersToIntroduce";

    private readonly List<string> m_newUnlockedWorkers = [];
    private readonly List<string> m_newUpgradedWorkers = [];

    /// <summary>When a dialog of this name closes, the next one comes.</summary>
    public void SetWorkerUnlockUpgradeTriggerSource(string dialogName, bool setScreenSource = true)
    {
        UserManager.instance.SetTag(WORKER_UNLOCK_UPGRADE_TRIGGER_SOURCE_TAG, dialogName);
        if (setScreenSource)
            UserManager.instance.SetTag(WORKER_UNLOCK_UPGRADE_SCREEN_SOURCE_TAG, ViewManager.instance.activeScreen?.GetType().Name ?? "");
    }

    public void AddNewUnlockedWorker(string workerName)
    {
        AddOnce(m_newUnlockedWorkers, workerName);
        RememberWhomToIntroduce();
    }

    public void AddNewUpgradedWorker(string workerName) => AddOnce(m_newUpgradedWorkers, workerName);

    /// <summary>
    /// Shows at the workshop what a worker brings; what he has just learned is part of that. Nobody is called away from a
    /// full screen or another window for it.
    /// </summary>
    public void PresentUpgrade(WorkerConfig? worker)
    {
        if (ViewManager.instance is not { activeScreen: null, activeDialog: null })
        {
            PresentNext();
            return;
        }
        m_newUpgradedWorkers.Remove(worker?.name!);
        DialogHelper.DisplayWorkerUpgradeDialog(worker);
    }

    /// <summary>Whoever goes on playing has seen enough of what was learned.</summary>
    public void SkipUpgrades() => m_newUpgradedWorkers.Clear();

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
        // Whoever comes back to another window sees what was learned once that is closed, too.
        var isBusy = m_newUnlockedWorkers.Count == 0 && WaitsForWindow();
        if (!isBusy && !IsPlayerElsewhere(dialog))
            PresentNext();
    }

    /// <summary>When the dialog that lies open closes, it goes on.</summary>
    private static bool WaitsForWindow()
    {
        var window = ViewManager.instance.activeDialog;
        UserManager.instance.SetTag(WORKER_UNLOCK_UPGRADE_TRIGGER_SOURCE_TAG, window?.GetType().Name ?? "");
        return window != null;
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
            RememberWhomToIntroduce();
            DialogHelper.DisplayWorkerUnlockDialog(GetWorkerConfig(unlocked));
            return;
        }
        if (ViewManager.instance.activeScreen != null)
            m_newUpgradedWorkers.Clear();
        if (m_newUpgradedWorkers.Count > 0 && WaitsForWindow())
            return;
        while (TakeFirst(m_newUpgradedWorkers) is { } upgraded)
        {
            if (!InvestmentManager.instance.IsInvestmentUnlocked(GetAssignedInvestmentName(upgraded)))
                continue;
            PresentUpgrade(GetWorkerConfig(upgraded));
            return;
        }
        hasUnseenWorkerUnlocksOrUpgrades = false;
        UserManager.instance.SetTag(WORKER_UNLOCK_UPGRADE_SCREEN_SOURCE_TAG, "");
    }

    private void RememberWhomToIntroduce() =>
        UserManager.instance.SetTag(WORKERS_TO_INTRODUCE_TAG, JsonUtil.SerializeObject(m_newUnlockedWorkers));

    /// <summary>For who left the game before somebody new had turned round.</summary>
    private IEnumerator<Wait> IntroduceMissed()
    {
        var missed = JsonUtil.DeserializeObject<List<string>>(UserManager.instance.GetTag(WORKERS_TO_INTRODUCE_TAG, defaultValue: "[]"));
        if (missed is not { Count: > 0 })
            yield break;
        missed.ForEach(workerName => AddOnce(m_newUnlockedWorkers, workerName));
        // What the night brought comes first, and perhaps a present.
        yield return Wait.Until(() => GameManager.IsReady() && !IdleManager.instance.isPlayerAway);
        yield return Wait.Seconds(GREETING_TIME);
        yield return Wait.Until(() => FTUETutorial.IsPlayerFree() && ViewManager.instance.speech == null);
        // Another dialog may have brought it up meanwhile.
        if (m_newUnlockedWorkers.Count == 0)
            yield break;
        hasUnseenWorkerUnlocksOrUpgrades = true;
        PresentNext();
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
