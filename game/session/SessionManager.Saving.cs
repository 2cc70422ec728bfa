using Moonforge.Core;
using Moonforge.LiveOps;
using Moonforge.Purchases;

namespace Moonforge.Session;

/// <summary>Writes the player's state: soon after a change, by itself now and then, or at once when asked.</summary>
public sealed partial class SessionManager
{
    private double lastSaveTime;
    private double lastAutoSaveTime;
    private double lastSaveQueuedTime;
    private bool m_savingUser;
    private Action? m_saveSuccessCallback;

    /// <summary>Server time of the last save.</summary>
    public int savedAt { get; private set; }

    public bool resettingUser { get; private set; }

    /// <summary>Whether a save is under way.</summary>
    public bool savingUser => m_savingUser || (PlayFabManager.instance.IsEnabled() && PlayFabManager.instance.isUpdateUserDataRequestPending);

    /// <summary>Asks for a save soon. The callback runs once a save has succeeded.</summary>
    public void SaveUser(Action? successCallback = null)
    {
        m_saveSuccessCallback += successCallback;
        // The first request counts, or who plays without a pause would go without one.
        if (lastSaveQueuedTime <= 0)
            lastSaveQueuedTime = Clock.RealTime;
    }

    /// <summary>
    /// Saves now; when forced, also while the game starts or restarts. The routine ends with the save, whether or not it has
    /// succeeded.
    /// </summary>
    public Routine SaveUserImmediately(Action? successCallback = null, bool forceSave = false) =>
        StartSteps(SaveUserImmediatelyInternal(successCallback, forceSave));

    public IEnumerator<Wait> WaitForSaveComplete()
    {
        while (savingUser)
            yield return Wait.NextFrame;
    }

    public float GetQueueSavePeriod() => config?.queueSavePeriod ?? 0;

    public float GetAutoSavePeriod() => config?.autoSavePeriod ?? 0;

    public float GetTimeRemainingUntilAutoSave() => GetAutoSavePeriod() <= 0 || lastSaveQueuedTime > 0
        ? 0
        : GetTimeRemaining(GetAutoSavePeriod(), lastAutoSaveTime);

    public float GetTimeRemainingUntilQueueSave() => GetQueueSavePeriod() <= 0 || lastSaveQueuedTime <= 0
        ? 0
        : GetTimeRemaining(GetQueueSavePeriod(), lastSaveQueuedTime);

    public float GetTimeSinceLastSave() => lastSaveTime == 0 ? 0 : (float)(Clock.RealTime - lastSaveTime);

    /// <summary>For developers: begins as a new player.</summary>
    public void ResetUser()
    {
        if (resettingUser)
        {
            Log.Warning("User reset already in progress", this);
            return;
        }
        resettingUser = true;
        StartSteps(ResetUserInternal());
    }

    public void SetLocalStorageUser(string serializedUser, string? keySuffix = null)
    {
        PlayerPrefsHelper.SetString(GetLocalStorageKey(keySuffix), serializedUser, saveImmediately: true);
        Log.Info("Saved to LocalStorage.");
    }

    public void DeleteLocalStorageUser(string? keySuffix = null) =>
        PlayerPrefsHelper.DeleteKey(GetLocalStorageKey(keySuffix), saveImmediately: true);

    protected override void OnUpdate()
    {
        if (!initialized || !GameManager.IsReady())
            return;
        if (lastSaveQueuedTime > 0)
        {
            if (IsDue(GetQueueSavePeriod(), lastSaveQueuedTime))
                SaveWithCallbacks();
        }
        else if (GetAutoSavePeriod() > 0 && IsDue(GetAutoSavePeriod(), lastAutoSaveTime))
        {
            lastAutoSaveTime = Clock.RealTime;
            SaveWithCallbacks();
        }
        PollTitleData();
    }

    private float GetTimeRemaining(float period, double since) =>
        (float)(period + Math.Max(since, lastSaveTime) - Clock.RealTime);

    /// <summary>A period of 0 or less is over with the next frame.</summary>
    private bool IsDue(float period, double since) =>
        period <= 0 ? Clock.RealTime > since : Clock.RealTime > since + period && Clock.RealTime > lastSaveTime + period;

    private void SaveWithCallbacks()
    {
        lastSaveQueuedTime = 0;
        var callbacks = m_saveSuccessCallback;
        m_saveSuccessCallback = null;
        SaveUserImmediately(callbacks);
    }

    private IEnumerator<Wait> SaveUserImmediatelyInternal(Action? successCallback, bool forceSave)
    {
        // Restarts wait for forced saves, and while they do, nobody sees to the queue.
        while (forceSave && savingUser)
            yield return Wait.NextFrame;
        if (!initialized || (!forceSave && !GameManager.IsReady()))
        {
            Log.Warning($"{nameof(SessionManager)} has not been initialized yet.", this);
            yield break;
        }
        if (UserManager.instance.GetUser(GameMode.Default) is not { } user)
        {
            Log.Warning("Cannot save user; user is null.", this);
            yield break;
        }
        if (!PlayFabManager.instance.IsEnabled())
        {
            StampSave();
            SaveToDevice(user);
            successCallback.Raise();
        }
        else if (savingUser)
        {
            SaveUser(successCallback);
        }
        else
        {
            yield return StartSteps(SaveToBackend(user, successCallback));
        }
    }

