using Halvix;
using Moonforge.Content;
using Moonforge.Core;
using Moonforge.Platform;
using Moonforge.Tutorials;
using Moonforge.Views;

namespace Moonforge.Session;

/// <summary>Which account the player comes in with, and what happens when that changes.</summary>
public sealed partial class SessionManager
{
    /// <summary>The device's key for what the player logged in with last.</summary>
    public const string LAST_KNOWN_AUTH_ID = "LastKnownAuthID";

    private const string ANON_GUID_DATA_PROCESSED = "AnonGuidDataProcessed";
    private const string LAST_KNOWN_AUTH_CONTEXT = "LastKnownAuthContext";
    private const string GUID_KEY = "guid";

    private static bool userLoggedOutOfQiro;

    private bool m_isGuestTownLeft;

    /// <summary>
    /// The player has got in, and how is remembered: at the end of every good start, and after a change of account.
    /// </summary>
    public static event Action? authenticatedEvent;

    /// <summary>The way from the device's own account into the publisher's.</summary>
    private sealed class Migration
    {
        /// <summary>The device's account, when its state has not been carried over yet.</summary>
        public string? anonCustomId { get; set; }

        public bool linked { get; set; }

        /// <summary>The publisher's account has a town of its own, so the guest's stays where it is.</summary>
        public bool leavesTown { get; set; }
    }

    public bool WasUserLoggedOutOfQiro() => userLoggedOutOfQiro;

    /// <summary>The device's id: whoever knows it can log in as its guest. Empty when there is none.</summary>
    public string GetGuid(bool createIfNullOrEmpty = false)
    {
        var guid = PlayerPrefsHelper.GetString(GUID_KEY);
        if (guid == "" && createIfNullOrEmpty)
            SetGuid(guid = Guid.NewGuid().ToString());
        return guid;
    }

    public void SetGuid(string guid = "") => PlayerPrefsHelper.SetString(GUID_KEY, guid, saveImmediately: true);

    /// <summary>
    /// Tells who has just signed in where the guest's town is. Asks a player who was signed in last time, and isn't now, whether
    /// that was meant.
    /// </summary>
    public IEnumerator<Wait> VerifyAuthentication()
    {
        if (m_isGuestTownLeft)
            DialogHelper.DisplayAlertDialog("GuestTown");
        m_isGuestTownLeft = false;
        if (!userLoggedOutOfQiro)
            yield break;
        var texts = LocalizationManager.instance;
        var wantsLogin = false;
        var dialog = DialogHelper.DisplayAcceptDialog(new ConfirmDialog.Options
        {
            titleText = texts.GetText("Logout"),
            messageText = texts.GetText("Qiro_Logout"),
            acceptButtonText = texts.GetText("Login"),
            acceptButtonCallback = () =>
            {
                wantsLogin = true;
                PivoraManager.PanelClosedListeners += OnPivoraPanelClosedListener;
                PivoraManager.instance.ShowRegistrationBox();
            },
        });
        while (!wantsLogin && dialog.Exists())
            yield return Wait.NextFrame;
        userLoggedOutOfQiro = false;
        // The board leaves the first tutorial to this question, however it was put away.
        if (!wantsLogin)
            TutorialManager.instance.TryTriggerFTUE();
    }

    private IEnumerator<Wait> Login(Migration migration)
    {
        var publisher = PivoraManager.instance;
        var backend = PlayFabManager.instance;
        if (publisher.isGuest)
        {
            var guestId = GetGuid(createIfNullOrEmpty: true);
            // A guest who plays on has something to take along when he next signs in.
            PlayerPrefsHelper.SetBool(ANON_GUID_DATA_PROCESSED + guestId, false);
            yield return backend.StartSteps(backend.LoginWithCustomId(guestId, createAccount: true));
            if (backend.loginError == null)
                DetectLogout();
            yield break;
        }

        userLoggedOutOfQiro = false;
        var guid = GetGuid();
        if (guid != "" && !PlayerPrefsHelper.GetBool(ANON_GUID_DATA_PROCESSED + guid))
        {
            migration.anonCustomId = guid;
            yield return backend.StartSteps(backend.LoginWithCustomId(guid, createAccount: true));
            // Going on would strand the guest's progress.
            if (backend.loginError != null)
                yield break;
            if (CloudSave.ReadKept() is { } unsaved)
                yield return StartSteps(WriteUnsaved(unsaved));
        }
        var guestAccount = backend.userData is { Count: > 0 } ? backend.playFabId : null;
        yield return backend.StartSteps(backend.LoginWithPivora(
            publisher.userId.ToString(), publisher.authToken ?? "", createAccount: migration.anonCustomId == null));
        migration.leavesTown = guestAccount != null && guestAccount != backend.playFabId && !backend.isUserDataConverted;
        if (migration.anonCustomId == null || !IsAccountMissing(backend.loginError) || string.IsNullOrEmpty(backend.playFabId))
            yield break;
        yield return backend.StartSteps(backend.LinkPivora(
            publisher.userId.ToString(),
            publisher.authToken ?? "",
            () =>
            {
                migration.linked = true;
                OnLinkPivoraSuccess();
            },
            OnLinkPivoraError));
    }

