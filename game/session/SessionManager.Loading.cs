using Moonforge.Content;
using Moonforge.Core;
using Moonforge.LiveOps;
using Moonforge.Views;

namespace Moonforge.Session;

/// <summary>Where the player's state comes from: the backend, the device, or the settings for new players.</summary>
public sealed partial class SessionManager
{
    public const string USER_KEY = "user";

    /// <summary>The state was read whole, but its old form, with a key for each member, is still there.</summary>
    private bool removeLegacyKeys;

    /// <summary>Something was damaged, and an older copy took its place. The player is told after the start.</summary>
    public static bool isOlderStateLoaded { get; set; }

    /// <summary>Gives an older text of an account's town, or null; the program sets it.</summary>
    public static Func<string, string?>? findOlderTown { get; set; }

    public IEnumerator<Wait> LoadUser(bool sendRequest)
    {
        if (!initialized && !initializing)
        {
            Log.Warning($"{nameof(SessionManager)} has not been initialized yet.", this);
            yield break;
        }
        var backend = PlayFabManager.instance;
        UserModel? user;
        if (!backend.IsEnabled())
        {
            user = ReadTown(GetLocalStorageUser());
            loadContext = LoadContext.LocalStorage;
        }
        else
        {
            if (sendRequest)
            {
                yield return backend.StartSteps(backend.GetUserData());
                if (backend.getUserDataError != null)
                {
                    yield return StartSteps(HandlePlayFabError(backend.getUserDataError));
                    yield break;
                }
            }
            if (CloudSave.ReadKept() is { } unsaved)
            {
                yield return StartSteps(WriteUnsaved(unsaved));
                if (backend.updateUserDataError != null)
                {
                    yield return StartSteps(HandlePlayFabError(backend.updateUserDataError));
                    yield break;
                }
            }
            user = ReadCloudState(backend.userData);
            InboxManager.instance.LoadAdminInbox();
            loadContext = LoadContext.PlayFab;
        }
        user ??= ReadOlderTown();
        if (user == null)
        {
            user = GetDefaultUser();
            loadContext = user == null ? LoadContext.None : LoadContext.NewUser;
            if (user != null)
                WelcomeNewUser();
        }
        if (initializing)
            ShowProgress("LoadData_" + loadContext);
        UserManager.instance.SetUser(user);
        backend.WritePlayerEvent("player_loaded_user_data", user == null ? [] : new() { ["resources"] = user.resources });
        if (loadContext != LoadContext.NewUser)
        {
            LocalizationManager.OnLocalizationUpdated -= OnLocalizationUpdated;
            LocalizationManager.OnLocalizationUpdated += OnLocalizationUpdated;
        }
        yield return Wait.NextFrame;
    }

    /// <summary>What a new player begins with, created now.</summary>
    public UserModel? GetDefaultUser() => GetDefaultUser(GetConfig());

    public static UserModel? GetDefaultUser(SessionConfig? settings)
    {
        if (settings?.defaultUser?.Clone() is not UserModel user)
            return null;
        var now = TimeManager.instance.GetServerTime(ignoreTimeTravel: true);
        user.timers = new() { ["createdAt"] = now, ["lastIdle"] = now };
        return user;
    }

    /// <summary>The text of a state that is kept on the device; null when there is none.</summary>
    public string? GetLocalStorageUser(string? keySuffix = null)
    {
        var text = PlayerPrefsHelper.GetString(GetLocalStorageKey(keySuffix));
        return text == "" ? null : text;
    }

    /// <summary>The members of the state that have keys of their own; null when none has.</summary>
    public static List<string>? GetLegacyKeys(IReadOnlyDictionary<string, string>? records)
    {
        var keys = typeof(UserModel).GetFields().Select(member => member.Name).Where(name => records?.ContainsKey(name) == true).ToList();
        return keys.Count == 0 ? null : keys;
    }

    /// <summary>
    /// Reads a saved state. A text that can't be read, or not whole, is first put aside on the device, since the next
    /// save takes its place.
    /// </summary>
    public UserModel? ReadState(string? text, string key)
    {
        var user = UserModel.Deserialize(text, out var isComplete);
        if (!string.IsNullOrEmpty(text) && (user == null || !isComplete))
            KeepUnreadable(text, key);
        return user;
    }

    public void TellOfOlderState()
    {
        if (isOlderStateLoaded)
            DialogHelper.DisplayAlertDialog("OlderState");
        isOlderStateLoaded = false;
    }

    /// <summary>Reads the main game's state. What was read is kept for the day on which it can't be.</summary>
    private UserModel? ReadTown(string? text)
    {
        var user = ReadState(text, USER_KEY);
        if (user != null)
            PlayerPrefsHelper.SetString(GetCopyKey(), text!);
        return user;
    }

    /// <summary>
    /// A new town begins only where there is no trace of an older one. The device has that of the last start, the program may know a
    /// newer one.
    /// </summary>
    private static UserModel? ReadOlderTown()
    {
        var user = UserModel.Deserialize(findOlderTown?.Invoke(PlayFabManager.instance.playFabId ?? ""))
            ?? UserModel.Deserialize(PlayerPrefsHelper.GetString(GetCopyKey()));
        isOlderStateLoaded |= user != null;
        return user;
    }

    private static string GetCopyKey() => $"{USER_KEY}_copy_{PlayFabManager.instance.playFabId}";

    private static string GetLocalStorageKey(string? keySuffix) =>
        string.IsNullOrEmpty(keySuffix) ? USER_KEY : $"{USER_KEY}_{keySuffix}";

    private UserModel? ReadCloudState(Dictionary<string, string>? records)
    {
        var user = ReadTown(records?.GetValueOrDefault(USER_KEY));
        var legacyKeys = GetLegacyKeys(records);
        if (user != null)
            removeLegacyKeys = legacyKeys != null;
        else if (legacyKeys != null)
            user = UserModel.UnPack(records, KeepUnreadable);
        return user;
    }

    private void KeepUnreadable(string text, string key)
    {
        var place = $"{key}_unreadable_{TimeManager.instance.GetServerTime()}";
        PlayerPrefsHelper.SetString(place, text, saveImmediately: true);
        Log.Error($"A saved state could not be read whole. Its text is kept as {place}.", this);
    }

    private static void WelcomeNewUser()
    {
        if (!PlayFabManager.instance.newlyCreated)
            PlayFabManager.instance.WritePlayerEvent("player_loaded_new_user_data");
        PlayerPrefsManager.instance.lowPerformanceMode = true;
    }

    private void OnLocalizationUpdated()
    {
        LocalizationManager.OnLocalizationUpdated -= OnLocalizationUpdated;
        ScheduleLocalNotifications();
    }
}