    private IEnumerator<Wait> SaveToBackend(UserModel user, Action? successCallback)
    {
        var backend = PlayFabManager.instance;
        m_savingUser = true;
        try
        {
            // A purchase is more than one step: the save has all of it, or nothing.
            yield return Wait.EndOfFrame;
            StampSave();
            var save = new CloudSave(user);
            // The answer may come too late.
            if (GameManager.quitting)
                save.Keep();
            yield return backend.StartSteps(backend.UpdateUserData(save.data, save.keysToRemove));
            if (backend.updateUserDataError != null)
            {
                save.MarkFailed();
                // The state of now, not that of when the save began.
                KeepUntilSaved();
                if (!m_isStopping)
                    yield return StartSteps(HandlePlayFabError(backend.updateUserDataError));
                yield break;
            }
            save.MarkSaved();
            if (save.keysToRemove != null)
                backend.WritePlayerEvent("player_removed_keys", new() { ["KeysRemoved"] = save.keysToRemove });
            if (removeLegacyKeys)
                yield return StartSteps(RemoveLegacyKeys());
        }
        finally
        {
            m_savingUser = false;
        }
        successCallback.Raise();
        // The callback may have ended the session.
        if (!initialized)
            yield break;
        ScheduleLocalNotifications();
        IAPManager.instance.UpdateIAPPromotedVisibility();
    }

    /// <summary>Before the text is made, so that it tells when it was saved.</summary>
    private void StampSave()
    {
        lastSaveTime = Clock.RealTime;
        savedAt = TimeManager.instance.GetServerTime();
        TimeManager.instance.SetGlobalSavedAtTime(savedAt);
    }

    private void SaveToDevice(UserModel user)
    {
        var events = UserEventManager.instance;
        SetLocalStorageUser(UserModel.Serialize(user));
        foreach (var (scheduleName, text) in events.GetChangedEventStates())
        {
            SetLocalStorageUser(text, scheduleName);
            events.MarkSaved(scheduleName, text);
        }
        events.eventNamesToPrune.ForEach(DeleteLocalStorageUser);
        events.eventNamesToPrune.Clear();
    }

    /// <summary>Takes away what is left of the state's old form, as much as one write may.</summary>
    private IEnumerator<Wait> RemoveLegacyKeys()
    {
        removeLegacyKeys = false;
        var backend = PlayFabManager.instance;
        var keys = GetLegacyKeys(backend.userData)?.Take(PlayFabManager.UPDATE_USER_DATA_KEY_LIMIT).ToList();
        if (keys == null)
            yield break;
        yield return backend.StartSteps(backend.UpdateUserData(null, keys));
        if (backend.updateUserDataError == null)
            backend.WritePlayerEvent("player_migrated_to_single_key", new() { ["KeysRemoved"] = keys });
    }

    /// <summary>
    /// The first save of a session, before anything else happens: that of a new player, that of a state which came with the
    /// player into the publisher account, and that of an older one, or the next copies would hold what couldn't be read.
    /// </summary>
    private IEnumerator<Wait> SaveLoadedUser(Migration migration)
    {
        if (migration is { anonCustomId: { } anonCustomId, linked: false })
        {
            InboxManager.instance.isAdminInboxDirty = true;
            yield return StartSteps(SaveUserImmediatelyInternal(() =>
            {
                PlayerPrefsHelper.SetBool(ANON_GUID_DATA_PROCESSED + anonCustomId, true, saveImmediately: true);
                PlayFabManager.instance.WritePlayerEvent("player_migrated_anon_account", new() { ["AnonGUID"] = Mask(anonCustomId) });
                m_isGuestTownLeft = migration.leavesTown;
                if (!migration.leavesTown)
                    SetGuid();
            }, forceSave: true));
        }
        else if (loadContext == LoadContext.NewUser || isOlderStateLoaded)
        {
            yield return StartSteps(SaveUserImmediatelyInternal(null, forceSave: true));
        }
    }

    private IEnumerator<Wait> ResetUserInternal()
    {
        try
        {
            var game = GameManager.instance;
            yield return game.StartSteps(game.PreRestart());
            TimeManager.instance.SetTimeTravelDuration(0);
            // The settings at hand may be those of an event.
            UserManager.instance.SetUser(GetDefaultUser(ConfigManager.instance.GetConfig<SessionConfig>()));
            GameNewsManager.instance.SetLastArticleSeen();
            UserEventManager.instance.ResetAllEventUserModels();
            PlayerPrefsManager.instance.muteEffects = false;
            PlayerPrefsManager.instance.muteMusic = false;
            yield return StartSteps(SaveUserImmediatelyInternal(() => game.StartSteps(game.HardRestart()), forceSave: true));
        }
        finally
        {
            resettingUser = false;
        }
    }
}
