using Moonforge.Core;
using Moonforge.Engine.UI;
using Moonforge.Session;
using Moonforge.Views;

namespace Moonforge.Trophies;

/// <summary>
/// Shows the top of a leaderboard, and below it the places around the player. What was read before shows at once, unless
/// the player has a new score.
/// </summary>
public abstract class BaseLeaderboardDialog<TLayout, TCell> : BaseCellLayoutDialog<TLayout, TCell, LeaderboardEntryModel>
    where TLayout : BaseLeaderboardEntryCellLayout<TCell>
    where TCell : BaseLeaderboardEntryCell
{
    private const float UPDATE_INTERVAL = 1;
    private const float REFRESH_BUTTON_CLICK_COOLDOWN_PERIOD = 60;

    /// <summary>So long the dialog waits for an answer before it shows what it has.</summary>
    private const float REFRESH_TIMEOUT = 10;

    public ScrollView? scrollRect;
    public Button? refreshButton;

    private float m_intervalTimer;
    private bool m_refreshingGlobalLeaderboard;
    private bool m_refreshingAroundPlayerLeaderboard;
    private double m_refreshStartTime;

    protected string leaderboardName { get; private set; } = "";

    protected int globalMaxResults { get; private set; }

    protected int aroundPlayerMaxResults { get; private set; }

    protected bool scrollToCurrentUser { get; private set; }

    private static LeaderboardManager client => LeaderboardManager.instance;

    private bool isRefreshing => m_refreshingGlobalLeaderboard || m_refreshingAroundPlayerLeaderboard;

    public virtual void Populate(string leaderboardName, int globalMaxResults, int aroundPlayerMaxResults, bool scrollToCurrentUser)
    {
        this.leaderboardName = leaderboardName;
        this.globalMaxResults = globalMaxResults;
        this.aroundPlayerMaxResults = aroundPlayerMaxResults;
        this.scrollToCurrentUser = scrollToCurrentUser;
        if (string.IsNullOrEmpty(leaderboardName))
            return;
        var model = client.GetLeaderboardModel(leaderboardName);
        // Read at two times, they would give the player two places.
        if (client.HasLeaderboardBeenUpdatedAndWaitTimeHasElapsed(leaderboardName)
            || model is not { globalEntries.Count: > 0, aroundPlayerEntries.Count: > 0 })
        {
            RefreshLeaderboards(refreshGlobalLeaderboard: true, refreshAroundPlayerLeaderboard: true);
            return;
        }
        PopulateLeaderboardEntryCells();
        RefreshButtonPanel();
    }

    /// <summary>Reads anew. Until the answers are there the dialog is locked.</summary>
    public void RefreshLeaderboards(bool refreshGlobalLeaderboard, bool refreshAroundPlayerLeaderboard)
    {
        ClearCells();
        if (!areSelectableComponentsDisabled)
            DisableSelectableComponents(disableCloseButton: false, showSpinner: true);
        if (refreshGlobalLeaderboard)
            client.QueueGetGlobalLeaderboard(leaderboardName, 0, globalMaxResults);
        if (refreshAroundPlayerLeaderboard)
            client.QueueGetAroundPlayerLeaderboard(leaderboardName, aroundPlayerMaxResults);
        m_refreshingGlobalLeaderboard |= refreshGlobalLeaderboard;
        m_refreshingAroundPlayerLeaderboard |= refreshAroundPlayerLeaderboard;
        m_refreshStartTime = Clock.RealTime;
        client.SetLastRefreshTime(leaderboardName, m_refreshStartTime);
    }

    public void OnRefreshClick() => RefreshLeaderboards(refreshGlobalLeaderboard: true, refreshAroundPlayerLeaderboard: true);

    public void RefreshButtonPanel()
    {
        // While the dialog is locked, so is its button.
        if (refreshButton.Exists() && !areSelectableComponentsDisabled)
        {
            refreshButton.Interactable = client.HasLeaderboardBeenUpdatedAndWaitTimeHasElapsed(leaderboardName)
                || Clock.RealTime - client.GetLastRefreshTime(leaderboardName) >= REFRESH_BUTTON_CLICK_COOLDOWN_PERIOD;
        }
    }

    /// <summary>Once a second.</summary>
    protected virtual void RefreshEveryInterval() => RefreshButtonPanel();

    /// <summary>All that was asked for is there, or won't come any more.</summary>
    protected virtual void PostRefreshLeaderboards()
    {
        if (areSelectableComponentsDisabled)
            ReenableSelectableComponents();
        PopulateLeaderboardEntryCells();
        RefreshButtonPanel();
    }

    protected override void OnCreated()
    {
        LeaderboardManager.getGlobalLeaderboardSuccessEvent += OnGetGlobalLeaderboardSuccess;
        LeaderboardManager.getAroundPlayerLeaderboardSuccessEvent += OnGetAroundPlayerLeaderboardSuccess;
        SessionManager.displayNameUpdatedEvent += RefreshCells;
    }

    protected override void OnUpdate()
    {
        if (!GameManager.IsReady())
            return;
        if (isRefreshing && Clock.RealTime - m_refreshStartTime > REFRESH_TIMEOUT)
            GiveUp();
        m_intervalTimer += Clock.DeltaTime;
        if (m_intervalTimer < UPDATE_INTERVAL)
            return;
        m_intervalTimer = 0;
        RefreshEveryInterval();
    }

    protected override void OnDestroyed()
    {
        LeaderboardManager.getGlobalLeaderboardSuccessEvent -= OnGetGlobalLeaderboardSuccess;
        LeaderboardManager.getAroundPlayerLeaderboardSuccessEvent -= OnGetAroundPlayerLeaderboardSuccess;
        SessionManager.displayNameUpdatedEvent -= RefreshCells;
    }

    /// <summary>Nobody answers. The player may try again at once.</summary>
    private void GiveUp()
    {
        m_refreshingGlobalLeaderboard = m_refreshingAroundPlayerLeaderboard = false;
        client.SetLastRefreshTime(leaderboardName, Clock.RealTime - REFRESH_BUTTON_CLICK_COOLDOWN_PERIOD);
        PostRefreshLeaderboards();
    }

    private void OnGetGlobalLeaderboardSuccess(string name) => EndRefresh(name, ref m_refreshingGlobalLeaderboard);

    private void OnGetAroundPlayerLeaderboardSuccess(string name) => EndRefresh(name, ref m_refreshingAroundPlayerLeaderboard);

    private void EndRefresh(string name, ref bool refreshing)
    {
        if (name != leaderboardName)
            return;
        refreshing = false;
        if (!isRefreshing)
            PostRefreshLeaderboards();
    }

    private void PopulateLeaderboardEntryCells()
    {
        var model = client.GetLeaderboardModel(leaderboardName);
        if (model?.globalEntries == null)
        {
            DialogHelper.DisplayAlertDialog("Leaderboard");
            return;
        }
        PopulateCells(BuildRows(model, model.globalEntries));
        if (!scrollToCurrentUser)
            return;
        if (scrollRect.Exists())
            ViewManager.instance.StartSteps(ScrollToCurrentUser());
        else
            Log.Warning("Unable to scroll to current user, scrollRect is null.", this);
    }

    /// <summary>The player's row in the middle, as soon as it has its place. A dialog that is covered has none.</summary>
    private IEnumerator<Wait> ScrollToCurrentUser()
    {
        yield return Wait.Until(() => !this.Exists() || Object.ActiveInTree);
        if (this.Exists() && PlayFabManager.instance.playFabId is { Length: > 0 } playFabId)
            UIUtil.SnapToChildVertical(scrollRect, GetCell(playFabId)?.Object, forceUpdateCanvases: true, centerChild: true);
    }

    /// <summary>The top, and below it the places around the player that it doesn't have; an empty row stands for a gap.</summary>
    private static List<LeaderboardEntryModel> BuildRows(LeaderboardModel model, List<LeaderboardEntryModel> top)
    {
        List<LeaderboardEntryModel> rows = [.. top];
        if (model.currentUserEntry == null || model.aroundPlayerEntries is not { Count: > 0 } around
            || top.Exists(entry => entry.playFabId == PlayFabManager.instance.playFabId))
        {
            return rows;
        }
        var last = top.LastOrDefault()?.position ?? 0;
        if (around[0].position > last + 1)
            rows.Add(new LeaderboardEntryModel());
        rows.AddRange(around.Where(entry => entry.position > last));
        return rows;
    }
}