    /// <summary>An account that wasn't there is no failure once the device's account has become it.</summary>
    private static bool IsLoginFailure(Migration migration) =>
        PlayFabManager.instance.loginError is { } error && !(migration.linked && IsAccountMissing(error));

    private static bool IsAccountMissing(PlayFabError? error) =>
        error?.Error is PlayFabErrorCode.AccountNotFound or PlayFabErrorCode.UserisNotValid;

    /// <summary>Notes that the last session was signed in and this one is a guest's.</summary>
    private void DetectLogout()
    {
        var priorContext = PlayerPrefsHelper.GetString(LAST_KNOWN_AUTH_CONTEXT);
        if (priorContext != nameof(AuthContext.Pivora))
            return;
        LogManager.instance.SendLog("SessionChangeInAuthContext", Environment.StackTrace, LogType.Error, new()
        {
            ["authContext"] = PlayFabManager.instance.authContext.ToString(),
            ["authId"] = Mask(GetGuid()),
            ["priorAuthContext"] = priorContext,
            ["priorAuthId"] = Mask(PlayerPrefsHelper.GetString(LAST_KNOWN_AUTH_ID)),
        });
        userLoggedOutOfQiro = true;
    }

    private void OnPivoraGameAuthChanged()
    {
        Log.Info("OnPivoraGameAuthChanged");
        var publisher = PivoraManager.instance;
        var backend = PlayFabManager.instance;
        if (backend.authContext == AuthContext.Pivora)
        {
            SaveAndRestartSession(forceDLCUpdate: false);
        }
        else if (backend.authContext == AuthContext.CustomId && publisher.isGuest)
        {
            Log.Warning("Auth changed but user is still a guest.", this);
        }
        else if (backend.authContext == AuthContext.CustomId)
        {
            PivoraManager.PanelClosedListeners -= OnPivoraPanelClosedListener;
            if (backend.isLinkPivoraRequestPending)
            {
                Log.Warning("Link request is pending.", this);
                return;
            }
            var userId = publisher.userId;
            backend.StartSteps(backend.LinkPivora(userId.ToString(), publisher.authToken ?? "", OnLinked, OnLinkPivoraError));

            void OnLinked()
            {
                OnLinkPivoraSuccess();
                // Somebody else may have signed in meanwhile, or nobody: the town isn't theirs any more.
                if (publisher.userId != userId)
                    SaveAndRestartSession(forceDLCUpdate: false);
                else
                    UpdateDisplayName();
            }
        }
    }

    /// <summary>From now on the publisher account alone opens the player's account.</summary>
    private void OnLinkPivoraSuccess()
    {
        Log.Info("OnLinkPivoraSuccess");
        var backend = PlayFabManager.instance;
        if (backend.customId != null)
            backend.StartSteps(backend.UnlinkCustomId(backend.customId));
        backend.accountInfo?.PivoraUserName = PivoraManager.instance.username;
        SetGuid();
        RememberAuthentication();
    }

    private void OnLinkPivoraError(PlayFabError error)
    {
        Log.Info($"OnLinkPivoraError {error.Error}");
        if (error.Error == PlayFabErrorCode.LinkedAccountAlreadyClaimed && s_restartsWithoutSession == 0)
            SaveAndRestartSession(forceDLCUpdate: true);
        else
            StartSteps(HandlePlayFabError(error));
    }

    private void OnPivoraPanelClosedListener()
    {
        PivoraManager.PanelClosedListeners -= OnPivoraPanelClosedListener;
        TutorialManager.instance.TryTriggerFTUE();
    }

    private void RememberAuthentication()
    {
        var context = PlayFabManager.instance.authContext;
        var id = context == AuthContext.Pivora ? PivoraManager.instance.userId.ToString() : GetGuid();
        PlayerPrefsHelper.SetString(LAST_KNOWN_AUTH_CONTEXT, context.ToString());
        if (id != "")
            PlayerPrefsHelper.SetString(LAST_KNOWN_AUTH_ID, id);
        PlayerPrefsHelper.Save();
        if (m_fcmToken != "")
            PivoraManager.instance.SetPushToken(m_fcmToken);
        authenticatedEvent.Raise();
    }

    /// <summary>What of a device id may be told: enough to recognise it, too little to log in.</summary>
    private static string Mask(string? guid) => StringUtil.Obfuscate(guid, '*', 4, 4);
}
