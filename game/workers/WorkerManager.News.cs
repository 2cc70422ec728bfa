using Moonforge.Core;
using Moonforge.Session;
using Moonforge.Views;

namespace Moonforge.Workers;

/// <summary>Who is new or better trained, and hasn't been shown to the player yet.</summary>
public sealed partial class WorkerManager
{
    private const string UNSEEN_WORKERS_TAG_NAME = "UnseenWorkers";
    private const string RARITY_FILTER_TAG = "WorkerFilterRarity";
    private const string HAS_UNSEEN_NEW_WORKER_ON_WORKER_SCREEN_FLAG = "HasUnseenNewWorkerOnWorkerScreen";

    /// <summary>Somebody has come or learned something since the player was last shown such things.</summary>
    public bool hasUnseenWorkerUnlocksOrUpgrades { get; set; }

    public bool hasUnseenNewWorkerOnWorkerScreen => UserManager.instance.GetFlag(HAS_UNSEEN_NEW_WORKER_ON_WORKER_SCREEN_FLAG);

    /// <summary>Who came since the player last looked at the list of workers; none when that can't be read.</summary>
    public List<string>? GetUnseenWorkers() =>
        JsonUtil.DeserializeObject<List<string>>(UserManager.instance.GetTag(UNSEEN_WORKERS_TAG_NAME, defaultValue: "[]"));

    public void ClearUnseenWorkers() => UserManager.instance.SetTag(UNSEEN_WORKERS_TAG_NAME, "[]");

    public void AddUnseenWorker(string workerName)
    {
        var workers = GetUnseenWorkers();
        if (workers?.Contains(workerName) == false)
            workers.Add(workerName);
        UserManager.instance.SetTag(UNSEEN_WORKERS_TAG_NAME, JsonUtil.SerializeObject(workers));
    }

    /// <summary>Whom alone the list of workers is to show; none is everybody.</summary>
    public WorkerRarity GetRarityFilter() => EnumUtil.Parse<WorkerRarity>(UserManager.instance.GetTag(RARITY_FILTER_TAG));

    public void SetRarityFilter(WorkerRarity rarity) => UserManager.instance.SetTag(RARITY_FILTER_TAG, rarity.ToString());

    private void NoteUnlock(string workerName)
    {
        hasUnseenWorkerUnlocksOrUpgrades = true;
        AddNewUnlockedWorker(workerName);
        if (ViewManager.exists && ViewManager.instance.activeScreen is WorkerScreen)
            return;
        AddUnseenWorker(workerName);
        UserManager.instance.SetFlag(HAS_UNSEEN_NEW_WORKER_ON_WORKER_SCREEN_FLAG, true);
    }
}
